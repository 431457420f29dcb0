namespace Rokkaku.Rules.Battle;

/// <summary>How a battle is counted; each has its own requests.</summary>
public enum BattleMode
{
    Standard,
    ScoreAttack,
    Bingo,
    Chain,
    EventChain,
    Tower,
}
