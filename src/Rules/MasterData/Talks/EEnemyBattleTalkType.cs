namespace Rokkaku.Rules.MasterData.Talks;

/// <summary>The lines for an enemy's first three skills, as indexes into <see cref="EnemyBattleTalk.Talk"/>, which can hold more lines.</summary>
public enum EEnemyBattleTalkType
{
    Skill = 0,
    Skill2 = 1,
    Skill3 = 2,
}
