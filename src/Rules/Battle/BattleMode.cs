namespace Rokkaku.Rules.Battle;

/// <summary>How a battle is counted; each has its own requests.</summary>
public enum BattleMode
{
    Standard = 0,
    ScoreAttack = 1,
    Bingo = 2,
    Chain = 3,
    EventChain = 4,
    Tower = 5,
}
