using Rokkaku.Game.Home;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Rooms;

/// <summary>A sheet that rises over a hall and changes who lives there, or its furniture.</summary>
public abstract class HallSheet : RisingSheet
{
    /// <summary>The page that shows the hall.</summary>
    public PremiumRoom Page { get; private set; } = null!;

    public HallView Hall => Page.Hall!;

    public PremiumRoomInfo Room => Page.Room;

    protected override Node VisiblePart => Hall.Node;

    /// <returns>False if the template doesn't exist yet.</returns>
    public static bool Open(PremiumRoom page, string template) => Open<HallSheet>(page, template, sheet =>
    {
        sheet.Page = page;
        sheet.SetHallSilent(true);
    });

    protected override void Destroyed() => SetHallSilent(false);

    /// <summary>Silences the characters while the sheet is open. Also hides the sign and the camera, as they would cover what rises.</summary>
    private void SetHallSilent(bool isQuiet)
    {
        foreach (var part in new[] { "Sign", "SaveImageButton" }) Page.OrNull()?.Node.Find(part)?.SetActive(!isQuiet);
        foreach (var resident in Hall.Residents) resident.IsQuiet = isQuiet;
        if (!isQuiet) Page.OrNull()?.ResumeAfterSheet();
    }
}
