namespace Rokkaku.Rules.MasterData;

/// <summary>The place of a line among the battle lines of an enemy: its skill slot.</summary>
public enum EEnemyBattleTalkType
{
    Skill = 0,
    Skill2 = 1,
    Skill3 = 2,
}
