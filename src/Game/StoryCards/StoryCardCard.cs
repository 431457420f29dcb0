using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Platform;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.StoryCards;

/// <summary>
/// Shows a story card as a page of the picture book, with its steps, missions and rewards. The template depends on the kind of card, and may
/// lack some parts.
/// </summary>
public sealed class StoryCardCard : EngineBehaviour
{
    private const int AllLinesRewardIndex = 11;
    private const float CheerTime = 1;

    private static readonly Colour LockedCardTint = new(0.62f, 0.56f, 0.6f);

    private CardStepsView? stepsView;
    private StoryCardSnapshot shownProgress = null!;

    public StoryCardInfo Card { get; private set; } = new();

    /// <summary>Whether the card is unlocked: the card before it in the story is won, or there is none.</summary>
    public bool IsPlayable { get; private set; }

    /// <summary>Whether the page was opened to show what a battle has changed. The player can't choose anything on it then.</summary>
    public bool HasPendingResult { get; private set; }

    /// <summary>Whether the card is a tower that can be climbed only once, and has been.</summary>
    public bool IsClosed { get; private set; }

    public bool IsCardActive => IsPlayable && !IsClosed;

    /// <summary>Whether the card is a chain, other than an event chain, whose battles are all won.</summary>
    public bool IsChainWon => Card.IsChainBattle && shownProgress.ChainWinCount >= Card.BattleCount;

    /// <summary>Called when the player presses a step, as this may begin a drag of the page.</summary>
    public Action<PointerEvent>? StepPressStarted { get; set; }

    /// <summary>Whether all lines of a bingo card are full. All its prizes are paid then.</summary>
    private bool IsBingoComplete => shownProgress.FullLineCount == BingoCardLayout.LinesPerCard;

    private static StoryCardDatabase CardDatabase => ResourceManager.StoryCardDatabase;

    /// <summary>Called after a request to reset the card, so that its page is built again.</summary>
    public Action? AfterReset { get; set; }

    public static string GetTemplateName(StoryCardInfo card) => card switch
    {
        { IsBingoCard: true } => "BingoCard",
        { IsTowerCard: true } => "TowerCard",
        _ => nameof(StoryCardCard),
    };

    /// <param name="card">The card to show.</param>
    /// <param name="group">The cards of its story, in the order of their pages.</param>
    /// <param name="before">The card's state before a battle, if <see cref="CoShowBattleChanges"/> is to show what the battle has changed.</param>
    public void Show(StoryCardInfo card, StoryCardInfo[] group, StoryCardSnapshot? before = null)
    {
        Card = card;
        shownProgress = before ?? new StoryCardSnapshot(card);
        HasPendingResult = before is not null;
        IsPlayable = card.PrevId <= 0 || CardDatabase.GetCardById(card.PrevId) is not { } last
            || CardDatabase.GetLastMission(last) is { progress.enemy_clear: true };
        IsClosed = card is { IsTowerCard: true, LoopLimit: 0 } && shownProgress.IsCleared;
        ShowTitle(group);
        Node.SetPictureIfPresent("Picture", card.BackgroundName);
        // Contests are about the score, so their pages are never marked as cleared.
        Node.ShowPart("Cleared", shownProgress.IsCleared && !card.IsScoreAttack);
        ShowLock(group);
        ShowCardReward();
        ShowScoreOrWinCount();
        ShowEventPointsAndCost();
        ShowBonusCharacters();
        SetMissionText(Math.Min(shownProgress.Step, card.GetMissionCount() - 1));
        if (card.IsBingoCard) ShowBingoCardTask();
        Node.GetInChildren<StoryCardButtons>()?.Setup(this, shownProgress);
        stepsView = Node.GetInChildren<CardStepsView>();
        stepsView?.Setup(this, shownProgress);
    }

    /// <summary>Cancels the press on a step, because the player drags the page.</summary>
    public void CancelPress() => stepsView?.CancelClick();

    /// <summary>Shows what a battle has brought: prizes, progress on the card, and perhaps the end of a story.</summary>
    public IEnumerator<Wait?> CoShowBattleChanges(StoryCardInfo[] group)
    {
        var (before, now) = (shownProgress, new StoryCardSnapshot(Card));
        var wish = HasJustFulfilledMission(before, now) ? ToBattlePrizes(CardDatabase.GetMission(Card, before.Step)?.RewardId) : [];
        yield return StoryCardRewardWindow.Show(
            [.. wish, .. StoryCardRewardWindow.TakeBattlePrizes()], wish.Length > 0 ? RewardOccasion.MissionClear : RewardOccasion.ItemGet);
        if (stepsView is not null) yield return StartRoutine(stepsView.CoShowProgress(now));
        shownProgress = now;
        ShowScoreOrWinCount();
        ShowNextPrize();
        if (Card.IsChainCard && now.ChainWinCount > before.ChainWinCount) yield return StartRoutine(CoCelebrateChainVictory());
        // Contests and chains give prizes for scores or victories. They aren't celebrated as cleared.
        if (Card.IsScoreAttack || Card.IsChainCard) yield return StartRoutine(CoShowNewPrizes(before, now));
        else if (now.IsCleared && !before.IsCleared) yield return StartRoutine(CoCelebrateClear(group));
    }

    /// <summary>
    /// Whether the battle has newly fulfilled the mission of its step, so that the mission's reward is paid. False for bingo cards and contests,
    /// which pay in other ways. The missions of a tower only pay for a limited number of climbs.
    /// </summary>
    private bool HasJustFulfilledMission(StoryCardSnapshot before, StoryCardSnapshot now) => Card is { IsBingoCard: false, IsScoreAttack: false }
        && (before.HasReachedTopSince
            ? ResourceManager.PlayerData.LastBattleResult is { IsMissionCleared: true }
            : now.FulfilledMissionFlags.ElementAtOrDefault(before.Step))
        && !before.FulfilledMissionFlags[before.Step]
        && (Card.LoopLimit < 1 || before.TowerRound <= Card.LoopLimit);

    /// <summary>
    /// Marks the card as cleared and shows the player its reward. Celebrates if this clears the story, the event or the tower.
    /// Bingo cards are only marked, and towers that can be climbed only once aren't celebrated.
    /// </summary>
    private IEnumerator<Wait?> CoCelebrateClear(StoryCardInfo[] group)
    {
        Node.ShowPart("Cleared");
        ShowCardReward();
        PlaySound(SoundId.SE_0110_LogInStamp);
        if (!Card.IsBingoCard) yield return StoryCardRewardWindow.Show(ToBattlePrizes(Card.RewardId), RewardOccasion.CardClear);
        if (Card.IsBingoCard || Card is { IsTowerCard: true, LoopLimit: 0 }) yield break;
        if (Card.IsTowerCard) yield return StartRoutine(CoShowClearWindow("TowerBattleAllClear", "CardClearTowercard"));
        else if (Card.IsEvent && group.Count(static card => card.progress.card_clear) is var clearedCount && clearedCount < group.Length)
        {
            // An event with more than nine cards counts as cleared when nine are. That is celebrated, and so is the last card, but none between them.
            if (clearedCount == StoryCardConst.EventClearCount)
                yield return StartRoutine(CoShowClearWindow("StoryCardAllClear", "CardClearEventcard"));
        }
        else if (Card.IsClearedAll) yield return StartRoutine(CoShowClearWindow(GetAllClearTemplateName(Card), null));
    }

    /// <summary>Resets a chain to its first battle or a tower to its first floor, if the player agrees.</summary>
    public IEnumerator<Wait?> CoReset()
    {
        var sure = Windows.Ask(new DialogInfo(AppText.Common(Card.IsTowerCard ? "TowerBattleResetAnnounce" : "ChainBattleResetAnnounce")));
        yield return sure;
        if (sure.Answer != 1) yield break;
        if (Card.IsTowerCard)
        {
            var reset = WebApiManager.Post(new ApiTowerReset { tower_card_id = Card.Id, loop_count = shownProgress.TowerRound });
            yield return Wait.Until(() => reset.IsDone);
        }
        else
        {
            var reset = WebApiManager.Post(new ApiChainReset { chain_card_id = Card.Id });
            yield return Wait.Until(() => reset.IsDone);
        }
        AfterReset?.Invoke();
    }

    /// <summary>
    /// Shows the mission of a step with its progress, enemy and first reward. On chains and contests, the progress and the reward are those of the
    /// card's next prize. On a bingo card, the reward is the card's last prize, until all lines are full.
    /// </summary>
    public void SetMissionText(int step)
    {
        if (CardDatabase.GetMission(Card, step) is not { } mission) return;
        // When the player reaches the top of a tower that can be climbed again, its missions are reset. Which ones were completed is then known from
        // the progress before the battle, and from the battle's result.
        var isDone = mission.progress.mission_clear
            || (shownProgress.HasReachedTopSince && (shownProgress.FulfilledMissionFlags[step]
                || ResourceManager.PlayerData.LastBattleResult is { IsMissionCleared: true }));
        Node.SetText("Step", AppText.Common("StoryCardWish", step + 1));
        Node.SetText("Wish", mission.Description);
        // A full bingo card has one seal for all missions.
        Node.ShowPart("Done", isDone && !IsBingoComplete);
        Node.FindDeep("Mission/Gauge")?.GetInChildren<CommonGauge>(true)?.SetGaugeRate(isDone ? 1 : mission.ProgressRate);
        Node.FindDeep("Mission/Gauge")?.SetText("Label", isDone ? AppText.Common("MissionProgressCleared") : mission.ProgressText);
        Node.SetText("Enemy", EnemyNameAt(step));
        if (Card.IsAboutVillain) SetTitleAndWords(EnemyAt(step)?.StageText, EnemyAt(step)?.EnemyHintText);
        // A practice battle has no goal.
        Node.ShowPart("Mission/Gauge", mission.Param1 > 0);
        ShowReward(IsBingoComplete ? null : ResourceManager.RewardDatabase.GetReward(Card.IsBingoCard ? Card.RewardId[^1] : mission.RewardId1));
        if (Card.IsBingoCard) Node.ShowPart("AllDone", IsBingoComplete);
        ShowNextPrize();
    }

    private void ShowReward(RewardInfo? reward)
    {
        Node.ShowPart("Prize", reward is not null);
        Node.SetRewardIcon("RewardIcon", reward);
        Node.SetText("RewardCount", reward is null ? "" : AppText.Common("TimesPrefix") + reward.Num.ToString("N0", CultureInfo.InvariantCulture));
    }

    /// <summary>On a chain or contest, shows the card's next prize and the progress towards it in place of those of the mission.</summary>
    private void ShowNextPrize()
    {
        if (!Card.IsChainCard && !Card.IsScoreAttack) return;
        var next = CardPrizeFinder.GetPrizes(shownProgress).FirstOrDefault(static prize => !prize.IsWon);
        if (Card.IsChainCard) Node.SetText("Wish", next is null ? AppText.Common("MissionNone") : AppText.Common("ChainBattleNext", next.Goal));
        var count = Card.IsChainCard ? shownProgress.ChainWinCount : (long)shownProgress.HighestScore;
        Node.ShowPart("AllDone", next is null);
        Node.ShowPart("Mission/Gauge", next is not null);
        Node.FindDeep("Mission/Gauge")?.GetInChildren<CommonGauge>(true)?.SetGaugeRate(next is null ? 1 : (float)count / next.Goal);
        Node.FindDeep("Mission/Gauge")?.SetText("Label", next is null ? "" : $"{count:N0} / {next.Goal:N0}");
        ShowReward(next?.ShownReward);
    }

    /// <summary>Shows the mission of a bingo square, with the square's number in place of the step's.</summary>
    public void SetBingoMissionText(int square)
    {
        SetMissionText(square);
        Node.SetText("Step", AppText.Common("BingoSquare", CardDatabase.GetMissionIndex(Card, square)?.BingNos ?? 0));
        Node.ShowPart("Mission/Gauge");
    }

    /// <summary>Asks the player to fulfil the missions of the bingo squares, or says that the card is complete.</summary>
    private void ShowBingoCardTask()
    {
        Node.SetText("Step", Card.Text);
        Node.SetText("Wish", AppText.Common(IsBingoComplete ? "MissionProgressCleared" : "BingCardMissionInfo"));
        Node.ShowPart("Mission/Gauge", false);
        Node.ShowPart("Done", false);
    }

    internal static BattlePrize[] ToBattlePrizes(params int[]? rewards) =>
        [.. CardPrizeFinder.FindRewardsByIds(rewards ?? []).Select(static reward => new BattlePrize(reward))];

    /// <summary>Celebrates one more victory in a chain.</summary>
    private IEnumerator<Wait?> CoCelebrateChainVictory()
    {
        PlaySound(SoundId.SE_0140_LvUp);
        Node.FindDeepIfPresent("Count/Now")?.Get<ClipPlayer>()?.Play("CheerPop");
        yield return Wait.Seconds(CheerTime);
    }

    private static IEnumerator<Wait?> CoShowNewPrizes(StoryCardSnapshot before, StoryCardSnapshot now)
    {
        if (CardPrizeFinder.GetPrizes(now).Count(static prize => prize.IsWon) > CardPrizeFinder.GetPrizes(before).Count(static prize => prize.IsWon))
            yield return Windows.Open<CardPrizeListWindow>(window => (window.SnapshotBeforeBattle, window.CurrentSnapshot) = (before, now));
    }

    /// <summary>Returns the name of the template that celebrates the end of a story. Campaigns can have their own.</summary>
    private static string GetAllClearTemplateName(StoryCardInfo card) =>
        (card.IsCampaign || card.IsCampaignEnemy)
        && ResourceManager.LoadAsset<Template>($"StoryCardAllClear{card.GroupId}") is { } own
            ? own.Name
            : "StoryCardAllClear";

    private IEnumerator<Wait?> CoShowClearWindow(string template, string? text)
    {
        yield return Windows.Open<StoryCardClear>(window => (window.GroupId, window.Text) = (Card.GroupId, text), template);
    }

    private void ShowTitle(StoryCardInfo[] group)
    {
        if (!Card.IsAboutVillain) SetTitleAndWords(Card.Text, AppText.Common(Card.IsFreeBattle ? "PracticemodeInfo" : $"StoryCardWords{Card.Id}"));
        var mode = AppText.Common($"StoryCardModeText{Card.CardMode}");
        Node.ShowPartIfPresent("Mode", !Card.IsAboutVillain && group.Length > 1);
        Node.SetTextIfPresent("Mode", mode);
        // Cards are only numbered if their story has several.
        Node.SetText("Number", Card.IsAboutVillain ? Card.Text
            : group.Length < 2 ? mode
            : AppText.Common("StoryCardNumber", Array.IndexOf(group, Card) + 1));
        FitTitleBesideNumber();
    }

    private void SetTitleAndWords(string? title, string? words)
    {
        Node.SetText("Title", title);
        Node.SetText("Words", words);
    }

    /// <summary>Gives the title all the space to the right of the number.</summary>
    private void FitTitleBesideNumber()
    {
        const float gapBeforeTitle = 14, titleEnd = 298;
        if (Node.FindDeep("Number") is not { } sign || Node.FindDeep("Title") is not { } title) return;
        var start = sign.GetOrAddRect().AnchoredPosition.X + (sign.Get<ResizeToLabel>()?.ResizeAndGetWidth() ?? 0) + gapBeforeTitle;
        title.GetOrAddRect().AnchoredPosition = title.GetOrAddRect().AnchoredPosition with { X = start };
        title.GetOrAddRect().Size = title.GetOrAddRect().Size with { X = titleEnd - start };
    }

    /// <summary>Shows the player's best score in a contest, or the number of victories in a chain.</summary>
    private void ShowScoreOrWinCount()
    {
        if (Node.FindDeepIfPresent("Count") is not { } count) return;
        count.SetActive(Card.IsScoreAttack || Card.IsChainCard);
        count.SetText("Now", Card.IsChainCard
            ? AppText.Common("ChainBattleNow", shownProgress.ChainWinCount)
            : shownProgress.HighestScore.ToString("N0", CultureInfo.InvariantCulture));
        count.SetText("Whole", Card.IsChainCard ? AppText.Common("ChainBattleMax", Card.BattleCount) : AppText.Common("BattleAnnounceHighscore"));
    }

    /// <summary>On an event chain with event points, shows how many the player has, how many a battle costs, and when these are paid.</summary>
    private void ShowEventPointsAndCost()
    {
        if (Node.FindDeepIfPresent("EventPoint") is not { } purse) return;
        purse.SetActive(Card is { IsEventChain: true, event_point_id: > 0 });
        if (!purse.IsActiveSelf) return;
        var points = AppClient.Player.EventPoint.Find(Card.event_point_id)?.current_event_point_num ?? 0;
        purse.SetText("Now", AppText.Common("ChainBattleEventPoint", points.ToString("N0", CultureInfo.InvariantCulture)));
        purse.SetPicture("Icon", ResourceManager.RewardDatabase.GetEventPoint(Card.event_point_id)?.IconName);
        var timing = $"BattleCostPayTiming{Card.UsePointTiming}";
        purse.SetText("Timing", Card.UsePointCount > 0 && ResourceManager.TextDatabase.HasCommonText(timing)
            ? AppText.Common(timing, Card.UsePointCount)
            : "");
    }

    /// <summary>Shows the units that have a bonus on this card.</summary>
    private void ShowBonusCharacters()
    {
        var bonus = CardDatabase.GetBonusUnit(Card.Id);
        Node.ShowPartIfPresent("BonusCharacter", bonus is not null);
        foreach (var (place, unit) in (bonus?.UnitId ?? []).Index())
        {
            Node.ShowPartIfPresent($"BonusCharacter/{place}", unit != 0);
            Node.SetPictureIfPresent($"BonusCharacter/{place}", ResourceManager.CharacterDatabase.GetUnitData(unit)?.IconName);
        }
    }

    private EnemyData? EnemyAt(int step) => CardDatabase.GetMissionIndex(Card, step) is { } index
        ? ResourceManager.CharacterDatabase.Enemies.GetEnemyData(index.EnemyId)
        : null;

    private string EnemyNameAt(int step)
    {
        if (CardDatabase.GetMissionIndex(Card, step) is not { } index
            || ResourceManager.CharacterDatabase.Enemies.GetEnemyData(index.EnemyId) is not { } enemy)
            return "";
        var level = enemy.OverrideHp != 0 && index.EnemyLevel > 0 ? index.EnemyLevel : Card.CardLevel;
        return $"{enemy.Name} {AppText.Common("StoryCardLevel", level)}";
    }

    private void ShowLock(StoryCardInfo[] group)
    {
        Node.ShowPart("Lock", !IsCardActive);
        if (!IsCardActive) Node.FindDeepIfPresent("Picture")?.Get<Image>()?.Tint = LockedCardTint;
        var last = Array.FindIndex(group, other => other.Id == Card.PrevId) + 1;
        Node.SetText("LockWords", IsPlayable ? AppText.Common("StoryCardCloseInfo") : AppText.Common("StoryCardOpenInfo", last));
    }

    /// <summary>Names the card's first reward until the card is cleared; on a bingo card the last prize, until all lines are full.</summary>
    private void ShowCardReward()
    {
        var id = Card.RewardId.ElementAtOrDefault(Card.IsBingoCard ? AllLinesRewardIndex : 0);
        var reward = IsBingoComplete || (shownProgress.IsCleared && !Card.IsBingoCard) ? null : ResourceManager.RewardDatabase.GetReward(id);
        var name = reward is null ? "" : ResourceManager.RewardDatabase.GetRewardName(reward);
        Node.SetText("CardReward", Card.IsBingoCard || reward is null ? name : AppText.Common("StoryCardWhole", name));
    }
}
