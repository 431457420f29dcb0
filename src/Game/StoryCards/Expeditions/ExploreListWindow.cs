using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.StoryCards.Expeditions;

/// <summary>Where one can go: near places first, then far ones.</summary>
public sealed class ExploreListWindow : ModalWindow
{
    public ExploreData[] Spots { get; set; } = [];

    public ExploreData? Chosen { get; private set; }

    private enum Button { Action }

    /// <summary>Each group has its name above it.</summary>
    internal static IEnumerable<(string? Group, ExploreData? Spot)> Order(IEnumerable<ExploreData> spots)
    {
        var group = 0;
        foreach (var spot in spots)
        {
            if (spot.GroupId != group) yield return (spot.GroupId == 1 ? "ExploreShort" : "ExploreLong", null);
            group = spot.GroupId;
            yield return (null, spot);
        }
    }

    protected override void Enter()
    {
        var content = Node.GetInChildren<ScrollView>(includeInactive: true)?.Content;
        foreach (var (group, spot) in Order(Spots))
        {
            var row = ResourceManager.LoadAsset<Template>(spot is null ? "ExploreGroup" : "ExploreListBanner")!.Instantiate(content);
            if (spot is null) row.SetText("Label", AppText.Common(group!));
            else Fill(row, spot);
        }
    }

    private void Fill(Node row, ExploreData spot)
    {
        row.SetText("Title", spot.Text);
        row.SetText("Time", AppText.Common("ExploreTimeFormat", spot.GoalHour, 0));
        row.SetText("Members", AppText.Common("ExploreMembers", spot.StartNum));
        row.SetPicture("Picture", spot.BannerName);
        Bind(row, () => Choose(spot));
        Bind<Button>(row, _ => Choose(spot));
    }

    private void Choose(ExploreData spot)
    {
        Chosen = spot;
        Close(1);
    }
}
