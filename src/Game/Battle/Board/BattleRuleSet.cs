using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The rules of one battle, read once from the enemy's rule set. The defaults are for enemies without a rule set.</summary>
public sealed record BattleRuleSet
{
    /// <summary>How many matching pieces make a group, unless the enemy's rules say otherwise.</summary>
    public const int DefaultGroupSize = 4;

    public uint RuleMinDamage { get; init; }

    public uint RuleForceDamage { get; init; }

    /// <summary>Factor for the damage of groups to which <c>RuleEraseSkillMult</c> doesn't apply. 0 changes nothing.</summary>
    public float RuleNormalDamageMult { get; init; }

    /// <summary>Factor for the damage of most groups popped by a character's skill, an erasing bomb or a charged piece. 0 changes nothing.</summary>
    public float RuleEraseSkillMult { get; init; }

    public int RuleMinTotemSize { get; init; }

    public bool RuleDisablePowerUp { get; init; }

    /// <summary>Seconds that the rush lasts, or 0 if the rules don't set them. Below 0 there is no rush.</summary>
    public float RuleFixedRushTime { get; init; }

    /// <summary>How many combos must quickly follow one another to do damage. Always 0, because it isn't read from the enemy's rule set.</summary>
    public int RuleMinComboDamage { get; init; }

    public int RuleMinBlockCount { get; init; } = DefaultGroupSize;

    public int BombCreationCount { get; init; } = 6;

    public bool RuleIgnoreSticker { get; init; }

    /// <summary>How often the skill of the leader (Main) or the partner (Sub) may be used. 0 sets no limit, below 0 forbids the skill.</summary>
    public int RuleSkillUseLimitMain { get; init; }

    public int RuleSkillUseLimitSub { get; init; }

    public float RuleSkillGaugeRate { get; init; } = 1;

    /// <summary>Ids of the skills that replace those of the leader (Main) and the partner (Sub) in this battle. 0 replaces none.</summary>
    public int SkillOverwriteMain { get; init; }

    public int SkillOverwriteSub { get; init; }

    /// <summary>Whether battle time also runs during a fever.</summary>
    public bool FollowUpTimePasses { get; init; }

    /// <summary>The size of the fever gauge, in popped pieces.</summary>
    public int FollowUpActiveCount { get; init; } = 30;

    /// <summary>Seconds in which the fever gauge drains by one piece. With 0 it doesn't drain.</summary>
    public float FollowUpCounterRotRate { get; init; } = 1;

    /// <summary>Seconds that a fever has left at its start, unless a skill changes its length.</summary>
    public float FollowUpActiveTime { get; init; } = 10;

    /// <summary>Seconds of battle time that the start of a fever adds, up to the full time.</summary>
    public float FollowUpStartAddTime { get; init; }

    /// <summary>Seconds that a fever gains, up to its full length, for each space by which one of its groups grows.</summary>
    public float FollowUpBonusTime { get; init; } = 0.5f;

    /// <summary>Seconds of battle time gained, up to the full time, for each space by which a group of a fever grows.</summary>
    public float FollowUpMatchAddTime { get; init; }

    /// <summary>Seconds of battle time that the end of a fever uses up, unless a skill changes that.</summary>
    public float FollowUpDelayTime { get; init; } = 1;

    public float FollowUpMatchSkillAdd { get; init; }

    public float FollowUpDmgMultiplyer { get; init; } = 1;

    public static BattleRuleSet FromEnemyRuleSet(EnemyRuleSet? rules) => rules is null ? new() : new()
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
        RuleSkillUseLimitMain = ReadSkillUseLimit(rules, rules.RuleSkillUseLimitMain),
        RuleSkillUseLimitSub = ReadSkillUseLimit(rules, rules.RuleSkillUseLimitSub),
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

    // Reads the limit of one skill. If it has none of its own, the limit for both skills applies.
    private static int ReadSkillUseLimit(EnemyRuleSet rules, int own) =>
        (own / 100) is not 0 and var limit ? limit : Math.Max(rules.RuleSkillUseLimit / 100, 0);
}
