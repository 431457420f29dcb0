/*
 * Runs the fever from charging to the last second. Popped pieces lower followUpCounter through
 * CountFollowUpGauge, DrainFollowUpGauge raises it again, and at zero or below TryStartFollowUp
 * may begin. That call sets the timer, refills the counter and resets the end sequence;
 * TickFollowUpTime then counts down to zero. IsFollowUpTime stays true after that while fever
 * combos are unfinished. Gauges, background and totem shots only follow this state.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Popped pieces fill a gauge; when it is full, the next damage starts the fever.</summary>
public sealed partial class PuzzleStage
{

    private static readonly Vector3 TotemOffset = new(0, 70, 0);

    private readonly float followUpBuffer = 1;
    private readonly List<AttackProjectile> attackList = [];
    private float followUpCounter, folloUpRotTimer, feverGaugeAnimDuration;
    private OneShotEffect? feverStart;
    private Animator? feverGaugeCharge, feverGaugeEffect;
    private ParticleEmitter[] feverParticles = [];

    /// <summary>Charge that is still missing; drains back with time.</summary>
    public float FollowUpCounter => followUpCounter;

    /// <summary>
    /// The counter may fall below zero and isn't corrected; anything from zero down counts as full.
    /// </summary>
    public bool IsFollowUpCharged => followUpCounter <= 0;

    public float FollowUpAddRate => Loans.FollowUpAddRate.Value;

    public bool BlockFeverGauge => Loans.FeverGaugeBlocked.Value;

    /// <summary>Seconds left of the fever.</summary>
    public float FollowUpTimer { get; private set; }

    /// <summary>Collected for the last blow.</summary>
    public ulong FollowUpDamage { get; private set; }

    public bool DoesFollowUpComboExist
    {
        get
        {
            foreach (var combo in comboList)
                if (combo is { IsDone: false, IsFollowUpCombo: true }) return true;
            return false;
        }
    }

    public bool IsFollowUpTime => FollowUpTimer > 0 || DoesFollowUpComboExist;

    public bool IsFeverStartShowing => feverStart is { IsComplete: false };

    public void SetFollowUpActiveTime(float seconds) => FollowUpActiveTime = seconds;

    public static bool HasTotemChara(PuzzleChara? chara) => chara is not null;

    /// <summary>A piece has popped: it charges the gauge, and its character may send a totem's shot.</summary>
    public void CountFollowUpGauge(int count, PuzzleChara? chara, Vector3 position, float size, bool showAttack, bool playSound)
    {
        // Rush time keeps the gauge empty. Otherwise it charges only outside a fever and while
        // something is missing: a counter of 60 with rate 1 and 4 pieces becomes 56.
        if (IsRushTime) followUpCounter = FollowUpActiveCount;
        else if (!IsFollowUpTime && followUpCounter > 0 && !BlockFeverGauge)
            followUpCounter -= FollowUpAddRate * count * (Tutorial?.FollowUpMult ?? 1);
        UpdateFollowUpGauge();
        if (HasTotemChara(chara) && showAttack) PlayTotemAttackProjectile(chara!, position, size, playSound);
    }

    public void UpdateFollowUpGauge()
    {
        if (feverGaugeCharge is { } gauge)
        {
            // The animation's position shows the charge: 30 missing of 120 gives 0.25, so the clip
            // is set to 0.75. The clamp hides values below zero, and a required count of zero
            // shows as full.
            var missing = FollowUpActiveCount <= 0 ? 0 : Math.Clamp(followUpCounter, 0, FollowUpActiveCount) / FollowUpActiveCount;
            gauge.Play("FeverGauge", -1, IsFollowUpTime ? 0 : 1 - missing);
        }
        if (!IsAnySkillActive && !PauseGameTime && FollowUpActiveTime > 0) SetSpeed(feverGaugeEffect, feverGaugeAnimDuration / FollowUpActiveTime);
    }

    /// <param name="isSpecial">A skill starts it.</param>
    public void TryStartFollowUp(bool isSpecial)
    {
        // The combos of an ending fever pay too, but don't start the next one.
        if (IsWaitFollowUpEnd && !isSpecial) return;
        // The charge is kept when the start is refused, so a later call can still use it.
        if (PauseGameTime || !IsFollowUpCharged || IsRushTime || IsGameTimeOver) return;
        StartSpawnMode();
        PlayFeverStart();
        FollowUpDamage = 0;
        // Set before ShowFeverGauge, whose speed is worked out from the time left and would be 0
        // without it.
        FollowUpTimer = FollowUpActiveTime;
        followUpCounter = FollowUpActiveCount;
        // This also makes IsWaitFollowUpEnd true from the very start, so for the whole fever only
        // a skill can start another one.
        ResetFollowUpState();
        feverStart?.PlayEffect();
        ShowFeverGauge();
        AddAttackTime(FollowUpStartAddTime);
        ShowFeverBackground(true);
        BattleResult.FeverCount++;
        updateMission = true;
        StartRoutine(CoNotifyFever(isSpecial));
    }

    /// <summary>Sets what is left of the fever, and keeps its combos standing as long.</summary>
    public void SetFollowUpTime(float seconds)
    {
        // With 5 of 20 seconds left, the gauge is set to 0.75.
        FollowUpTimer = Math.Clamp(seconds, 0, FollowUpActiveTime);
        if (feverGaugeEffect is { } gauge && FollowUpActiveTime > 0)
        {
            gauge.Play("RushTimeGauge", -1, 1 - FollowUpTimer / FollowUpActiveTime);
            gauge.Speed = FeverGaugeSpeed;
        }
        // Each fever combo is held one second longer than the fever, 6 seconds when 5 are left. It
        // therefore doesn't pop by itself before AttackAllFollowUp gives it its turn.
        foreach (var combo in comboList)
            if (combo is { IsDone: false, IsFollowUpCombo: true }) combo.SetPulseTimer(followUpBuffer + FollowUpTimer);
    }

    private void TickFollowUpTime()
    {
        // While the start effect plays, the timer is set back to full, so the intro costs no fever
        // time.
        if (IsFeverStartShowing) SetFollowUpTime(FollowUpActiveTime);
        else
        {
            FollowUpTimer -= Engine.GameDeltaTime;
            GameTick = Engine.GameDeltaTime;
            if (FollowUpTimePasses) UpdateGameTime();
        }
        UpdateFollowUpGauge();
        if (FollowUpTimer > 0) return;
        // What the hand still holds is let go within the fever.
        FollowUpTimer = 1;
        // EndDrag reads IsFollowUpTime, which the timer value of 1 keeps true for this one call.
        EndDrag();
        FollowUpTimer = 0;
    }

    /// <summary>
    /// Each FollowUpCounterRotRate seconds put one point back. With rate 2, 0.5 left on the timer
    /// and 5 seconds passed, the timer goes from -4.5 to 1.5 in 3 steps, and the rest carries over
    /// to the next call.
    /// </summary>
    private void DrainFollowUpGauge(float seconds)
    {
        // A rate of zero or less would never bring the timer above zero, and the loop would not
        // end.
        if (FollowUpCounterRotRate <= 0) return;
        folloUpRotTimer -= seconds;
        var steps = 0;
        for (; folloUpRotTimer <= 0; steps++)
        {
            folloUpRotTimer += FollowUpCounterRotRate;
            if (folloUpRotTimer > 0 && Tutorial is { FollowUpMult: > 0 and var mult }) folloUpRotTimer *= mult;
        }
        // The timer has run all the same, so no backlog of steps builds up while draining is off.
        if (Tutorial is { AllowRot: false }) steps = 0;
        // A full gauge doesn't drain; the charge waits for the next start.
        if (followUpCounter > 0) followUpCounter = Math.Min(followUpCounter + steps, FollowUpActiveCount);
    }

    private void PlayFeverStart()
    {
        PlaySound(SoundId.SE_0940_FeverTimeStart);
        PlaySound(SoundId.SE_0990_TotemAppear);
        if (MainCharaInfo.Chara is { HasVoice: true } unit) AudioManager.Instance.PlayVoice("Chara" + unit.UnitId, SoundId.V_Fever, false, false);
        if (Models.ElementAtOrDefault(0) is not { } leader) return;
        leader.SetCurrentAction(ModelControl.EMotion.Charge, ModelControl.EMotion.None, true);
        leader.SetAuraSize(leader.BaseAuraSize);
        leader.SetTotemScale(1);
    }

    /// <summary>It runs out together with the fever.</summary>
    private float FeverGaugeSpeed => FollowUpTimer > 0 ? feverGaugeAnimDuration / FollowUpTimer : 0;

    private void ShowFeverGauge()
    {
        if (feverGaugeEffect is not { } gauge) return;
        gauge.Node.SetActive(true);
        gauge.Speed = FeverGaugeSpeed;
    }

    private void ShowFeverBackground(bool isFever)
    {
        BGRushTime?.SetActive(false);
        BGFeverTime?.SetActive(isFever);
        // The normal background is either the template's or the plain image, never both.
        if (bgTemplateObj is not null) BGTemplateRoot?.SetActive(!isFever);
        else BGImage?.Node.SetActive(!isFever);
        foreach (var animator in bgAnimList)
            if (!isFever) animator.Play("Loop");
    }

    private void PlayTotemAttackProjectile(PuzzleChara chara, Vector3 position, float size, bool playSound)
    {
        if (AttackProjectileTemplate is null || Models.ElementAtOrDefault(0) is not { } leader) return;
        // Finished shots are used again; the list grows only when all are in flight.
        var shot = attackList.Find(static p => !p.IsVisible);
        if (shot is null) attackList.Add(shot = Make<AttackProjectile>(AttackProjectileTemplate, SpawnArea));
        shot.SetChara(chara, pieceList[0], leader);
        shot.SetSize(size);
        shot.StartEffect(position, leader.Node.Position + TotemOffset, BossPortrait, playSound);
    }

    private void MakeFeverDisplays()
    {
        BGFeverTime?.SetActive(false);
        BGRushTime?.SetActive(false);
        followUpFinishEff = InstantiateTemplate(FollowUpFinishTemplate, SpawnArea ?? Node);
        followUpFinishEff?.SetActive(false);
        feverStart = InstantiateTemplate(FeverStartTemplate, BottomAreaRoot ?? Node, true)?.GetInChildren<OneShotEffect>(true);
        feverStart?.SetLockPos(true, new Vector3(0, 0, feverStart.Node.Position.Z));
        feverStart?.Node.SetActive(false);
        feverGaugeCharge = InstantiateTemplate(FeverGaugeUpTemplate, BottomAreaRoot ?? Node)?.GetInChildren<Animator>(true);
        // Speed zero holds the clip still, so it moves only when UpdateFollowUpGauge sets its
        // position.
        SetSpeed(feverGaugeCharge, 0);
        feverGaugeCharge?.Play("FeverGauge");
        feverGaugeEffect = MakeHidden<Animator>(FeverGaugeDownTemplate, BottomAreaRoot);
        // This length is the basis for the gauge's speed. Without the effect it is 0 and the
        // speeds come out as 0.
        feverGaugeAnimDuration = feverGaugeEffect?.ClipLength("RushTimeGauge") ?? 0;
        feverParticles = [.. feverGaugeEffect?.Node.GetAllInChildren<ParticleEmitter>(true) ?? []];
    }

    /// <summary>
    /// The condition check waits at least one frame and then until the start effect is over.
    /// </summary>
    private IEnumerator<Wait?> CoNotifyFever(bool isSpecial)
    {
        yield return null;
        yield return Wait.While(() => IsFeverStartShowing);
        ConditionCheckEnterFever(isSpecial);
    }
}
