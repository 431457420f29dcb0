namespace Rokkaku.Rules.Battle;

/// <summary>One skill of a character, a sticker or an enemy, active or passive.</summary>
public class SkillSet
{
    public int SkillSetId;
    public ESkillTargetType SkillTargetType;
    public int SkillTargetPieceType;
    public ESkillRangeType SkillRangeType;
    public ESkillType SkillType;
    public int PieceType;
    public int EffectPieceType;
    public bool IgnoreBlank;
    public ESkillRangeIcon SkillRangeIconId;
    public ESkillTypeIcon SkillTypeIconId;
    public ESkillStyleType SkillStyleId;
    public string SkillTemplateName = "";
    public int PassiveSkillSetId;
    public string SkillDesc = "";
    public EConditionType ConditionType;
    public SkillData[] SkillData = [];
    public bool KeepOnRush;

    public bool IsPassiveSkill => PassiveSkillSetId > 0;

    /// <summary>Returns the numbers of a skill level; the first level is 1.</summary>
    public SkillData GetSkillLevelData(int index) => SkillData[index - 1];
}
