using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The rules of one battle, read once. These here hold against enemies without a rule set of their own.</summary>
public sealed record BattleRules
{
    /// <summary>So many pieces match, if an enemy doesn't want more.</summary>
    public const int UsualGroup = 4;

    public uint RuleMinDamage { get; init; }

    public uint RuleForceDamage { get; init; }

    /// <summary>0 leaves the score as it is.</summary>
    public float RuleNormalDamageMult { get; init; }

    /// <summary>0 leaves the score as it is.</summary>
    public float RuleEraseSkillMult { get; init; }

    public int RuleMinTotemSize { get; init; }

    public bool RuleDisablePowerUp { get; init; }

    /// <summary>Above 0 the length of the rush, below 0 there is none.</summary>
    public float RuleFixedRushTime { get; init; }

    /// <summary>Shorter chains do no damage. No enemy sets it yet.</summary>
    public int RuleMinComboDamage { get; init; }

    public int RuleMinBlockCount { get; init; } = UsualGroup;

    public int BombCreationCount { get; init; } = 6;

    public bool RuleIgnoreSticker { get; init; }

    /// <summary>How often the leader's and the partner's skill may be used. 0 is no limit, below 0 never.</summary>
    public int RuleSkillUseLimitMain { get; init; }

    public int RuleSkillUseLimitSub { get; init; }

    public float RuleSkillGaugeRate { get; init; } = 1;

    /// <summary>The skills that leader and partner have here instead of their own.</summary>
    public int SkillOverwriteMain { get; init; }

    public int SkillOverwriteSub { get; init; }

    /// <summary>Battle time also runs during a fever.</summary>
    public bool FollowUpTimePasses { get; init; }

    /// <summary>Pieces that fill the fever gauge, and the seconds in which it loses one again.</summary>
    public int FollowUpActiveCount { get; init; } = 30;

    public float FollowUpCounterRotRate { get; init; } = 1;

    /// <summary>The length of a fever.</summary>
    public float FollowUpActiveTime { get; init; } = 10;

    /// <summary>Battle time that the start of a fever adds.</summary>
    public float FollowUpStartAddTime { get; init; }

    /// <summary>What a space that joins a group adds to the fever, and to battle time.</summary>
    public float FollowUpBonusTime { get; init; } = 0.5f;

    public float FollowUpMatchAddTime { get; init; }

    /// <summary>Battle time that the end of a fever takes.</summary>
    public float FollowUpDelayTime { get; init; } = 1;

    public float FollowUpMatchSkillAdd { get; init; }

    public float FollowUpDmgMultiplyer { get; init; } = 1;

    public static BattleRules Read(EnemyRuleSet? rules) => rules is null ? new() : new()
    {
        RuleMinDamage = (uint)Math.Max(rules.RuleMinDamage / 100, 0),
        RuleForceDamage = (uint)Math.Max(rules.RuleForceDamage / 100, 0),
        RuleNormalDamageMult = rules.RuleNormalDamageMult / 100f,
        RuleEraseSkillMult = rules.RuleEraseSkillMult / 100f,
        RuleMinTotemSize = rules.RuleMinTotemSize / 100,
        RuleDisablePowerUp = rules.RuleDisablePowerUp,
        RuleFixedRushTime = rules.RuleFixedRushTime / 100f,
        RuleMinBlockCount = rules.RuleMinBlockCount / 100,
        BombCreationCount = rules.BombCreationCount / 100,
        RuleIgnoreSticker = rules.RuleIgnoreSticker,
        RuleSkillUseLimitMain = ReadLimit(rules, rules.RuleSkillUseLimitMain),
        RuleSkillUseLimitSub = ReadLimit(rules, rules.RuleSkillUseLimitSub),
        RuleSkillGaugeRate = rules.RuleSkillGaugeRate / 100f,
        SkillOverwriteMain = rules.SkillOverwriteMain,
        SkillOverwriteSub = rules.SkillOverwriteSub,
        FollowUpTimePasses = rules.FollowUpTimePasses,
        FollowUpActiveCount = rules.FollowUpActiveCount / 100,
        FollowUpCounterRotRate = rules.FollowUpCounterRotRate / 100f,
        FollowUpActiveTime = rules.FollowUpActiveTime / 100f,
        FollowUpStartAddTime = rules.FollowUpStartAddTime / 100f,
        FollowUpBonusTime = rules.FollowUpBonusTime / 100f,
        FollowUpMatchAddTime = rules.FollowUpMatchAddTime / 100f,
        FollowUpDelayTime = rules.FollowUpDelayTime / 100f,
        FollowUpMatchSkillAdd = rules.FollowUpMatchSkillAdd / 100f,
        FollowUpDmgMultiplyer = rules.FollowUpDmgMultiplyer / 100f,
    };

    // The limit of both holds for who has none of his own.
    private static int ReadLimit(EnemyRuleSet rules, int own) =>
        (own / 100) is not 0 and var limit ? limit : Math.Max(rules.RuleSkillUseLimit / 100, 0);
}
