using System.Globalization;
using Rokkaku.Game.Friends;
using Rokkaku.Game.Home;

namespace Rokkaku.Game.StoryCards.Rankings;

/// <summary>A contest: its prizes, the player's own place, and a list of players with their scores.</summary>
public sealed class RankingCard : EngineBehaviour
{
    private RowList<RankingList>? rows;
    private Tab tab = Tab.Follow;

    private enum Tab { Follow, World }

    public RankingInfo ShownRanking { get; private set; } = new();

    public bool IsFriendsTab => tab == Tab.Follow;

    /// <summary>
    /// Called after the profile of another player was closed, unless the page is being left. The player may have followed or unfollowed them there.
    /// </summary>
    public Action? ProfileClosed { get; set; }

    public void Show(RankingInfo ranking)
    {
        ShownRanking = ranking;
        Node.SetText("Contest", ranking.story_card_info?.Text.Replace(' ', '\n'));
        Node.SetText("Phase", AppText.Common($"RankingPhase{(int)ranking.ranking_status}"));
        Node.GetInChildren<RankingPrizeStairs>(true)?.Show(ranking);
        ShowGoalWithFriends();
        ShowRows();
    }

    protected override void OnCreated()
    {
        rows = new RowList<RankingList>(Node.FindDeep("List"), "RankingRow", FillRow);
        BindButtons<Tab>(Node, OpenTab);
        Node.FindDeep(nameof(Tab.Follow))?.Get<ButtonBase>()?.SetSelected(true, false, false);
    }

    private void OpenTab(Tab wanted)
    {
        tab = wanted;
        ShowRows();
        rows!.ScrollToTop();
    }

    private void ShowRows()
    {
        Node.ShowPart("Steps", !IsFriendsTab);
        Node.ShowPart("Together", IsFriendsTab);
        // In the tab World, a player who hasn't entered the contest sees the best players.
        rows!.Show(IsFriendsTab ? ShownRanking.follow_ranking_list : ShownRanking.around_ranking_list ?? ShownRanking.ranking_list);
        Node.ShowPart("Empty", rows.Items.Count == 0);
        if (ShownRanking.player_ranking is { } own) Node.FindDeep("Mine")?.Get<RankingBanner>()?.ShowOwn(own, IsFriendsTab);
    }

    /// <summary>Fills the row of a player. In the tab of followed players, a click on another player opens the profile.</summary>
    private void FillRow(Node row, RankingList player)
    {
        row.Get<RankingBanner>()?.ShowPlayer(player);
        BindButton(row, () => OpenProfile(player.public_id));
        row.Get<ButtonBase>()!.Interactable = IsFriendsTab;
    }

    private void OpenProfile(long player)
    {
        if (player == WebApiManager.Session.PublicId) SetCurrentPressSound(SoundId.SE_0040_Buzzer);
        // Run by the page, so that the card of the other contest accepts no clicks meanwhile.
        else GetInParents<RankingWindow>()?.StartBlockingRoutine(CoShowProfile(player));
    }

    private IEnumerator<Wait?> CoShowProfile(long player)
    {
        yield return StartRoutine(FriendProfileWindow.CoShowPlayer(player));
        if (HomeScene.Instance?.Pages.Current is { HasSelectedNextPage: false }) ProfileClosed?.Invoke();
    }

    private void ShowGoalWithFriends()
    {
        var total = ShownRanking.TotalFollowScore;
        // The goals begin with the highest, so the last one above the total is the next to reach.
        var next = ShownRanking.story_card_info?.m_score_attack_follow_ranking.LastOrDefault(goal => (ulong)goal.Param1 > total);
        var isOpen = ShownRanking.ranking_status == RankingStatus.Open;
        Node.SetText("Together/Title", AppText.Common("RankingTogether"));
        Node.SetText("Together/FollowScore", total.ToString("N0", CultureInfo.InvariantCulture));
        Node.FindDeep("Together")?.ShowPart("Gauge", isOpen && next is not null);
        Node.FindDeep("Together")?.GetInChildren<CommonGauge>(true)?.SetGaugeRate(next is null ? 1 : (float)(total / (double)next.Param1));
        // Shared goals only pay players who take part themselves.
        Node.SetText("Together/Next", !isOpen ? AppText.Common("RankingTogetherOver")
            : ShownRanking.player_ranking is not { entry_flag: true } ? AppText.Common("RankingTogetherEnter")
            : next is null ? AppText.Common("RankingTogetherAll")
            : AppText.Common("RankingTogetherNext", ((ulong)next.Param1 - total).ToString("N0", CultureInfo.InvariantCulture)));
    }
}
