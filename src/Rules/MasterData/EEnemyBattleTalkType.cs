namespace Rokkaku.Rules.MasterData;

/// <summary>With which skill an enemy says a line. The numbers are indexes into <see cref="EnemyBattleTalk.Talk"/>.</summary>
public enum EEnemyBattleTalkType
{
    Skill = 0,
    Skill2 = 1,
    Skill3 = 2,
}
