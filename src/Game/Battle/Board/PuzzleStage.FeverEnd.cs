/*
 * Steps through the end of a fever, one state per call of CheckFollowUpEnd. It waits for piece
 * effects and flips to settle, lets the fever combos pop in turn, sends one blow with
 * FollowUpDamage, and then restores the board. ResetFollowUpState must have set the first state,
 * which TryStartFollowUp does when the fever begins. FollowUpEndTimer is the wait shared by the
 * steps, while followUpDelayTime is battle time used up alongside them at a pace set by
 * estimatedTime.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The end of a fever: the last matches, all its combos one after the other, and one blow with everything collected.</summary>
public sealed partial class PuzzleStage
{
    private const float StepWait = 0.1f, BlowWait = 1, EmptyWait = 0.2f, BlowScale = 2;

    private float estimatedTime = 3, followUpDelayTime;
    private int followUpCount;
    private Node? followUpFinishEff;

    public EFollowUpEnd FollowUpState { get; private set; }

    public float FollowUpEndTimer { get; private set; }

    /// <summary>
    /// This and IsFollowUpChargeEnd compare by order, so the values of EFollowUpEnd must stay
    /// declared in the order the steps run.
    /// </summary>
    public bool IsWaitFollowUpEnd => FollowUpState > EFollowUpEnd.None;

    /// <summary>
    /// The state is already set during the fever; only the timer at zero tells that the end is
    /// really running.
    /// </summary>
    public bool IsProcessingFollowUpEnd => IsWaitFollowUpEnd && FollowUpTimer <= 0;

    public bool IsFollowUpChargeEnd => FollowUpState > EFollowUpEnd.WaitCharge;

    public void SetFollowUpDelayTime(float seconds) => followUpDelayTime = seconds;

    public void SetFollowUpEndTimer(float seconds) => FollowUpEndTimer = seconds;

    /// <summary>Begins the end anew.</summary>
    public void ResetFollowUpState()
    {
        followUpDelayTime = FollowUpDelayTime;
        FollowUpState = EFollowUpEnd.WaitLastProcess;
        FollowUpEndTimer = 0;
        estimatedTime = 3;
    }

    /// <summary>A sticker still works: its pieces may match once more.</summary>
    public void AddFollowUpEndPassive()
    {
        FollowUpEndTimer = 0.5f;
        // Goes back one step so that new matches are registered. Once the combos have begun to
        // pop, the state is left alone.
        if (FollowUpState == EFollowUpEnd.WaitFlip) FollowUpState = EFollowUpEnd.WaitLastProcess;
    }

    public void CheckFollowUpEnd()
    {
        if (followUpDelayTime > 0) ConsumeDelay();
        switch (FollowUpState)
        {
            case EFollowUpEnd.WaitLastProcess: WaitLastProcess(); break;
            case EFollowUpEnd.WaitFlip: WaitFlip(); break;
            case EFollowUpEnd.WaitCharge: WaitCharge(); break;
            case EFollowUpEnd.Attack: StartBlow(); break;
            case EFollowUpEnd.AttackEffect: Strike(); break;
            case EFollowUpEnd.EndWait: WaitAfterBlow(); break;
            case EFollowUpEnd.End: LeaveFever(); break;
        }
    }

    /// <summary>Lets the fever's combos pop one after the other.</summary>
    public void AttackAllFollowUp()
    {
        // Each combo starts after the one before has popped: with pop times of 0.5 and 0.3 and a
        // delay of 0.1, the timers are 0.01, 0.61 and 1.01.
        var start = 0f;
        foreach (var combo in comboList)
        {
            if (combo is not { IsDone: false, IsFollowUpCombo: true }) continue;
            combo.SetPulseTimer(start + 0.01f);
            start += combo.GetFollowUpPopTime() + pieceList[0].FollowUpPopDelay;
        }
    }

    public void ResetFollowUpCombo(ComboData combo)
    {
        if (combo is { IsDone: false, IsFollowUpCombo: true }) combo.CancelCombo();
    }

    public void ResetFollowUpCombos(IReadOnlyList<ComboData> combos)
    {
        for (var i = 0; i < combos.Count; i++) ResetFollowUpCombo(combos[i]);
    }

    public void ResetAllFollowUpCombos() => ResetFollowUpCombos(comboList);

    // The end takes battle time, spread over its length.
    private void ConsumeDelay()
    {
        var frame = Engine.GameDeltaTime;
        // Takes the frame's share of the remaining delay: 6 seconds of delay over an estimated 3,
        // in a frame of 0.02, gives 0.04 and a timerRate of 2. Min keeps the delay from going
        // negative, and without an estimate the rest is taken at once.
        var part = estimatedTime > 0 ? Math.Min(followUpDelayTime, frame * followUpDelayTime / estimatedTime) : followUpDelayTime;
        followUpDelayTime -= part;
        // A frame without time must stop here, as timerRate divides by it.
        if (frame <= 0) return;
        PassTime(part);
        GameTick = part;
        timerRate = part / frame;
        gameTimeUpdated = true;
    }

    /// <summary>
    /// Asking also spends the frame's time, so a step must call this no more than once per frame.
    /// </summary>
    private bool HasStepEnded() => (FollowUpEndTimer -= Engine.GameDeltaTime) <= 0;

    private void WaitLastProcess()
    {
        // The estimate grows with the combos still to pop: 5 of them give 4.1 seconds.
        estimatedTime = 0.2f * comboList.Count(static c => !c.IsDone) + 3.1f;
        // Every frame with a running effect restarts the wait, so the board must be quiet for 0.1
        // seconds before the last matches are registered.
        if (IsProcessingPieceEffects) FollowUpEndTimer = StepWait;
        else if (HasStepEnded())
        {
            RegisterCombos(false);
            FollowUpState = EFollowUpEnd.WaitFlip;
        }
    }

    private void WaitFlip()
    {
        if (pieceList.Exists(static p => p.IsVisible && p.PieceType.IsFlipping)) FollowUpEndTimer = StepWait;
        else if (HasStepEnded())
        {
            AttackAllFollowUp();
            FinishCurrentCombos();
            FollowUpState = EFollowUpEnd.WaitCharge;
        }
    }

    private void WaitCharge()
    {
        // The blow's damage is complete only when every combo is done, since they add to
        // FollowUpDamage as they pop.
        if (comboList.Exists(static c => !c.IsDone))
        {
            CheckPulseStart();
            return;
        }
        foreach (var piece in pieceList) piece.SetCanvasPriority(piece.BaseCanvasPriority);
        foreach (var space in HexList) space.SetPieceToFollowUpCombo(false);
        // With nothing collected there is no effect to wait for, so the pause shrinks from 1
        // second to 0.2.
        FollowUpEndTimer = FollowUpDamage != 0 ? BlowWait : EmptyWait;
        estimatedTime = FollowUpEndTimer + 1;
        FollowUpState = EFollowUpEnd.Attack;
        if (FollowUpDamage != 0) SendBlow();
    }

    /// <summary>What was collected sets off, and is there when the blow falls.</summary>
    private void SendBlow()
    {
        PlaySound(SoundId.SE_1015_FeverFinishMotion);
        if (followUpFinishEff is not { } effect || Models.ElementAtOrDefault(0) is not { } leader) return;
        // Switching it off and on again starts the effect afresh at the leader's position.
        effect.SetActive(false);
        effect.Position = leader.AttackPosition;
        // The size follows the aura's growth but never drops below 0.9: an aura of 2.5 over a base
        // of 1 gives 1.35.
        effect.LocalScale = new Vector3(0.9f * Math.Max(leader.AuraSize - leader.BaseAuraSize, 1));
        effect.SetActive(true);
    }

    private void StartBlow()
    {
        if (!HasStepEnded()) return;
        if (Models.ElementAtOrDefault(0) is { } leader)
        {
            leader.SetCurrentAction(ModelControl.EMotion.Action, ModelControl.EMotion.None, true);
            leader.MoveTotemUp();
            leader.HideAura();
        }
        estimatedTime = 1.1f;
        FollowUpState = EFollowUpEnd.AttackEffect;
    }

    private void Strike()
    {
        // Waits for the leader's totem motion to finish; without a leader the blow falls at once.
        if (Models.ElementAtOrDefault(0) is { TotemPrioActionDone: false }) return;
        var dealt = AddTotalDamage(FollowUpDamage, false, true, false);
        // Shows what was really dealt, which the rules or the tutorial may have lowered, and
        // nothing for zero.
        if (dealt != 0) ShowScorePopup(dealt, (BossPortraitRoot ?? BossPortrait.Node).Position, BlowScale);
        updateMission = true;
        estimatedTime = FollowUpEndTimer = 1;
        FollowUpState = EFollowUpEnd.EndWait;
    }

    private void WaitAfterBlow()
    {
        // Kept in a variable because the estimate below needs the timer after this frame's time is
        // taken off.
        var hasEnded = HasStepEnded();
        estimatedTime = Math.Max(FollowUpEndTimer, 0);
        if (!hasEnded) return;
        Models.ElementAtOrDefault(0)?.SetNextAction(ModelControl.EMotion.Base);
        FollowUpState = EFollowUpEnd.End;
    }

    private void LeaveFever()
    {
        foreach (var piece in pieceList)
        {
            piece.SetSize(1);
            piece.SetCanvasPriority(piece.BaseCanvasPriority);
            piece.ShowPulse(false, 0, false, false);
            piece.ResetSkillCounted();
        }
        feverGaugeEffect?.Node.SetActive(false);
        followUpFinishEff?.SetActive(false);
        ShowFeverBackground(false);
        BossPortrait.attackTimer -= 0.1f;
        BossPortrait.specialFrame += 2;
        // Only from here on can ordinary damage start the next fever, since IsWaitFollowUpEnd
        // turns false.
        FollowUpState = EFollowUpEnd.None;
        StartSpawnMode();
        followUpCount++;
    }

    private void UpdateFeverParticles()
    {
        if (feverGaugeEffect is not { } gauge || !IsFollowUpTime) return;
        var isHeld = IsPlayingSkillIntro || Tutorial is { PauseGame: true };
        var isStill = isHeld || IsAnySkillActive || FollowUpTimer <= 0;
        // Worked out anew each frame so that the clip ends with the timer even after pauses: a 10
        // second clip at 0.4 with 3 seconds left runs at speed 2.
        gauge.Speed = isStill ? 0 : Math.Max(feverGaugeAnimDuration * (1 - gauge.NormalizedTime()) / FollowUpTimer, 0);
        foreach (var particles in feverParticles)
        {
            // A skill intro or tutorial pause stops the particles too; a running skill only halts
            // the gauge.
            if (isHeld && particles.IsAlive) particles.Stop(true);
            else if (!isHeld && !particles.IsAlive) particles.Play();
        }
    }
}
