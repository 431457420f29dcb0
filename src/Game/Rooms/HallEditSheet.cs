using Rokkaku.Game.Home;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Rooms;

/// <summary>A sheet that rises over a hall to change its furniture or residents, or over the common room of a cottage to furnish it.</summary>
public abstract class HallEditSheet : RisingSheet
{
    /// <summary>The page over which the sheet rises.</summary>
    public PremiumRoom HallPage { get; private set; } = null!;

    public HallView HallView => HallPage.HallView!;

    public PremiumRoomInfo Room => HallPage.Room;

    protected override Node RaisedRoomNode => HallView.Node;

    /// <returns>False if the template doesn't exist.</returns>
    public static bool Open(PremiumRoom page, string template) => Open<HallEditSheet>(page, template, sheet =>
    {
        sheet.HallPage = page;
        sheet.SetEditMode(true);
    });

    protected override void OnDestroyed() => SetEditMode(false);

    /// <summary>Silences the characters and hides the page's name sign and camera button, or undoes both.</summary>
    private void SetEditMode(bool isOn)
    {
        foreach (var part in new[] { "Sign", "SaveImageButton" }) HallPage.OrNull()?.Node.FindByPath(part)?.SetActive(!isOn);
        foreach (var resident in HallView.ResidentSlots) resident.IsSilenced = isOn;
        if (!isOn) HallPage.OrNull()?.ResumeAfterSheet();
    }
}
