namespace Rokkaku.Rules.MasterData.Talks;

/// <summary>When a character says a line in a battle. The numbers are indexes into <see cref="CharacterBattleTalk.Talk"/>.</summary>
public enum EBattleTalkType
{
    Win = 0,
    Win2 = 1,
    EnemyWin = 2,
    Skill = 3,
    EnemyStart = 4,
}
