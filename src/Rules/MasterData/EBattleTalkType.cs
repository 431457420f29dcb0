namespace Rokkaku.Rules.MasterData;

/// <summary>The place of a line among the battle lines of a character.</summary>
public enum EBattleTalkType
{
    Win = 0,
    Win2 = 1,
    EnemyWin = 2,
    Skill = 3,
    EnemyStart = 4,
}
