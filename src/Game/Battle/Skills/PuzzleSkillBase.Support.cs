/*
 * Routines that act on the boss, the clock, the screen or the skill gauges. Most do their work in
 * one go and call Finish with a short time. The others stay on to wait: ProcessCancelPlayerSkill
 * and ProcessBoostTotem switch on a Pool flag, and their handlers act on the skills or combos
 * reported meanwhile. Each clears its flag and sets IsInactive itself when the wait is over.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that touch no piece: they work on the enemy, on time or on the gauges.</summary>
public sealed partial class PuzzleSkillBase
{
    private const float AtOnce = 0.01f, SwapTime = 0.25f, AfterFever = 0.2f;

    private Vector3 InFrontOfBoss => Stage.BossPortrait.Node.Position + new Vector3(0, 0, -100);

    private IEnumerator<Wait?> ProcessHealEnemy()
    {
        // ParamB is a share of the full life: 0.1 of 5000 heals 500. A negative result becomes 0
        // before the cast to an unsigned number.
        Stage.HealBoss((ulong)Math.Max(0, ParamB * Stage.BossPortrait.MaxLife));
        PlayEnemyEffect(0, InFrontOfBoss);
        Finish(ShortEnd);
        yield break;
    }

    private IEnumerator<Wait?> ProcessParalyzeToEnemy()
    {
        Stage.BossPortrait.DelayAttack(ParamA);
        PlayEnemyEffect(0, InFrontOfBoss);
        Finish(EraseEnd);
        yield break;
    }

    private IEnumerator<Wait?> ProcessPassGameTime()
    {
        Stage.AddAttackTime(-ParamA);
        // Shown at the time gauge, or at the stage's own position if there is no gauge.
        PlayEffect(PlayerEffect, 0, (Stage.TimeGauge?.Node ?? Stage.Node).Position, null);
        FinishAndSpawn(EraseEnd);
        yield break;
    }

    private IEnumerator<Wait?> ProcessShakeScreen()
    {
        AllowNormalInput = true;
        effectTimer = ParamA;
        PlayShake();
        for (var left = ParamA; left > 0; left -= Engine.GameDeltaTime)
        {
            // A shake that ends early is started again until ParamA seconds have passed.
            if (Stage.IsShakeComplete()) PlayShake();
            yield return null;
        }
        IsInactive = true;
    }

    private void PlayShake()
    {
        // ParamB is cut to a whole number; values other than 0, 1 and 2 play nothing.
        switch ((int)ParamB)
        {
            case 0: Stage.PlayShakeWeak(); break;
            case 1: Stage.PlayShake(); break;
            case 2: Stage.PlayShakeStrong(); break;
        }
    }

    /// <summary>Lies in wait for a while and undoes the player's skills.</summary>
    private IEnumerator<Wait?> ProcessCancelPlayerSkill()
    {
        AllowNormalInput = true;
        effectTimer = AtOnce;
        PoolSkillActivation = true;
        yield return StartRoutine(Stage.WaitForGameTime(ParamA, this, true));
        PoolSkillActivation = false;
        IsInactive = true;
    }

    private IEnumerator<Wait?> SkillProcessCancelPlayerSkill(PuzzleSkillBase skill)
    {
        if (!skill.IsPlayerSkill) yield break;
        skill.CancelSkill();
        PlayPlayerEffect(CharaRank);
        // Reports are off for ParamC seconds after each cancelled skill. They come back on only if
        // this skill has not become inactive in the meantime.
        PoolSkillActivation = false;
        yield return Wait.Seconds(ParamC);
        PoolSkillActivation = !IsInactive;
    }

    private IEnumerator<Wait?> ProcessSkillGaugeChange()
    {
        for (var i = 0; i < (int)ECharaRank.Num; i++) ChargeGauge(i);
        Finish(AtOnce);
        yield break;
    }

    private void ChargeGauge(int slot)
    {
        // ParamB is a share of that skill's own cost: 0.5 at a cost of 20 adds 10. An empty slot
        // adds 0.
        Stage.AddSkillGaugeRaw((ECharaRank)slot, ParamB * (Stage.GetPlayerSkill(slot)?.SkillActivateCount ?? 0), false);
        PlayPlayerEffect(slot);
    }

    /// <summary>What is full of the one becomes as full of the other.</summary>
    private IEnumerator<Wait?> ProcessSwapLeaderSubSkill()
    {
        var (main, sub) = (Stage.GetPlayerSkill(0)?.SkillActivateCount ?? 0, Stage.GetPlayerSkill(1)?.SkillActivateCount ?? 0);
        // Both shares are taken before either gauge is set. With 10 of 20 and 40 of 40, the shares
        // are 0.5 and 1, so the sub gauge gets 20 of 40 and the main one 20 of 20.
        var (mainRate, subRate) = (ShareOf(Stage.SkillCount[0], main), ShareOf(Stage.SkillCount[1], sub));
        PlayPlayerEffect(0);
        yield return Wait.Seconds(SwapTime);
        Stage.SetSkillGauge(ECharaRank.Sub, mainRate * sub);
        Stage.SetSkillGauge(ECharaRank.Main, subRate * main);
        yield return Wait.Seconds(ClearLockInterval);
        Finish(AtOnce);
    }

    /// <summary>
    /// A cost of 0 would divide by zero, so it counts as empty. An overfull gauge counts as exactly
    /// full.
    /// </summary>
    private static float ShareOf(float amount, int cost) => cost == 0 ? 0 : Math.Min(1, amount / cost);

    /// <summary>The combos of the next fever count more.</summary>
    private IEnumerator<Wait?> ProcessBoostTotem()
    {
        // The skill's active time is over after 0.1 seconds and play goes on, while this routine
        // keeps waiting for the next fever and through it.
        effectTimer = ShortEnd;
        PoolComboData = true;
        PlayPlayerEffect(0);
        // Cancelling the skill releases both waits, so the flag is still cleared.
        yield return Wait.Until(() => Stage.IsFollowUpTime || IsCancelSkill);
        yield return Wait.While(() => Stage.IsFollowUpTime && !IsCancelSkill);
        yield return Wait.Seconds(AfterFever);
        PoolComboData = false;
        IsInactive = true;
    }

    private void ComboProcessBoostTotem(ComboData combo)
    {
        if (combo.IsFollowUpCombo) combo.SetSkillMultiplier(ParamB);
    }
}
