/*
 * Counts a piece down to its pop and then removes or replaces it. ShowPulse sets the countdown,
 * TickPop runs it, and Pop decides what follows: an ability may keep the piece, a target space
 * elsewhere makes it fold first, and otherwise it is erased. After a fold, TickFold calls Pop a
 * second time. Erase reports the pop to gauges, fever, score and news before Leave empties the
 * panel or puts a bomb there, because those reports need the piece's old data.
 */
using System.Numerics;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>How a piece leaves: it pulses, folds over to the middle of its group, and pops.</summary>
public sealed partial class PieceBase
{
    /// <summary>
    /// Seconds left. At zero or below the timer is idle, and its tick does nothing.
    /// </summary>
    private float pulseHideDelay, foldTimer;

    public bool IsPulsing { get; private set; }

    /// <summary>It will pop.</summary>
    public bool IsPulseWaiting => pulseHideDelay > 0;

    public bool IsFolding => foldTimer > 0;

    public float FoldTime { get; private set; }

    public HexSpace? StartingFoldPos { get; private set; }

    public HexSpace? TargetFoldPos { get; private set; }

    /// <summary>Its pop sends something to the totem, with a sound.</summary>
    public bool ShowAttack { get; private set; }

    public new bool PlaySound { get; private set; }

    /// <summary>A pop that is on its way keeps its time.</summary>
    public void ShowPulse(bool set, float hideDelay, bool showAttack, bool playSound)
    {
        IsPulsing = set;
        PieceType.ShowPulse(set);
        if (set) ShowHint(false);
        // Without a delay only the pulsing changes, so switching it off here doesn't stop a
        // countdown. OverridePulseTime does that.
        if (hideDelay <= 0 || IsPulseWaiting) return;
        (ShowAttack, PlaySound, pulseHideDelay) = (showAttack, playSound, hideDelay);
    }

    public void OverridePulseTime(float seconds)
    {
        // Replaces a running countdown too. Zero calls the pop off instead of popping at once,
        // since TickPop skips a timer that has already run out.
        pulseHideDelay = seconds;
        if (seconds <= 0) IsPulsing = false;
    }

    /// <summary>Its pop is called off, and nothing of it is remembered.</summary>
    public void Stay()
    {
        ShowPulse(false, 0, false, false);
        OverridePulseTime(0);
        StartShow();
        ClearPieceData();
        IsSkillPiece = IgnoreEraseEffect = false;
    }

    public void ShowPulsePrepare(float startDelay, bool set, float hideDelay, bool showAttack, bool playSound) =>
        StartRoutine(PulsePrepareRoutine(startDelay, set, hideDelay, showAttack, playSound));

    public void SetFoldToPos(HexSpace? space) => TargetFoldPos = space;

    public void SetFoldTime(float seconds) => FoldTime = seconds;

    public void PlaySkillEraseEffect()
    {
        PieceType.PieceVisual?.PlaySkillEraseEffect(SkillEraseEffectTemplate);
        // Used for one pop only, so that a later one doesn't show it again.
        SkillEraseEffectTemplate = null;
        PlaySound(SoundId.SE_0830_Erase);
    }

    public void PlayEraseEffect()
    {
        PieceType.PieceVisual?.PlayEraseEffect();
        PlaySound(SoundId.SE_0830_Erase);
    }

    public void PlayRemoveEffect()
    {
        PieceType.PieceVisual?.PlayRemoveEffect();
        PlaySound(SoundId.SE_0830_Erase);
    }

    public void PlayChangeEffect(float speed)
    {
        PieceType.PieceVisual?.PlayChangeEffect(speed);
        PlaySound(SoundId.SE_0880_Change);
    }

    public void HideEffects() => PieceType.PieceVisual?.HideEffects();

    private IEnumerator<Wait?> PulsePrepareRoutine(float startDelay, bool set, float hideDelay, bool showAttack, bool playSound)
    {
        // Counts as pulsing from now on, though the look and the countdown only start after the
        // delay.
        IsPulsing = set;
        yield return Wait.Seconds(startDelay);
        ShowPulse(set, hideDelay, showAttack, playSound);
        SetDisabled(false);
    }

    private void TickFold(float seconds)
    {
        if (foldTimer <= 0) return;
        foldTimer -= seconds;
        if (foldTimer > 0) return;
        // Cleared before Pop, which would otherwise start the same fold again instead of erasing
        // the piece.
        TargetFoldPos = null;
        foldTimer = 0;
        Pop();
    }

    private void TickPop(float seconds)
    {
        if (pulseHideDelay <= 0) return;
        pulseHideDelay -= seconds;
        if (pulseHideDelay <= 0) Pop();
    }

    private void Pop()
    {
        if (IsSkillPiece)
        {
            RegisterPieceData();
            // True means that the piece has used up this hit and survives, so it neither folds nor
            // erases.
            if (PieceType.Matches.ProcOnSkillEffect()) return;
        }
        if (!IsInFollowUpCombo && TargetFoldPos is { } target && target != AssignedSpace) StartFold(target);
        else Erase();
    }

    private void StartFold(HexSpace target)
    {
        StartingFoldPos = AssignedSpace;
        var way = AssignedSpace is { } own ? target.Position - own.Position : Vector2.Zero;
        PieceType.PlayFold(way, FoldTime);
        // Never zero, because TickFold ignores a timer at zero and the piece would then never pop.
        foldTimer = Math.Max(FoldTime, 0.01f);
    }

    private void Erase()
    {
        ShowAttack &= IsStandardType;
        CountErase();
        PlayPopEffects();
        AssignedSpace?.SetPieceToFollowUpCombo(false);
        // During the rush no bomb is left behind, so Leave empties the panel.
        if (stage.Rush.IsRushTime) IsBombReserve = false;
        // Such a block only breaks: it stays, and becomes something else.
        if (IsSkillPiece && PieceType.HasTransfrom) StartShow();
        else Leave();
        ClearPieceData();
        IsSkillPiece = ErasedByEnemy = IgnoreEraseEffect = false;
        ShowPulse(false, 0, false, false);
        ShowHint(false);
    }

    private void CountErase()
    {
        // Stays 0 for a follow-up combo or an erase by the enemy. These add nothing to the skill
        // gauges here, but are still reported below.
        var count = 0;
        if (!IsInFollowUpCombo && !ErasedByEnemy)
        {
            stage.Gauges.AddAllSkillGauge(CharaInfo, 1);
            // Counts the spaces covered: a piece of size 2 gives 4.
            count = (int)(CurrentSize * CurrentSize);
        }
        stage.Fever.CountFollowUpGauge(count, RegisteredChara, PopPosition(), CurrentSize, ShowAttack, PlaySound);
        stage.Score.AddPopCount(1, RegisteredChara, RegisteredPieceType);
        stage.Score.AddSizePopCount((int)CurrentSize);
        ShowAttack = false;
        stage.News.ConditionCheckPieceErase(this, PieceTypeData);
        stage.News.ConditionCheckPieceSingleErase(this, RegisteredPieceType);
    }

    private Vector3 PopPosition()
    {
        // The middle of a large piece lies right of and below its node: at size 2, by one
        // BasePieceSize each way. At size 1 the node's own position is used.
        var half = CurrentSize > 1 ? CurrentSize * BasePieceSize * 0.5f : 0;
        return Node.Position + new Vector3(half, -half, 0);
    }

    // Only the piece that the others fold to points at its own space.
    private void PlayPopEffects()
    {
        if (IgnoreEraseEffect) return;
        if (PieceType.HasPieceEraseEffect) PieceType.PlayPieceEraseEffect();
        if (IsInFollowUpCombo || AssignedSpace is null || TargetFoldPos != AssignedSpace) return;
        if (SkillEraseEffectTemplate is not null) PlaySkillEraseEffect();
        else if (IsStandardType) PlayEraseEffect();
        else PlayRemoveEffect();
    }

    private void Leave()
    {
        if (IsBombReserve)
        {
            // Read before the reset, so that the bomb goes to the character who owned the popped
            // piece.
            var owner = CharaInfo;
            ResetForReuse();
            SetPanel(owner, PieceType.StandardBomb, true);
            IsBombReserve = false;
            StartShow();
            return;
        }
        BombNullifier = false;
        SetPanel(null, null, true);
        StartHide();
    }
}
