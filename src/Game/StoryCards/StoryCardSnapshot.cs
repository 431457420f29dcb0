using Rokkaku.Game.Shop;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.StoryCards;

/// <summary>How far a card had come at one moment. One from before a battle and one from after it tell what the battle has changed.</summary>
public sealed class StoryCardSnapshot
{
    private static IPlayerRecords Records => ResourceManager.Progress.Records;

    public StoryCardSnapshot(StoryCardInfo card)
    {
        Card = card;
        var steps = Array.ConvertAll(card.MissionIds ?? [], step => ResourceManager.StoryCardDatabase.GetMission(step.MissionId) ?? new());
        Step = card.progress.mission_idx;
        Open = card.progress.mission_unlock_count;
        IsCleared = card.progress.card_clear;
        Beaten = [.. steps.Select(static step => step.progress.enemy_clear)];
        Fulfilled = [.. steps.Select(static step => step.progress.mission_clear)];
        Counts = [.. steps.Select(static step => step.progress.param[0])];
        Lines = [.. Enumerable.Range(0, BingoLines.Count)
            .Select(line => card.IsBingoCard && BingoLines.IsComplete(line, n => Fulfilled.ElementAtOrDefault(n)))];
        Wins = card.IsChainCard ? card.ChainBattleClearCount : 0;
        BestWins = Records.GetPlayerChainCardMaxClearCount(card.Id);
        Score = card.HighestScore;
        Loop = Records.GetPlayerTowerCardLoopCount(card.Id);
        Friends = AppClient.Player.Units.GetAll().Select(ResourceManager.CharacterDatabase.GetUnitData).OfType<UnitInfo>()
            .ToDictionary(static unit => unit.UnitId, static unit => unit.variant.SkillLevel >= unit.variant.SkillMaxLevel);
        if (card.IsTowerCard) (Step, IsCleared) = (IsCleared && card.LoopLimit == 0 ? steps.Length : Step, Records.HasPlayerTowerCardClear(card.Id));
    }

    /// <summary>The book has told what has happened since.</summary>
    public bool IsTold { get; set; }

    public StoryCardInfo Card { get; }

    /// <summary>The present step; on a tower that is climbed once and for all, the number of its floors.</summary>
    public int Step { get; }

    /// <summary>So many steps can be chosen.</summary>
    public int Open { get; }

    public bool IsCleared { get; }

    public bool[] Beaten { get; }

    public bool[] Fulfilled { get; }

    public long[] Counts { get; }

    /// <summary>The full lines of a bingo.</summary>
    public bool[] Lines { get; }

    public int Wins { get; }

    public int BestWins { get; }

    public ulong Score { get; }

    public int Loop { get; }

    /// <summary>Who lived here, and whether they had learnt all of their skill.</summary>
    public IReadOnlyDictionary<ulong, bool> Friends { get; }

    /// <summary>The player has come to the top of a tower, which begins anew at once: all its wishes are open again.</summary>
    public bool IsClimbedSince => Records.GetPlayerTowerCardLoopCount(Card.Id) > Loop;

    /// <summary>Whether part of what has been won since lies in the present box.</summary>
    public PresentNote Presents { get; } = new();

    public int LineCount => Lines.Count(static line => line);
}
