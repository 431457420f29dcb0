namespace Rokkaku.Rules.MasterData;

/// <summary>The place of a line among the battle lines of a character.</summary>
public enum EBattleTalkType
{
    Win,
    Win2,
    EnemyWin,
    Skill,
    EnemyStart,
}
