namespace Rokkaku.Rules.Battle;

/// <summary>One enemy: its looks, its strength, its attacks and the rules of the battle against it.</summary>
public class EnemyData
{
    /// <summary>The highest background number that stands for a picture; higher ones stand for a template.</summary>
    private const int MaxPictureBackgroundId = 999;

    public ulong EnemyId;
    public string Name = "";
    public ulong OverrideHp;
    public int BackGroundId;
    public ulong VisualId1;
    public ulong VisualId2;
    public int TimeLimit;
    public EEnemyDifficulty EnemyDifficultyType;
    public string StageText = "";
    public string EnemyHintText = "";
    public int LevelMin;
    public int LevelMax;
    public ulong BonusScore;
    public EnemySkillData[] SkillData = [];
    public EEnemyAttackType InitialEnemyAttackType;
    public EnemyAttackPattern[] AttackPatterns = [];
    public int AttackPieceType;
    public int AttackPower;
    public int AttackPieceType2;
    public int AttackPower2;
    public EnemyAttackCondition[] AttackConditions = [];
    public long StartTime;
    public int RuleSetId;

    public string BGTextureName => $"enemy_bg_{BackGroundId}";

    public bool IsBGTemplate => BackGroundId > MaxPictureBackgroundId;

    /// <summary>Returns the names of the templates to try for a skill slot: the enemy's own, its character's, then the general one.</summary>
    public string[] GetSkillTemplateCandidates(int slot) =>
        [$"{EnemyId}_en{slot}_skill", $"{EnemyId / 10000}0000_en{slot}_skill", $"General_en{slot}_skill"];

    public int GetRandomLevel(Random random) => random.Next(LevelMin, Math.Max(LevelMin, LevelMax) + 1);
}
