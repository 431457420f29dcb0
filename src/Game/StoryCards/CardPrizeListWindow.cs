/*
 * Lists one story card's prizes and, after a battle, plays the newly won ones one after another.
 * OnOpening reads both snapshots, so they must be set before the window opens. Without an earlier
 * snapshot the player scrolls, closes and, for a tower card, switches tabs through CoOpenTab. With
 * one, the rows start in the earlier state; CoShowNewPrizes then compares it with the present
 * state, updates prizes and wonCount prize by prize, redraws through ShowPrizes and closes the
 * window.
 */
using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.StoryCards;

/// <summary>
/// Lists the prizes of a card. For a tower, a second tab lists its challenges.
/// If <see cref="SnapshotBeforeBattle"/> is set, the window stamps the new prizes, shows them together and closes by itself.
/// </summary>
public sealed class CardPrizeListWindow : ModalWindow
{
    private const float ScrollTime = 1 / 6f, StampTime = 0.4f;

    private RowList<CardPrize>? rows;
    /// <summary>
    /// An empty challengePrizes also means "not loaded yet", so after a failed or empty reply the
    /// request is sent again the next time the tab is opened.
    /// </summary>
    private CardPrize[] prizes = [], challengePrizes = [];
    /// <summary>
    /// The number of entries in prizes that are won. CoShowNewPrizes has to change both together,
    /// or the progress text no longer matches the rows.
    /// </summary>
    private int wonCount;
    private Tab openTab;

    private enum Tab { Clear, Progress }

    /// <summary>The present state of the story card whose prizes are listed.</summary>
    public StoryCardSnapshot CurrentSnapshot { get; set; } = null!;

    /// <summary>The card's state before the battle, if the window is to show what has been won since; otherwise null.</summary>
    public StoryCardSnapshot? SnapshotBeforeBattle { get; set; }

    private ScrollView? ListScroll => Node.GetInChildren<ScrollView>(includeInactive: true);

    protected override void OnOpening()
    {
        rows = new RowList<CardPrize>(Node.FindDeep("List"), "PrizeRow", FillRow);
        prizes = CardPrizeFinder.GetPrizes(SnapshotBeforeBattle ?? CurrentSnapshot);
        wonCount = prizes.Count(static prize => prize.IsWon);
        if (CurrentSnapshot.Card.IsChainCard)
            Node.SetText("Ribbon/Label", AppText.Common(CurrentSnapshot.Card.IsEventChain ? "EventChainBattleReward" : "ChainBattleReward"));
        Node.ShowPart("Tabs", CurrentSnapshot.Card.IsTowerCard && SnapshotBeforeBattle is null);
        BindButtons<Tab>(Node.FindDeep("Tabs")!, tab => StartRoutine(CoOpenTab(tab)));
        Node.FindDeep(nameof(Tab.Clear))?.Get<ButtonBase>()?.SetSelected(true, false, false);
        ShowPrizes();
        // Starts at the row with the index wonCount - 1. With 5 prizes and 3 won that is row 2, so
        // 1 - 2/4 = 0.5; with none won it is row -1, which gives the top.
        ListScroll?.NormalizedPosition = new Vector2(0, ScrollPositionOf(wonCount - 1));
        if (SnapshotBeforeBattle is null) return;
        // From here on CoShowNewPrizes moves the list and closes the window, so the player's own
        // controls for both are switched off.
        ListScroll?.IsOn = false;
        Node.ShowPart("Close", false);
        StartRoutine(CoShowNewPrizes());
    }

    /// <summary>Closes the window. If it shows new prizes, does nothing, because it then closes by itself.</summary>
    protected override void OnBackKey()
    {
        if (SnapshotBeforeBattle is null) base.OnBackKey();
    }

    /// <summary>Returns the scroll position at which a row can be seen; 1 is the top.</summary>
    internal static float ScrollPositionOf(int row, int count) => count < 2 || row < 0 ? 1 : 1 - ((float)row / (count - 1));

    private float ScrollPositionOf(int row) => ScrollPositionOf(row, prizes.Length);

    private void ShowPrizes()
    {
        var card = CurrentSnapshot.Card;
        rows!.Show(prizes);
        Node.SetText("Total", card switch
        {
            { IsBingoCard: true } => AppText.Common("StoryCardPrizesLines"),
            { IsChainCard: true } => card.ChainProgressText,
            { IsTowerCard: true } => CurrentSnapshot.Step < 1
                ? AppText.Common("TowerClearNone")
                : AppText.Common("TowerClearFloorCount", CurrentSnapshot.Step),
            _ => CurrentSnapshot.HighestScore.ToString("N0", CultureInfo.InvariantCulture),
        });
        Node.SetText("Progress", AppText.Common("StoryCardProgress", wonCount, prizes.Length));
    }

    private IEnumerator<Wait?> CoOpenTab(Tab tab)
    {
        // Stored before the request, so that a routine still waiting for its reply can tell that
        // another tab has been chosen meanwhile.
        openTab = tab;
        if (tab == Tab.Clear) ShowPrizes();
        else
        {
            if (challengePrizes.Length == 0)
            {
                // The rows of the other tab are removed while the challenges are loaded.
                rows!.Show([]);
                var list = WebApiManager.Post(new ApiChallengeTowerList { tower_card_id = CurrentSnapshot.Card.Id });
                yield return Wait.Until(() => list.IsDone);
                if (list.Response is { } reply)
                    challengePrizes = CardPrizeFinder.GetPrizes(
                    [
                        .. (reply.m_challenge ?? []).Select(static row => new ChallengeInfo(row)),
                        .. (reply.m_challenge_event ?? []).Select(static row => new ChallengeInfo(row)),
                    ]);
                // If the player has gone back to the other tab, its prizes are already on show and
                // must not be overwritten. The loaded challenges are kept, so the next visit needs
                // no request.
                if (openTab != tab) yield break;
            }
            // A player without an entry for this key has 0 points.
            var points = AppClient.Player.EventPoint.Find(CurrentSnapshot.Card.ChallengeSearchKey)?.get_event_point_num ?? 0;
            rows!.Show(challengePrizes);
            Node.SetText("Total", AppText.Common("TowerClearPoint", points));
            Node.SetText("Progress", AppText.Common("StoryCardProgress", challengePrizes.Count(static prize => prize.IsWon), challengePrizes.Length));
        }
        // Both tabs share one list, which would otherwise keep the scroll position of the tab
        // before.
        rows!.ScrollToTop();
    }

    private static void FillRow(Node row, CardPrize prize)
    {
        row.SetText("Title", prize.Text);
        row.SetRewardIcon("Icon", prize.ShownReward);
        row.SetText("Count", prize.ShownReward is { } reward
            ? AppText.Common("ScoreAttackRewardCount", reward.Num.ToString("N0", CultureInfo.InvariantCulture))
            : "");
        row.ShowPart("Done", prize.IsWon);
    }

    private IEnumerator<Wait?> CoShowNewPrizes()
    {
        yield return Wait.Until(() => IsReady);
        // Row serves as the index into prizes, so both snapshots must give the same prizes in the
        // same order. ToArray fixes the result now: news is read again after the loop, when prizes
        // already holds the won entries and the comparison would find nothing.
        var news = CardPrizeFinder.GetPrizes(CurrentSnapshot).Where(prize => prize.IsWon && !prizes[prize.Row].IsWon).ToArray();
        foreach (var prize in news)
        {
            yield return StartRoutine(CoScroll(ScrollPositionOf(prize.Row)));
            // The entry is replaced before ShowPrizes runs, so that the redrawn row appears as
            // won.
            prizes[prize.Row] = prize;
            wonCount++;
            PlaySound(SoundId.SE_0110_LogInStamp);
            ShowPrizes();
            yield return Wait.Seconds(StampTime);
        }
        yield return StoryCardRewardWindow.Show(
            [.. news.SelectMany(static prize => prize.Rewards).Select(static reward => new BattlePrize(reward))],
            CurrentSnapshot.Card.IsChainCard ? RewardOccasion.ItemGet : RewardOccasion.MissionClear);
        // Row counts from 0, so with 5 prizes the last one is row 4. If nothing new was won,
        // LastOrDefault gives null and no notice appears.
        if (CurrentSnapshot.Card.IsChainBattle && news.LastOrDefault()?.Row == prizes.Length - 1)
            yield return Windows.ShowNotice(AppText.Common("ChainBattleAllClearAnnounce"));
        Close();
    }

    private IEnumerator<Wait?> CoScroll(float goal)
    {
        if (ListScroll is not { } view) yield break;
        var from = view.NormalizedPosition.Y;
        for (var time = 0f; time < ScrollTime; time += World.DeltaTime)
        {
            // The sine makes the movement start fast and slow down: after half the time it has
            // covered sin(π/4), about 71% of the way.
            view.NormalizedPosition = new Vector2(0, float.Lerp(from, goal, MathF.Sin(time / ScrollTime * MathF.PI / 2)));
            yield return null;
        }
        // The loop ends without a step at the full time, so the exact goal is set here.
        view.NormalizedPosition = new Vector2(0, goal);
    }
}
