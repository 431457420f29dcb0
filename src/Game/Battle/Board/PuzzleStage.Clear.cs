/*
 * Leads the battle from its end to the point where the scene goes on. StartWin and StartLost set
 * the first state, and TickClearState then moves at most one state per call until ClearWait or
 * LostWait, where it stops. A win may first lead through a rush: RushTimeWait and RushTimeStart go
 * back to Playing, and a later StartWin leaves by RushTimeEnd. The waits share winTimer, so
 * whoever enters a waiting state has to load it first.
 */
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Win and loss, and the steps from there to where the scene takes over.</summary>
public sealed partial class PuzzleStage
{
    private const float WinWait = 0.3f, RushWait = 1;

    /// <summary>Whose pieces leave when the rush begins.</summary>
    private const int CharaLeavingRush = 3;

    private const int NoPieceType = -1;

    private float winTimer;
    private Node? defeatBG, defeatHPBreak;

    public EClearState ClearState { get; private set; }

    public StickerBuff? StickerBuff { get; private set; }

    public void TickClearState()
    {
        // In these four states the stage plays or the scene has its turn, so the board isn't
        // disabled.
        if (ClearState is EClearState.Prepare or EClearState.Playing or EClearState.ClearWait or EClearState.LostWait) return;
        SetAllDisabled(true);
        if (ClearState is not (EClearState.RushTimeEnd or EClearState.RushTimeEndWait or EClearState.LostShow)) alertObj?.SetActive(false);
        // The last arm serves LostShow, which lasts until the time-up display is complete.
        ClearState = ClearState switch
        {
            EClearState.RushTimeWait => TickRushWait(),
            EClearState.RushTimeStart => TickRushStart(),
            EClearState.RushTimeEnd => TickRushEnd(),
            EClearState.RushTimeEndWait => HasWaited() ? EClearState.Clear : ClearState,
            EClearState.ClearPrepare => TickClearPrepare(),
            EClearState.Clear => EClearState.ClearWait,
            EClearState.Lost => EClearState.LostShow,
            _ => IsTimeUpShowing ? ClearState : EClearState.LostWait,
        };
    }

    public void StartWin()
    {
        BattleResult.IsVictory = true;
        updateMission = true;
        alertAnim?.Play("Pause");
        CancelAllSkills();
        // Made once and kept, since StartWin can run twice in a battle: before the rush and after
        // it.
        defeatBG ??= InstantiateTemplate(DefeatBGTemplate, DefeatBGRoot);
        if (!StageInfo.IsForScore) defeatHPBreak ??= InstantiateTemplate(DefeatHPBreakTemplate, DefeatHPBreakRoot);
        // Serves the plain win; EnterRush replaces it with RushWait, and TickRushEnd with the
        // length of the rush's ending.
        winTimer = WinWait;
        if (CanEnterRush()) EnterRush();
        else if (IsRushTime) LeaveRush();
        else
        {
            BossPortrait.PlayDead();
            ClearState = EClearState.ClearPrepare;
        }
    }

    /// <summary>Waits, to be asked again, while anything still moves or attacks.</summary>
    public void StartLost()
    {
        // The first test relies on the order of the values in EClearState: states after
        // RushTimeEndWait are left alone.
        if (ClearState > EClearState.RushTimeEndWait || IsAnySkillActive || IsProcessingAttacks || !BossPortrait.IsAttackAnimDone) return;
        BattleResult.IsVictory = false;
        alertAnim?.Play("Pause");
        ClearState = EClearState.Lost;
    }

    /// <summary>The character's free pieces leave as one combo, and no new ones come.</summary>
    public void BanAndClearChara(PuzzleChara chara)
    {
        // The record may have served an earlier combo, so it is reset before it is filled.
        var combo = GetAvailableComboData();
        combo.Reset();
        AddFreePieces(combo, chara, NoPieceType);
        if (!combo.IsDone)
        {
            RegisterCombo(combo, false);
            combo.StartStandardPulse();
        }
        // Finishes the other ordinary combos on the board as well, not just the one made here.
        FinishCurrentCombos();
        BanCharaSpawn(chara);
    }

    public void RestartBattle()
    {
        ClearState = EClearState.Playing;
        BossPortrait.SetLife(BossPortrait.MaxLife);
        SetBattleTime(maxBattleTime);
    }

    public void RevertBatttle()
    {
        timeUpDisplay?.Node.SetActive(false);
        RestartBattle();
    }

    public void HideAllPieces()
    {
        foreach (var piece in pieceList) piece.StartHide();
    }

    private EClearState TickRushWait()
    {
        if (!HasWaited()) return EClearState.RushTimeWait;
        BossHPRoot?.SetActive(false);
        // GetRushLength reads the time left at the win from battleTimer, so it runs before the
        // overwrite. SetBattleTime would cut the value to maxBattleTime.
        battleTimer = GetRushLength();
        IsRushTime = true;
        if (StickerBuff is { IsHiding: false } banner) banner.Hide();
        RushTime?.StartRushTimeIntro(Models.ElementAtOrDefault(0), Models.ElementAtOrDefault(1), BossPortrait, battleTimer);
        return EClearState.RushTimeStart;
    }

    private EClearState TickRushStart()
    {
        if (RushTime is { IsIntroDone: false }) return EClearState.RushTimeStart;
        // Index 3 is the fourth member; a smaller team loses nobody.
        if (CharaList.ElementAtOrDefault(CharaLeavingRush) is { } chara) BanAndClearChara(chara);
        RushTime?.StartRushTime();
        StopSpawnTimer = 0;
        return EClearState.Playing;
    }

    private EClearState TickRushEnd()
    {
        if (IsTimeUpShowing) return EClearState.RushTimeEnd;
        winTimer = RushTime?.EndRushTime() ?? 0;
        return EClearState.RushTimeEndWait;
    }

    private EClearState TickClearPrepare()
    {
        // The life bar goes in the tick in which the timer runs out. From the next tick on, the
        // state waits for the defeat animation.
        if (winTimer > 0)
        {
            if (HasWaited()) BossHPRoot?.SetActive(false);
            return EClearState.ClearPrepare;
        }
        if (!BossPortrait.IsDefeatAnimDone) return EClearState.ClearPrepare;
        BossPortrait.SetVisible(false);
        return EClearState.Clear;
    }

    /// <summary>
    /// Each call takes a frame's time off winTimer, so ask once per tick.
    /// </summary>
    private bool HasWaited() => (winTimer -= Engine.GameDeltaTime) <= 0;

    /// <summary>
    /// The tutorial's value comes before the rule's, and that before the table, which is indexed by
    /// the seconds left, rounded up. With 7.2 s left, entry 8 is read; a value of 1500 there means
    /// 15 s. More seconds than entries give the last entry.
    /// </summary>
    private float GetRushLength()
    {
        if (Tutorial is { } lesson) return lesson.OverrideRushTime;
        if (RuleFixedRushTime > 0) return RuleFixedRushTime;
        var lengths = ResourceManager.BattleDatabase.GetScoreConfig().OverKillTime;
        return lengths.Length == 0 ? 0 : lengths[Math.Min((int)MathF.Ceiling(battleTimer), lengths.Length - 1)] / 100f;
    }

    /// <summary>
    /// Ends the fever completely before the rush: its combos, timer, end state and background. The
    /// state change comes after these, and TickRushWait takes over from there.
    /// </summary>
    private void EnterRush()
    {
        spawnList.Clear();
        ProcOnRushSkills();
        ResetAllFollowUpCombos();
        FollowUpTimer = 0;
        feverGaugeEffect?.Node.SetActive(false);
        FollowUpState = EFollowUpEnd.None;
        ShowFeverBackground(false);
        winTimer = RushWait;
        BossPortrait.ChangeModelAction(ModelControl.EMotion.Base, ModelControl.EMotion.None, false);
        BossHPRoot?.SetActive(false);
        ClearState = EClearState.RushTimeWait;
        BattleResult.EnteredRush = true;
    }

    private void LeaveRush()
    {
        timeUpBg?.SetActive(false);
        RushTime?.EndRushEffects();
        ClearState = EClearState.RushTimeEnd;
    }
}
