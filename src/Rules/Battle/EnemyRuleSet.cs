namespace Rokkaku.Rules.Battle;

/// <summary>The rules of a battle against an enemy. Numbers are hundredths, except for the ids of the rule set and of skills.</summary>
public class EnemyRuleSet
{
    public int RuleSetId;
    public bool FollowUpTimePasses;
    public int RuleMinDamage;
    public int RuleNormalDamageMult;
    public int RuleForceDamage;
    public int RuleEraseSkillMult;
    public int RuleMinTotemSize;
    public bool RuleDisablePowerUp;
    public int RuleFixedRushTime;
    public int RuleMinComboDamage;
    public int RuleMinBlockCount;
    public int RuleSkillUseLimit;
    public int RuleSkillGaugeRate = 100;
    public int RuleSkillUseLimitMain;
    public int RuleSkillUseLimitSub;
    public int SkillOverwriteMain;
    public int SkillOverwriteSub;
    public bool RuleIgnoreSticker;
    public int FollowUpActiveCount;
    public int FollowUpCounterRotRate;
    public int FollowUpActiveTime;
    public int FollowUpStartAddTime;
    public int FollowUpBonusTime;
    public int FollowUpMatchAddTime;
    public int FollowUpDelayTime;
    public int BombCreationCount;
    public int FollowUpMatchSkillAdd;
    public int FollowUpDmgMultiplyer = 100;

    /// <summary>The highest factor by which these rules multiply damage, at least 1. In a fever, two factors apply together.</summary>
    public float MaxDamageFactor =>
        Math.Max(100, Math.Max(RuleNormalDamageMult, RuleEraseSkillMult)) / 100f * Math.Max(100, FollowUpDmgMultiplyer) / 100f;
}
