/*
 * Shows destinations under group headings and hands back the one pressed. The caller sets Spots
 * before opening and reads ChosenSpot after closing; BuildRows merges headings and destinations
 * into one list for FillRow.
 */
namespace Rokkaku.Game.StoryCards.Expeditions;

/// <summary>Lets the player choose the destination of an expedition. Near destinations come first.</summary>
public sealed class ExploreListWindow : ModalWindow
{
    public ExploreData[] Spots { get; set; } = [];

    /// <summary>
    /// Stays null if the window closes without a choice; the expedition page then goes no further.
    /// </summary>
    public ExploreData? ChosenSpot { get; private set; }

    private enum ButtonId { Action, Other }

    /// <summary>Returns the rows for the destinations, with a heading before each group.</summary>
    internal static IEnumerable<(string? Group, ExploreData? Spot)> BuildRows(IEnumerable<ExploreData> spots)
    {
        // Spots must be sorted by group, or headings repeat. Groups 1, 1, 2 give heading, spot,
        // spot, heading, spot.
        var group = 0;
        foreach (var spot in spots)
        {
            if (spot.GroupId != group) yield return (spot.GroupId == 1 ? "ExploreShort" : "ExploreLong", null);
            group = spot.GroupId;
            yield return (null, spot);
        }
    }

    protected override void OnOpening() =>
        new MasonryList<(string? Group, ExploreData? Spot)>(
            Node, static (row, _) => row.Spot is null ? "ExploreGroup" : "ExploreListBanner", FillRow).Show([.. BuildRows(Spots)]);

    private void FillRow(Node row, (string? Group, ExploreData? Spot) shown)
    {
        if (shown.Spot is not { } spot)
        {
            row.SetText("Label", AppText.Common(shown.Group!));
            return;
        }
        row.SetText("Title", spot.Text);
        row.SetText("Time", AppText.Common("ExploreHours", spot.GoalHour));
        row.SetText("Members", AppText.Common("ExploreMembers", spot.StartNum));
        row.SetPicture("Picture", spot.BannerName);
        // Only the first destination shows the Action button, the others show Other; both do the
        // same.
        row.ShowPart(nameof(ButtonId.Action), spot == Spots[0]);
        row.ShowPart(nameof(ButtonId.Other), spot != Spots[0]);
        BindButton(row, () => Choose(spot));
        BindButtons<ButtonId>(row, _ => Choose(spot));
    }

    private void Choose(ExploreData spot)
    {
        // Stored before closing, so that the waiting caller finds it.
        ChosenSpot = spot;
        Close(1);
    }
}
