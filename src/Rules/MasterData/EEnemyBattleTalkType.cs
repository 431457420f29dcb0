namespace Rokkaku.Rules.MasterData;

/// <summary>The place of a line among the battle lines of an enemy: its skill slot.</summary>
public enum EEnemyBattleTalkType
{
    Skill,
    Skill2,
    Skill3,
}
