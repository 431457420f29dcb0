namespace Rokkaku.Rules.MasterData;

/// <summary>The skills of an enemy, each of which can have a line. The numbers are indexes into <see cref="EnemyBattleTalk.Talk"/>.</summary>
public enum EEnemyBattleTalkType
{
    Skill = 0,
    Skill2 = 1,
    Skill3 = 2,
}
