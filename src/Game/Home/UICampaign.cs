using Rokkaku.Game.Shop;
using Rokkaku.Game.Shop.Points;

namespace Rokkaku.Game.Home;

/// <summary>The sign of a current event, with its remaining time and the player's points. Each event's sign has a template of its own.</summary>
public sealed class UICampaign : EngineBehaviour
{
    /// <summary>The ids of the kinds of points that players collect in the event, up to three; 0 for none.</summary>
    public int eventPointId, eventPointId2, eventPointId3;

    /// <summary>The id of the shop that takes the event's points; 0 for none.</summary>
    public int eventShopId;

    public ulong maxEventPoint = 999;

    private readonly List<(Node Purse, int Id)> pointCounters = [];
    private readonly Dictionary<int, ulong> shownPointBalances = [];
    private Node? badge, shopButton;
    private Routine? posterLoadRoutine;
    private TimeSpan? shownRemainingTime;

    private enum ButtonId { News, Shop }

    public StoryCardInfo StoryCard { get; set; } = new();

    /// <summary>Returns the number of points that the sign shows: those of the player, up to the highest number that fits on the sign.</summary>
    internal static ulong CapShownPoints(ulong held, ulong most) => Math.Min(held, most);

    protected override void OnEnabled()
    {
        // If the sign was hidden before its picture was loaded, the loading goes on now.
        if (posterLoadRoutine is not null) UnpauseRoutine(posterLoadRoutine);
    }

    protected override void OnStarted()
    {
        posterLoadRoutine = StartRoutine(StoryCard.LoadSignSprite(poster => Node.SetPicture("Poster", poster)));
        shopButton = Node.FindDeep(nameof(ButtonId.Shop));
        foreach (var (place, id) in new[] { eventPointId, eventPointId2, eventPointId3 }.Index())
        {
            if (Node.FindDeep($"Points{place}") is not { } purse) continue;
            purse.SetActive(id > 0);
            if (id < 1) continue;
            purse.SetPicture("Icon", ResourceManager.RewardDatabase.GetEventPoint(id)?.IconName);
            pointCounters.Add((purse, id));
        }
        badge = Node.FindDeep("Badge");
        BindButtons<ButtonId>(Node, HandleButton);
    }

    protected override void Update()
    {
        // The button to the shop appears with the first points: before, there is nothing to spend.
        shopButton?.SetActive(eventShopId > 0
            && pointCounters.Exists(static purse => AppClient.Player.EventPoint.Find(purse.Id) is { get_event_point_num: > 0 }));
        foreach (var (purse, id) in pointCounters) ShowPointBalance(purse, id);
        badge?.SetActive(AppClient.AppSettings.UnclaimedRewardCounts.GoodsCampaignRewardCount > 0);
        var now = UnixTime.SecondsOf(AppClient.CurrentDateTime);
        var rest = TimeSpan.FromMinutes(Math.Max(0, StoryCard.PeriodAt(now).End - now) / 60);
        if (rest == shownRemainingTime) return;
        shownRemainingTime = rest;
        Node.SetText("Time", ItemListWindow.DescribeTimeLeft(rest));
    }

    /// <summary>Shows how many points of one kind the player has. Called in each frame, so the text is set only when it has changed.</summary>
    private void ShowPointBalance(Node purse, int id)
    {
        var held = CapShownPoints(AppClient.Player.EventPoint.Find(id)?.current_event_point_num ?? 0, maxEventPoint);
        if (shownPointBalances.TryGetValue(id, out var before) && before == held) return;
        shownPointBalances[id] = held;
        purse.SetText("Label", $"{held}");
    }

    private void HandleButton(ButtonId button)
    {
        if (HomeScene.Instance is not { Buttons.AcceptsPresses: true } home) SetCurrentPressSound(Framework.Audio.SoundId.None);
        else if (button == ButtonId.Shop) home.StartBlockingRoutine(PointListWindow.CoOpenShop(eventShopId));
        else if (StoryCard.UrlScheme != "") WebPages.OpenWebViewNews(StoryCard.UrlScheme);
    }
}
