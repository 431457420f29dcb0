/*
 * Decides whether a rush may start, lets the player skip it, spends gauges that are still full and
 * hands out attack projectiles. ProcFinalSkills is meant to be called repeatedly: each call
 * handles at most one gauge and waits while the last combo is unfinished. Projectiles come from
 * two separate pools that share one way of taking them.
 */
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The extra time after a win: scores count more, combos pay coins, gauges stand still.</summary>
public sealed partial class PuzzleStage
{
    private readonly List<EnemyAttackProjectile> enemyProjectileList = [], rushProjectileList = [];
    private ComboData? finalSkillCombo;

    public bool IsRushTime { get; private set; }

    public bool CanEnterRush()
    {
        // A negative fixed time forbids the rush, and a positive one allows it whatever the battle
        // timer says. At 0, battleTimer must have reached the global cut-off.
        if (IsRushTime || Tutorial is { AllowRush: false } || RuleFixedRushTime < 0) return false;
        return RuleFixedRushTime > 0 || battleTimer >= ResourceManager.GlobalDatabase.GetGlobalSettings().fBattleOverKillCutOffTime;
    }

    public void SkipRush()
    {
        if (!IsRushTime) return;
        PlaySound(SoundId.SE_0010_OK);
        SetBattleTime(0);
        RushTime?.CancelRushGauge();
    }

    public EnemyAttackProjectile GetRushAttackProjectile() => TakeProjectile(rushProjectileList, RushProjectileTemplate);

    public EnemyAttackProjectile GetEnemyAttackProjectile() => TakeProjectile(enemyProjectileList, EnemyProjectileTemplate);

    /// <summary>A full gauge is not lost at the end of time: its character's pieces leave in one last combo.</summary>
    public void ProcFinalSkills()
    {
        if (finalSkillCombo is { IsDone: false }) return;
        // The main slot goes first. With both gauges full, a later call takes slot 1, once slot 0
        // is emptied and its combo is done.
        var index = IsGaugeLeft(0) ? 0 : IsGaugeLeft(1) ? 1 : -1;
        if (index < 0) return;
        finalSkillCombo = GetAvailableComboData();
        finalSkillCombo.Reset();
        AddFreePieces(finalSkillCombo, CharaList[index], PieceType.StandardBombId);
        if (!finalSkillCombo.IsDone)
        {
            RegisterCombo(finalSkillCombo, false);
            finalSkillCombo.StartStandardPulse();
            finalSkillCombo.SetProjectileCombo((Models.ElementAtOrDefault(index)?.Node ?? Node).Position);
        }
        // Emptied even when no combo was registered, or the next call would pick the same slot
        // again.
        SetSkillGauge((ECharaRank)index, 0);
        PlaySound(SoundId.SE_1070_LastBonus);
    }

    private void AddFreePieces(ComboData combo, PuzzleChara chara, int exceptType)
    {
        // Bombs and pieces already in a combo stay out. A piece without type data passes the type
        // test.
        foreach (var piece in pieceList)
            if (piece.CharaInfo == chara && piece.PieceTypeData?.PieceTypeId != exceptType && !IsInComboList(piece))
                combo.AddToBlockList(piece.AssignedSpace);
    }

    private bool IsGaugeLeft(int index) =>
        GetPlayerSkill(index) is { } skill && SkillCount[index] >= skill.SkillActivateCount && !IsSkillBanned(index);

    private EnemyAttackProjectile TakeProjectile(List<EnemyAttackProjectile> pool, Platform.Templates.Template? template)
    {
        // A projectile stays in the pool while in use, and IsDone alone marks it free. The caller
        // must start it before taking another, or may get the same one twice.
        foreach (var free in pool)
            if (free.IsDone) return free;
        var made = Make<EnemyAttackProjectile>(template, HexRootObject);
        made.stage = this;
        pool.Add(made);
        return made;
    }
}
