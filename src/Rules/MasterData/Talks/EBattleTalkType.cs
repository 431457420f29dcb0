namespace Rokkaku.Rules.MasterData.Talks;

/// <summary>The lines that a unit can say in a battle, as indexes into <see cref="CharacterBattleTalk.Talk"/>.</summary>
public enum EBattleTalkType
{
    Win = 0,
    Win2 = 1,
    EnemyWin = 2,
    Skill = 3,
    EnemyStart = 4,
}
