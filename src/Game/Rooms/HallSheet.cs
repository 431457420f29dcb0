using Rokkaku.Game.Home;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Rooms;

/// <summary>A page that rises over a hall: who lives there, and its furniture.</summary>
public abstract class HallSheet : RisingSheet
{
    /// <summary>The page with the hall.</summary>
    public PremiumRoom Page { get; private set; } = null!;

    public HallView Hall => Page.Hall!;

    public PremiumRoomInfo Room => Page.Room;

    protected override Node Seen => Hall.Node;

    /// <returns>False when there is no such template yet.</returns>
    public static bool Open(PremiumRoom page, string template) => Open<HallSheet>(page, template, sheet =>
    {
        sheet.Page = page;
        sheet.Hush(true);
    });

    protected override void Destroyed() => Hush(false);

    /// <summary>Nobody talks while it is about them, or while furniture is carried about. Sign and camera are in the way of what rises.</summary>
    private void Hush(bool isQuiet)
    {
        foreach (var part in new[] { "Sign", "SaveImageButton" }) Page.OrNull()?.Node.Find(part)?.SetActive(!isQuiet);
        foreach (var resident in Hall.Residents) resident.IsQuiet = isQuiet;
        if (!isQuiet) Page.OrNull()?.GoOn();
    }
}
