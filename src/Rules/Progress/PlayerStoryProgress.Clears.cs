using static Rokkaku.Rules.MasterData.StoryCards.StoryCardType;

namespace Rokkaku.Rules.Progress;

/// <summary>The part that tells which cards are cleared or completed.</summary>
public sealed partial class PlayerStoryProgress
{
    public int GetChainWinCount(StoryCardInfo card) => card.IsEventChain
        ? stateAccess.GetPlayerChainCardMaxClearCount(card.Id)
        : stateAccess.GetPlayerChainCardClearCount(card.Id);

    /// <summary>Marks the completed lines of a bingo card. Lines that are marked already stay so.</summary>
    public void UpdateBingoProgress(StoryCardInfo card)
    {
        if (card.BingoMissions.Length < BingoCardLayout.Side * BingoCardLayout.Side) return;

        var progress = GetProgress(card);
        progress.BingoCleared = progress.BingoCleared.Length == 0 ? new bool[BingoCardLayout.LinesPerCard] : progress.BingoCleared;
        for (var line = 0; line < BingoCardLayout.LinesPerCard; line++)
            progress.BingoCleared[line] |= BingoCardLayout.IsLineComplete(line, n => GetProgress(card.BingoMissions[n]).mission_clear);
    }

    public bool IsCleared(StoryCardInfo card) => card.CardType switch
    {
        Permanent or Campaign => Array.TrueForAll(GetGroupCards(card), member => GetProgress(member).card_clear),
        FreeBattle => false,
        Event => IsEventGroupCleared(GetGroupCards(card)),
        ScoreAttack => stateAccess.GetStoryCardScoreInfo(card.Id, GetFirstMissionId(card)) is not null,
        Bingo or EventBingo => GetProgress(card).BingoProgress >= BingoCardLayout.LinesPerCard,
        ChainBattle1 or ChainBattle2 or EventChain => stateAccess.GetPlayerChainCardMaxClearCount(card.Id) > 0,
        TowerBattle1 or TowerBattle2 => stateAccess.HasClimbedWholeTower(card.Id),
        _ => GetProgress(card).card_clear,
    };

    public bool IsClearedAll(StoryCardInfo card) => Array.TrueForAll(GetGroupCards(card), IsCleared);

    /// <summary>
    /// Whether the player has completed all missions of the card's group. Some types of cards have another goal instead: all lines of a bingo card, a
    /// number of victories in a chain, the highest score goal of a contest, or all climbs of a tower. Always false for practices, and for towers
    /// without a <c>LoopLimit</c>.
    /// </summary>
    public bool IsCompleted(StoryCardInfo card)
    {
        var group = GetGroupCards(card);
        return card.IsTowerCard
            ? Array.Find(group, member => member.LoopLimit > 0) is { } tower
                && stateAccess.GetPlayerTowerCardLoopCount(tower.Id) > tower.LoopLimit
            : Array.TrueForAll(group, member => IsGroupCardCompleted(member, card));
    }

    private bool IsGroupCardCompleted(StoryCardInfo member, StoryCardInfo asked) => member.CardType switch
    {
        FreeBattle => false,
        ScoreAttack => HasAllScoreRewards(GetCurrentMissionId(member), asked),
        Bingo or EventBingo => IsCleared(member),
        ChainBattle1 or ChainBattle2 or EventChain =>
            stateAccess.GetPlayerChainCardMaxClearCount(asked.Id) >= asked.BattleCount,
        _ => GetProgress(member).mission_clear_count >= member.GetMissionCount(),
    };

    private bool HasAllScoreRewards(int missionId, StoryCardInfo card) =>
        CardDatabase.GetScoreAttackAll(missionId) is { Length: > 0 } scores
        && (stateAccess.GetStoryCardScoreInfo(card.Id, missionId)?.highest_score ?? 0) >= (ulong)scores[^1].Param1;

    private bool IsEventGroupCleared(StoryCardInfo[] group) =>
        group.Count(member => GetProgress(member).card_clear) >= Math.Min(group.Length, StoryCardConst.EventClearCount);

    private StoryCardInfo[] GetGroupCards(StoryCardInfo card) => CardDatabase.GetCardAllByGroupId(card.GroupId);

    private int GetFirstMissionId(StoryCardInfo card) => CardDatabase.GetMissionIndex(card, 0)?.MissionId ?? 0;
}
