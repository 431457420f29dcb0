/*
 * Shows one banner per spot, in the order of Spots, which must be set before the window enters. A
 * tap on a banner stores its spot in Chosen and closes the window with 1.
 */
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.StoryCards;

/// <summary>Where one can go: near places first, then far ones.</summary>
public sealed class ExploreListWindow : ModalWindow
{
    public ExploreData[] Spots { get; set; } = [];

    public ExploreData? Chosen { get; private set; }

    private enum Button { Action }

    protected override void Enter() => new RowList<ExploreData>(Node.FindDeep("List"), "ExploreListBanner", Fill).Show(Spots);

    private void Fill(Node row, ExploreData spot)
    {
        row.SetText("Title", spot.Text);
        row.SetText("Kind", AppText.Common(spot.GroupId == 1 ? "ExploreShort" : "ExploreLong"));
        row.SetText("Time", AppText.Common("ExploreTimeFormat", spot.GoalHour, 0));
        row.SetText("Members", AppText.Common("ExploreMembers", spot.StartNum));
        row.SetPicture("Picture", spot.BannerName);
        Bind<Button>(row, _ =>
        {
            // Set before closing, so that whoever waits for the result 1 finds the spot here.
            // Otherwise it stays null.
            Chosen = spot;
            Close(1);
        });
    }
}
