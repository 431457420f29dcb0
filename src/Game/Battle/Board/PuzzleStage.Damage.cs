/*
 * Turns scores into damage on the boss and records them in BattleResult. AddTotalDamage applies
 * the stage's rules, then either stores the damage in FollowUpDamage for the fever's last blow or
 * notes it and hits the boss. AddTotalDamageFixed skips the rules and goes straight to noting and
 * hitting.
 */
using Rokkaku.Game.Framework.Audio;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Scores are damage: what reaches the enemy, and what is noted of it.</summary>
public sealed partial class PuzzleStage
{
    /// <summary>Power that skills add to every score, or to one kind.</summary>
    public ulong AllBuffDamage { get; private set; }

    public ulong NormalBuffDamage { get; private set; }

    public ulong SkillBuffDamage { get; private set; }

    public ulong TotemBuffDamage { get; private set; }

    public void SetAllBuffDamage(ulong value) => AllBuffDamage = value;

    public void SetNormalBuffDamage(ulong value) => NormalBuffDamage = value;

    public void SetSkillBuffDamage(ulong value) => SkillBuffDamage = value;

    public void SetTotemBuffDamage(ulong value) => TotemBuffDamage = value;

    public ulong GetAttackDamage(ulong added) => StageInfo.Plan.Power.With(added, !IsTutorial);

    /// <param name="addToFollowUp">The fever collects the damage for its last blow.</param>
    /// <param name="isFollowUp">It is that blow.</param>
    public ulong AddTotalDamage(ulong damage, bool addToFollowUp, bool isFollowUp, bool isSkill)
    {
        damage = CheckDamageRules(damage, addToFollowUp, isFollowUp);
        if (addToFollowUp)
        {
            // Stored damage touches neither score nor boss here; both change when the blow comes
            // back through this method with isFollowUp set.
            FollowUpDamage += damage;
            return damage;
        }
        if (isFollowUp) NoteFeverDamage(damage);
        else NoteNormalDamage(damage);
        // Leaves the boss at least 1 life: with 50 life, 80 damage becomes 49. This runs after
        // noting, so the score keeps the full 80 while the caller gets 49.
        if (Tutorial is { BossImmunity: true }) damage = Math.Min(damage, Math.Max(BossPortrait.Life, 1) - 1);
        HitBoss(damage, isFollowUp);
        return damage;
    }

    /// <summary>
    /// Damage being collected skips both minimums, and the final blow skips the combo minimum and
    /// the forced value. With RuleMinDamage 100, a normal hit of 80 gives 0; with RuleForceDamage
    /// 1, a hit of 500 gives 1. Zero damage is never raised to the forced value.
    /// </summary>
    public ulong CheckDamageRules(ulong damage, bool addToFollowUp, bool isFollowUp)
    {
        var isChainTooShort = ComboCount < RuleMinComboDamage && !isFollowUp;
        if (!addToFollowUp && (isChainTooShort || damage < RuleMinDamage)) return 0;
        return damage != 0 && RuleForceDamage != 0 && !isFollowUp ? RuleForceDamage : damage;
    }

    /// <summary>Damage of a skill that no rule changes.</summary>
    public ulong AddTotalDamageFixed(ulong damage, bool isSkill)
    {
        // Neither CheckDamageRules nor the tutorial's immunity cap applies on this path.
        NoteNormalDamage(damage);
        HitBoss(damage, false);
        return damage;
    }

    public void HealBoss(ulong amount)
    {
        // A boss at zero life stays there, so a late heal can't revive it.
        if (BossPortrait.Life != 0) BossPortrait.SetLife(BossPortrait.Life + amount);
    }

    public void AddCoins(int coins)
    {
        BattleResult.RushCoin += coins;
        updateMission = true;
    }

    private void NoteFeverDamage(ulong damage)
    {
        PlaySound(SoundId.SE_1020_FeverFinish);
        ConditionCheckTotemAtk(damage);
        BattleResult.FeverSumDamage += damage;
        BattleResult.FeverMaxDamage = Math.Max(BattleResult.FeverMaxDamage, damage);
        BattleResult.Score += damage;
    }

    private void NoteNormalDamage(ulong damage)
    {
        PlaySound(SoundId.SE_0835_Damage);
        BattleResult.NormalSumDamage += damage;
        BattleResult.NormalMaxDamage = Math.Max(BattleResult.NormalMaxDamage, damage);
        BattleResult.Score += damage;
    }

    private void HitBoss(ulong damage, bool isTotem)
    {
        BossPortrait.AddDamage(damage, isTotem);
        if (IsRushTime) RushTime?.PlayHitEffect();
        updateMission = true;
    }
}
