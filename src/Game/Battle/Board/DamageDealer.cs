/*
 * Turns buffs, hits and popped pieces into damage to the boss and entries in BattleResult. The
 * buff totals are kept here and only change through their setters, and GetAddedPower picks those
 * that fit a group of pieces. AddTotalDamage first applies the stage's rules to a hit, then either
 * hands it to Fever, which sums it for the last blow, or records it and takes it from the boss's
 * life. AddTotalDamageFixed skips the rules and the fever. The pop counters only do bookkeeping
 * and don't touch the boss.
 */
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Deals damage to the enemy. Records the damage and the popped pieces for the result of the battle.</summary>
public sealed class DamageDealer(PuzzleStage stage)
{
    /// <summary>Attack power that skills add to all groups of pieces. The three below are each for one kind of group only.</summary>
    public ulong AllBuffDamage { get; private set; }

    public ulong NormalBuffDamage { get; private set; }

    public ulong SkillBuffDamage { get; private set; }

    public ulong TotemBuffDamage { get; private set; }

    /// <summary>By how much skills raise the attack power that other skills add: 0.5 raises it by half.</summary>
    public float StickerBuffMult => stage.Modifiers.StickerBuffMult.Value;

    public void SetAllBuffDamage(ulong value) => AllBuffDamage = value;

    public void SetNormalBuffDamage(ulong value) => NormalBuffDamage = value;

    public void SetSkillBuffDamage(ulong value) => SkillBuffDamage = value;

    public void SetTotemBuffDamage(ulong value) => TotemBuffDamage = value;

    public void ResetBuffs() => AllBuffDamage = NormalBuffDamage = SkillBuffDamage = TotemBuffDamage = 0;

    /// <summary>Returns the attack power that skills add to a group of pieces. Some of this power is only for certain kinds of groups.</summary>
    public ulong GetAddedPower(bool isSkill, bool isFever)
    {
        // A skill group in a fever gets both the skill and the totem buff. The normal buff only
        // counts when neither flag is set.
        var sum = AllBuffDamage + (isSkill ? SkillBuffDamage : 0) + (isFever ? TotemBuffDamage : isSkill ? 0 : NormalBuffDamage);
        // With a sum of 200 and a StickerBuffMult of 0.5, this gives 300; fractions are cut off.
        // Returning early at 0 keeps the exact sum, as the float product can round large values.
        return StickerBuffMult == 0 ? sum : (ulong)((StickerBuffMult + 1) * sum);
    }

    public ulong GetAttackDamage(ulong added) => stage.StageInfo.BattlePlan.Power.GetHitPower(added, !stage.IsTutorial);

    /// <param name="addToFollowUp">If set, the damage isn't dealt, but collected for the fever's last blow.</param>
    /// <param name="isFollowUp">Whether this is the fever's last blow.</param>
    public ulong AddTotalDamage(ulong damage, bool addToFollowUp, bool isFollowUp, bool isSkill)
    {
        // The rules come first, so the collected, recorded and returned amounts all respect them.
        damage = CheckDamageRules(damage, addToFollowUp, isFollowUp);
        if (addToFollowUp)
        {
            // Collected damage isn't added to the score yet. It counts once the blow is dealt with
            // isFollowUp set.
            stage.Fever.CollectDamage(damage);
            return damage;
        }
        if (isFollowUp) RecordFeverBlowDamage(damage);
        else RecordNormalDamage(damage);
        // Leaves the boss at least 1 life: with 100 left, at most 99 is dealt. Raising Life to 1
        // before subtracting keeps the unsigned value from wrapping at 0. The score was recorded
        // above, so it keeps the uncapped damage.
        if (stage.Tutorial is { BossImmunity: true }) damage = Math.Min(damage, Math.Max(stage.BossPortrait.Life, 1) - 1);
        HitBoss(damage, isFollowUp);
        return damage;
    }

    public ulong CheckDamageRules(ulong damage, bool addToFollowUp, bool isFollowUp)
    {
        var isChainTooShort = stage.ComboChain.ComboCount < stage.Rules.RuleMinComboDamage && !isFollowUp;
        // Damage that is only being collected passes here however small it is. The fever's last
        // blow is exempt from the chain length, but not from the minimum damage.
        if (!addToFollowUp && (isChainTooShort || damage < stage.Rules.RuleMinDamage)) return 0;
        // The forced value replaces any other damage, but never turns 0 into a hit. With a minimum
        // of 100 and a forced damage of 500, a normal hit of 80 becomes 0 and one of 120 becomes
        // 500.
        return damage != 0 && stage.Rules.RuleForceDamage != 0 && !isFollowUp ? stage.Rules.RuleForceDamage : damage;
    }

    /// <summary>Deals a skill's fixed damage, to which the enemy's rules don't apply.</summary>
    public ulong AddTotalDamageFixed(ulong damage, bool isSkill)
    {
        RecordNormalDamage(damage);
        HitBoss(damage, false);
        return damage;
    }

    public void HealBoss(ulong amount)
    {
        // A boss whose life is 0 stays defeated, as healing can't revive it.
        if (stage.BossPortrait.Life != 0) stage.BossPortrait.SetLife(stage.BossPortrait.Life + amount);
    }

    public void AddCoins(int coins)
    {
        stage.BattleResult.RushCoin += coins;
    }

    public void AddPopCount(int count, PuzzleChara? chara, PieceTypeData? data)
    {
        stage.BattleResult.TotalPopCount += count;
        if (chara is not null)
        {
            chara.PopCount += count;
            if (stage.IsMainChara(chara)) stage.BattleResult.MainPopCount += count;
            if (stage.IsSubChara(chara)) stage.BattleResult.SubPopCount += count;
            stage.BattleResult.CharaPopCount += count;
        }
        if (data is not null)
        {
            IncreasePopCount(stage.BattleResult.PiecePopList, data.PieceTypeId, count);
            IncreasePopCount(stage.BattleResult.PieceCategoryPopList, (int)data.PieceCategory, count);
            // Both categories share one list, so its counts can add up to more than TotalPopCount.
            IncreasePopCount(stage.BattleResult.PieceCategoryPopList, (int)data.PieceCategory2, count);
        }
    }

    public void AddSizePopCount(int size)
    {
        if (!TryIncrementSizeCount(stage.BattleResult.SizePopCount, size))
            stage.BattleResult.SizePopCount.Add(new CreateBlockList { size = size, count = 1 });
        var fever = stage.BattleResult.SizePopPerFeverCount.Find(f => f.fever_count == stage.FeverEnd.EndedFeverCount);
        if (fever is null)
            stage.BattleResult.SizePopPerFeverCount.Add(fever = new FeverCreateBlockList { fever_count = stage.FeverEnd.EndedFeverCount });
        // A new fever entry may have no list yet, so null is treated as empty. Adding a size
        // replaces block_list by a longer copy.
        if (!TryIncrementSizeCount(fever.block_list ?? [], size))
            fever.block_list = [.. fever.block_list ?? [], new CreateBlockList { size = size, count = 1 }];
    }

    public void AddBombPopCount()
    {
        stage.BattleResult.BombPopCount++;
        stage.Events.CheckBoxProcCondition();
    }

    private void RecordFeverBlowDamage(ulong damage)
    {
        stage.PlaySound(SoundId.SE_1020_FeverFinish);
        stage.Events.ConditionCheckTotemAtk(damage);
        stage.BattleResult.FeverSumDamage += damage;
        stage.BattleResult.FeverMaxDamage = Math.Max(stage.BattleResult.FeverMaxDamage, damage);
        stage.BattleResult.Score += damage;
    }

    private void RecordNormalDamage(ulong damage)
    {
        stage.PlaySound(SoundId.SE_0835_Damage);
        stage.BattleResult.NormalSumDamage += damage;
        stage.BattleResult.NormalMaxDamage = Math.Max(stage.BattleResult.NormalMaxDamage, damage);
        stage.BattleResult.Score += damage;
    }

    private void HitBoss(ulong damage, bool isTotem)
    {
        stage.BossPortrait.AddDamage(damage, isTotem);
        if (stage.Rush.IsRushTime) stage.View.RushTime?.PlayHitEffect();
    }

    /// <summary>
    /// Raises the count in the entry itself, so the caller's list shows it. Returns false if the
    /// size has no entry, and the caller then adds one starting at 1.
    /// </summary>
    private static bool TryIncrementSizeCount(IReadOnlyList<CreateBlockList> sizes, int size)
    {
        for (var i = 0; i < sizes.Count; i++)
            if (sizes[i].size == size)
            {
                sizes[i].count++;
                return true;
            }
        return false;
    }

    private static void IncreasePopCount(OrderedDictionary<int, int> counts, int key, int count) =>
        counts[key] = counts.TryGetValue(key, out var before) ? before + count : count;
}
