/*
 * Advances a running battle by one tick. TickTouchState first runs the constant piece effects,
 * then hands over to TickHeldBySkill if a skill holds the battle; otherwise TickTime moves combos
 * and clocks, and either the fever display or TickHand follows. TickHand serves a drag, a board
 * that is spawning, an idle player or the end of time, in that order.
 */
using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The part of a frame in which the battle runs: time, combos, then the player's hand.</summary>
public sealed partial class PuzzleStage
{
    private const float IdleRefillTime = 0.5f;

    private bool DoSkillsDisableControls => SkillControlsDisable(0) || SkillControlsDisable(1);

    public void UpdateSkillGaugeTime()
    {
        for (var i = 0; i < 2; i++)
            if (IsSkillActive(i) && GetPlayerSkill(i) is { } skill) SetSkillTimer(i, skill.DisplayTime, skill.DisplayTimeMax);
    }

    public void SetSkillTimer(int index, float current, float max)
    {
        // A max of 0 is replaced by 0.01, so the division can't fail to give a finite rate.
        SkillGauge.ElementAtOrDefault(index)?.SetGaugeRate(current / (max == 0 ? 0.01f : max));
        if (SkillButton.ElementAtOrDefault(index) is { } button) button.Interactable = false;
    }

    private void TickTouchState()
    {
        if (ClearState != EClearState.Playing) return;
        TickPieceEffets();
        UpdateSkillGaugeTime();
        if (IsAnySkillActive || (PauseGameTime && !IsAnySkillAllowingInput))
        {
            TickHeldBySkill();
            return;
        }
        // A skill that stops time but lets the player go on: combos stand still, too.
        if (PauseGameTime) TickFreeCombos();
        // With time paused TickTime isn't called at all, so running combos and both clocks stand,
        // and the fever effect stops too.
        var isFeverMoving = !PauseGameTime && TickTime();
        if (IsFollowUpTime && !isFeverMoving) SetSpeed(feverGaugeEffect, 0);
        if (IsProcessingFollowUpEnd || IsFeverStartShowing) TickFeverDisplay();
        else TickHand();
    }

    private void TickPieceEffets()
    {
        for (var i = 0; i < pieceList.Count; i++) pieceList[i].TickConstantEff();
    }

    private void TickHeldBySkill()
    {
        KeepInHand();
        TickCombos(false);
        // Battle time runs on while a skill waits for input, so waiting too long cancels it.
        if (IsAnySkillWaitingInput)
        {
            UpdateGameTime();
            if (RemainingTime <= 0) CancelAllSkills();
        }
        UpdateAttackTime();
        SetSpeed(feverGaugeEffect, 0);
    }

    private void TickCombos(bool withFollowUp)
    {
        // By index, so the loop survives a combo being added meanwhile. Follow-up combos stand
        // still while a skill holds the battle.
        for (var i = 0; i < comboList.Count; i++)
            if (withFollowUp || !comboList[i].IsFollowUpCombo) comboList[i].TickData();
    }

    // Records that are done become free again, however long time stands.
    private void TickFreeCombos()
    {
        foreach (var combo in comboList)
            if (combo.IsDone) combo.TickData();
    }

    // Whether it was the fever's time that went on.
    private bool TickTime()
    {
        TickCombos(true);
        var isFever = !IsSettingUpGame && FollowUpTimer > 0;
        if (isFever) TickFollowUpTime();
        else if (!IsSettingUpGame)
        {
            // Battle time goes on here only when the fever's timer is down and its closing steps
            // are over.
            CheckFollowUpEnd();
            if (FollowUpState == EFollowUpEnd.None && !IsGameTimeOver) UpdateGameTime();
        }
        UpdateAttackTime();
        return isFever;
    }

    private void TickFeverDisplay()
    {
        SetAllDisabled(true);
        KeepInHand();
        if (FollowUpState == EFollowUpEnd.WaitLastProcess && !IsFeverStartShowing) ProcessAutoAttack();
    }

    private void TickHand()
    {
        ProcessAutoAttack();
        if (TouchState == ETouchState.Drag)
        {
            if (!DoSkillsDisableControls) SetAllDisabled(false);
            TickDrag();
            return;
        }
        dragDuration = 0;
        // The end of time is handled only when no drag is going on and the spawn state is neither
        // None nor Spawn.
        if (SpawnState is ESpawnState.None or ESpawnState.Spawn)
        {
            // A quick finger that had to wait until the board is full would hold whatever lies under it by then.
            if (!IsGameTimeOver) CheckPieceTouch(0);
        }
        else if (!IsGameTimeOver) TickIdle();
        else if (StageInfo.IsFreeBattle) ResetFreeBattle();
        else TickGameTimeOver();
    }

    private void TickIdle()
    {
        // Rearms the end sequence while time is left, so that it begins with its first step.
        EndCheckState = EEndCheckState.TimeUp;
        if (!DoSkillsDisableControls) SetAllDisabled(false);
        HintTimer += Engine.GameDeltaTime;
        // Past HintTime the search is repeated each tick, so the hint follows the board.
        if (HintTimer >= HintTime) HighlightHint();
        if (HintTimer >= IdleRefillTime && !idleSpawned)
        {
            StartSpawnMode();
            idleSpawned = true;
        }
        CheckPieceTouch(0);
    }
}
