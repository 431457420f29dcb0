using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Lets a piece pop. The piece pulses first, and may fold onto a neighbour.</summary>
public sealed class PiecePopping(PuzzleStage stage, PieceBase piece)
{
    private float pulseHideDelay, foldTimer;

    public bool IsPulsing { get; private set; }

    /// <summary>Whether a delay is running after which the piece would fold or pop.</summary>
    public bool IsPulseWaiting => pulseHideDelay > 0;

    public bool IsFolding => foldTimer > 0;

    public float FoldTime { get; private set; }

    public HexSpace? StartingFoldPos { get; private set; }

    public HexSpace? TargetFoldPos { get; private set; }

    /// <summary>Whether the piece sends a shot to the leader's totem when it pops. Only plain pieces do.</summary>
    public bool ShowAttack { get; private set; }

    /// <summary>Whether the shot to the leader's totem makes a sound when it arrives.</summary>
    public bool PlaySound { get; private set; }

    /// <summary>The piece's character, stored before the piece pops.</summary>
    public PuzzleChara? RegisteredChara { get; private set; }

    public PieceTypeData? RegisteredPieceType { get; private set; }

    /// <summary>Whether the piece is erased by a skill, or by the ability of a special piece such as a bomb.</summary>
    public bool IsSkillPiece { get; private set; }

    /// <summary>Whether the piece counts as erased by the enemy, so that its pop fills no gauge.</summary>
    public bool ErasedByEnemy { get; private set; }

    public bool IgnoreEraseEffect { get; private set; }

    /// <summary>An effect of a skill or a bomb. It plays once, usually when the piece is erased or changed.</summary>
    public Template? SkillEraseEffectTemplate { get; private set; }

    public void SetSkillPiece(bool set) => IsSkillPiece = set;

    public void SetErasedByEnemy(bool set) => ErasedByEnemy = set;

    public void SetIgnoreEraseEffect(bool set) => IgnoreEraseEffect = set;

    public void SetSkillEraseTemplate(Template? template) => SkillEraseEffectTemplate = template;

    public void SetFoldToPos(HexSpace? space) => TargetFoldPos = space;

    public void SetFoldTime(float seconds) => FoldTime = seconds;

    /// <summary>Stores the character and type of the piece, because these may change before it pops. Values already stored are kept.</summary>
    public void RegisterPieceData()
    {
        RegisteredChara ??= piece.CharaInfo;
        RegisteredPieceType ??= piece.PieceTypeData;
    }

    public void ClearPieceData() => (RegisteredChara, RegisteredPieceType) = (null, null);

    public void Reset()
    {
        SkillEraseEffectTemplate = null;
        foldTimer = 0;
        IsSkillPiece = ErasedByEnemy = IgnoreEraseEffect = false;
    }

    /// <summary>
    /// Starts or ends the pulse, which lights the piece up. If <paramref name="hideDelay"/> is above 0, the piece folds or pops after that many
    /// seconds. A delay that is already running isn't changed.
    /// </summary>
    public void ShowPulse(bool set, float hideDelay, bool showAttack, bool playSound)
    {
        IsPulsing = set;
        piece.View.ShowPulse(set);
        if (set) piece.View.ShowHint(false);
        if (hideDelay <= 0 || IsPulseWaiting) return;
        (ShowAttack, PlaySound, pulseHideDelay) = (showAttack, playSound, hideDelay);
    }

    public void ShowPulsePrepare(float startDelay, bool set, float hideDelay, bool showAttack, bool playSound) =>
        piece.StartRoutine(PulsePrepareRoutine(startDelay, set, hideDelay, showAttack, playSound));

    public void OverridePulseTime(float seconds)
    {
        pulseHideDelay = seconds;
        if (seconds <= 0) IsPulsing = false;
    }

    /// <summary>Ends the pulse. If the piece was to pop or to fold onto a neighbour afterwards, it no longer does.</summary>
    public void CancelPulseAndPopping()
    {
        pulseHideDelay = 0;
        ShowPulse(false, 0, false, false);
        piece.View.ShowHint(false);
    }

    /// <summary>Cancels a pop that hasn't begun yet: the piece stays on the board.</summary>
    public void Cancel()
    {
        ShowPulse(false, 0, false, false);
        OverridePulseTime(0);
        piece.StartShow();
        ClearPieceData();
        IsSkillPiece = IgnoreEraseEffect = false;
    }

    public void PlaySkillEraseEffect()
    {
        piece.View.PlaySkillEraseEffect(SkillEraseEffectTemplate);
        SkillEraseEffectTemplate = null;
    }

    public void Tick(float seconds)
    {
        TickFold(seconds);
        if (pulseHideDelay <= 0) return;
        pulseHideDelay -= seconds;
        if (pulseHideDelay <= 0) Pop();
    }

    private IEnumerator<Wait?> PulsePrepareRoutine(float startDelay, bool set, float hideDelay, bool showAttack, bool playSound)
    {
        IsPulsing = set;
        yield return Wait.Seconds(startDelay);
        ShowPulse(set, hideDelay, showAttack, playSound);
        piece.View.SetDisabled(false);
    }

    private void TickFold(float seconds)
    {
        if (foldTimer <= 0) return;
        foldTimer -= seconds;
        if (foldTimer > 0) return;
        TargetFoldPos = null;
        foldTimer = 0;
        Pop();
    }

    private void Pop()
    {
        if (IsSkillPiece)
        {
            RegisterPieceData();
            if (piece.PieceType.MatchAbility.ProcOnSkillEffect()) return;
        }
        if (!piece.IsInFollowUpCombo && TargetFoldPos is { } target && target != piece.AssignedSpace) StartFold(target);
        else CompletePop();
    }

    private void StartFold(HexSpace target)
    {
        StartingFoldPos = piece.AssignedSpace;
        var way = piece.AssignedSpace is { } own ? target.Position - own.Position : Vector2.Zero;
        piece.View.PlayFold(way, FoldTime);
        foldTimer = Math.Max(FoldTime, 0.01f);
    }

    private void CompletePop()
    {
        ShowAttack &= piece.IsStandardType;
        CreditPop();
        PlayPopEffects();
        piece.AssignedSpace?.SetPieceToFollowUpCombo(false);
        if (stage.Rush.IsRushTime) piece.SetBombReserve(false);
        // A solid block that a skill or a bomb would pop isn't erased: it stays, and turns into a bomb.
        if (IsSkillPiece && piece.PieceType.HasTransfrom) piece.StartShow();
        else piece.FinishPop();
        ClearPieceData();
        IsSkillPiece = ErasedByEnemy = IgnoreEraseEffect = false;
        ShowPulse(false, 0, false, false);
        piece.View.ShowHint(false);
    }

    private void CreditPop()
    {
        var (count, size) = (0, piece.PictureLayout.CurrentSize);
        if (!piece.IsInFollowUpCombo && !ErasedByEnemy)
        {
            stage.Gauges.AddAllSkillGauge(piece.CharaInfo, 1);
            count = (int)(size * size);
        }
        stage.Fever.CountFollowUpGauge(count, RegisteredChara, PopPosition(size), size, ShowAttack, PlaySound);
        stage.Damage.AddPopCount(1, RegisteredChara, RegisteredPieceType);
        stage.Damage.AddSizePopCount((int)size);
        ShowAttack = false;
        stage.Events.ConditionCheckPieceErase(piece, piece.PieceTypeData);
        stage.Events.ConditionCheckPieceSingleErase(piece, RegisteredPieceType);
    }

    private Vector3 PopPosition(float size)
    {
        var half = size > 1 ? size * piece.PictureLayout.BasePieceSize * 0.5f : 0;
        return piece.Node.WorldPosition + new Vector3(half, -half, 0);
    }

    // Plays the effects and sounds of the pop. A piece that folds onto a neighbour, or pops in a fever's combo, plays only the effect of its own
    // type.
    private void PlayPopEffects()
    {
        if (IgnoreEraseEffect) return;
        if (piece.View.HasPieceEraseEffect) piece.View.PlayPieceEraseEffect();
        if (piece.IsInFollowUpCombo || piece.AssignedSpace is null || TargetFoldPos != piece.AssignedSpace) return;
        if (SkillEraseEffectTemplate is not null) PlaySkillEraseEffect();
        else if (piece.IsStandardType) piece.View.PlayEraseEffect();
        else piece.View.PlayRemoveEffect();
        if (!IsSkillPiece) GroupSounds.PlayPop(stage, stage.Combos.GetAssignedCombo(piece.AssignedSpace)?.BlockList.Count ?? 0);
    }
}
