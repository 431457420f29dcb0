using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The rules of this battle. The template's hold for enemies without a rule set of their own.</summary>
public sealed partial class PuzzleStage
{
    /// <summary>Battle time also runs during a fever.</summary>
    public bool FollowUpTimePasses;
    public uint RuleMinDamage, RuleForceDamage;

    /// <summary>0 leaves the score as it is.</summary>
    public float RuleNormalDamageMult, RuleEraseSkillMult;
    public int RuleMinTotemSize;
    public bool RuleDisablePowerUp;

    /// <summary>Above 0 the length of the rush, below 0 there is none.</summary>
    public float RuleFixedRushTime;

    /// <summary>Shorter chains do no damage. Only the template sets it.</summary>
    public int RuleMinComboDamage;
    public int RuleMinBlockCount = 4;
    public int RuleSkillUseLimit, RuleSkillUseLimitMain, RuleSkillUseLimitSub;
    public float RuleSkillGaugeRate = 1;
    public int SkillOverwriteMain, SkillOverwriteSub;
    public bool RuleIgnoreSticker;

    /// <summary>Pieces that fill the fever gauge, and the seconds in which it loses one again.</summary>
    public int FollowUpActiveCount = 30;
    public float FollowUpCounterRotRate = 1;

    /// <summary>The length of a fever, what a start and a joining space add, and the battle time that its end takes.</summary>
    public float FollowUpActiveTime = 10, FollowUpStartAddTime, FollowUpBonusTime = 0.5f, FollowUpMatchAddTime, FollowUpDelayTime = 1;
    public int BombCreationCount = 6;
    public float FollowUpMatchSkillAdd, FollowUpDmgMultiplyer = 1;

    public EnemyRuleSet? RuleSet { get; private set; }

    private void ReadRules(EnemyRuleSet rules)
    {
        FollowUpTimePasses = rules.FollowUpTimePasses;
        RuleMinDamage = (uint)Math.Max(rules.RuleMinDamage / 100, 0);
        RuleForceDamage = (uint)Math.Max(rules.RuleForceDamage / 100, 0);
        RuleNormalDamageMult = rules.RuleNormalDamageMult / 100f;
        RuleEraseSkillMult = rules.RuleEraseSkillMult / 100f;
        RuleMinTotemSize = rules.RuleMinTotemSize / 100;
        RuleDisablePowerUp = rules.RuleDisablePowerUp;
        RuleFixedRushTime = rules.RuleFixedRushTime / 100f;
        RuleMinBlockCount = rules.RuleMinBlockCount / 100;
        RuleIgnoreSticker = rules.RuleIgnoreSticker;
        BombCreationCount = rules.BombCreationCount / 100;
        ReadSkillRules(rules);
        ReadFeverRules(rules);
    }

    private void ReadSkillRules(EnemyRuleSet rules)
    {
        RuleSkillUseLimit = rules.RuleSkillUseLimit / 100;
        RuleSkillUseLimitMain = rules.RuleSkillUseLimitMain / 100;
        RuleSkillUseLimitSub = rules.RuleSkillUseLimitSub / 100;
        RuleSkillGaugeRate = rules.RuleSkillGaugeRate / 100f;
        SkillOverwriteMain = rules.SkillOverwriteMain;
        SkillOverwriteSub = rules.SkillOverwriteSub;
    }

    private void ReadFeverRules(EnemyRuleSet rules)
    {
        FollowUpActiveCount = rules.FollowUpActiveCount / 100;
        FollowUpCounterRotRate = rules.FollowUpCounterRotRate / 100f;
        FollowUpActiveTime = rules.FollowUpActiveTime / 100f;
        FollowUpStartAddTime = rules.FollowUpStartAddTime / 100f;
        FollowUpBonusTime = rules.FollowUpBonusTime / 100f;
        FollowUpMatchAddTime = rules.FollowUpMatchAddTime / 100f;
        FollowUpDelayTime = rules.FollowUpDelayTime / 100f;
        FollowUpMatchSkillAdd = rules.FollowUpMatchSkillAdd / 100f;
        FollowUpDmgMultiplyer = rules.FollowUpDmgMultiplyer / 100f;
    }
}
