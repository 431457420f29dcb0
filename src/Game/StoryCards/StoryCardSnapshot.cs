using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.StoryCards;

/// <summary>The state of a card at one moment. Snapshots from before and after a battle tell what the battle has changed.</summary>
public sealed class StoryCardSnapshot
{
    private static IPlayerStateAccess PlayerStateAccess => ResourceManager.UnitAndStoryProgress.StateAccess;

    public StoryCardSnapshot(StoryCardInfo card)
    {
        Card = card;
        var steps = Array.ConvertAll(card.MissionIds ?? [], step => ResourceManager.StoryCardDatabase.GetMission(step.MissionId) ?? new());
        Step = card.progress.mission_idx;
        UnlockedStepCount = card.progress.mission_unlock_count;
        IsCleared = card.progress.card_clear;
        BeatenEnemyFlags = [.. steps.Select(static step => step.progress.enemy_clear)];
        FulfilledMissionFlags = [.. steps.Select(static step => step.progress.mission_clear)];
        MissionProgress = [.. steps.Select(static step => step.progress.param[0])];
        FullLineFlags = [.. Enumerable.Range(0, BingoCardLayout.LinesPerCard)
            .Select(line => card.IsBingoCard && BingoCardLayout.IsLineComplete(line, n => FulfilledMissionFlags.ElementAtOrDefault(n)))];
        ChainWinCount = card.IsChainCard ? card.ChainBattleClearCount : 0;
        BestChainWinCount = PlayerStateAccess.GetPlayerChainCardMaxClearCount(card.Id);
        HighestScore = card.HighestScore;
        EventPoints = AppClient.Player.EventPoint.Find(card.event_point_id)?.current_event_point_num ?? 0;
        TowerRound = PlayerStateAccess.GetPlayerTowerCardLoopCount(card.Id);
        HasMaxSkillByUnit = AppClient.Player.Units.GetAll().Select(ResourceManager.CharacterDatabase.GetUnitData).OfType<UnitInfo>()
            .ToDictionary(static unit => unit.UnitId, static unit => unit.variant.SkillLevel >= unit.variant.SkillMaxLevel);
        if (card.IsTowerCard)
            (Step, IsCleared) = (IsCleared && card.LoopLimit == 0 ? steps.Length : Step, PlayerStateAccess.HasClimbedWholeTower(card.Id));
    }

    /// <summary>Whether the picture book has shown what has changed since the snapshot, or is doing so.</summary>
    public bool AreChangesShown { get; set; }

    public StoryCardInfo Card { get; }

    /// <summary>The index of the present step. For a finished tower that can be climbed only once, it is the number of floors.</summary>
    public int Step { get; }

    public int UnlockedStepCount { get; }

    public bool IsCleared { get; }

    public bool[] BeatenEnemyFlags { get; }

    public bool[] FulfilledMissionFlags { get; }

    public long[] MissionProgress { get; }

    /// <summary>For each line of a bingo card, whether it is full.</summary>
    public bool[] FullLineFlags { get; }

    public int ChainWinCount { get; }

    public int BestChainWinCount { get; }

    public ulong HighestScore { get; }

    public int TowerRound { get; }

    /// <summary>How many of the card's event points the player had.</summary>
    public ulong EventPoints { get; }

    /// <summary>The ids of the units that the player had, and whether each had the highest skill level.</summary>
    public IReadOnlyDictionary<ulong, bool> HasMaxSkillByUnit { get; }

    /// <summary>Whether the player has reached the top of the tower since the snapshot.</summary>
    public bool HasReachedTopSince => PlayerStateAccess.GetPlayerTowerCardLoopCount(Card.Id) > TowerRound;

    public int FullLineCount => FullLineFlags.Count(static line => line);
}
