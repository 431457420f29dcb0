namespace Rokkaku.Rules.Battle;

/// <summary>The mode of a battle: it decides how the battle is counted and which requests start and end it.</summary>
public enum BattleMode
{
    Standard = 0,
    ScoreAttack = 1,
    Bingo = 2,
    Chain = 3,
    EventChain = 4,
    Tower = 5,
}
