using System.Numerics;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>One tile of the board. It never moves by itself: its space pulls it.</summary>
public sealed class PieceBase : EngineBehaviour
{
    /// <summary>The look. Without one (no window) the piece does all the same in the same time.</summary>
    public Template? PieceTemplate;
    public float TotalFoldTime = 0.8f, MinFoldTime = 0.08f, OverKillFoldTimeMult = 0.5f, FoldEffectDelayOffset = 0.05f;
    public float FollowUpPopTime = 0.03f, FollowUpPopDelay = 0.1f;
    public int BaseCanvasPriority = 10;

    public PieceType PieceType { get; private set; } = null!;

    public PuzzleChara? CharaInfo => PieceType.Chara;

    public PieceTypeData? PieceTypeData => PieceType.PieceData;

    public HexSpace? AssignedSpace { get; private set; }

    public float CurrentSize { get; private set; } = 1;

    public int ShapeOrder { get; private set; }

    public int DistanceToTarget => 0;

    public bool IsVoid => false;

    public bool IsBlankType => false;

    public bool IsBoxType => false;

    public bool IsStandardType => true;

    public bool CantMatch => false;

    public bool CantMoveSpace => false;

    public bool IsPlayingPieceEffect => false;

    public bool CanSelect => true;

    public bool IsVisible => true;

    public bool IsPulsing => false;

    public bool IsPulseWaiting => false;

    public bool IsFolding => false;

    public bool IsFrameVisible => false;

    public bool IsInFollowUpCombo => false;

    public bool IsBombReserve => false;

    public bool BombNullifier => false;

    public bool BombCanceled => false;

    public bool CheckEndDragOverride => false;

    public Template? PieceTotemEffectTemplate => null;

    public Template? SkillEraseEffectTemplate => null;

    public bool CanMatchWith(PieceBase piece) => false;

    public void SetPanel(PuzzleChara? chara, PieceTypeData? type, bool resetSize) { }

    /// <summary>Only for the space that takes or loses the piece.</summary>
    public void SetAssignedSpace(HexSpace? space) => AssignedSpace = space;

    public void SetStartingSpace(HexSpace space) { }

    public void SetPosition(Vector3 position) => Node.Position = position;

    public float TouchDistance(Vector3 position) => 0;

    public void StartShow() { }

    public void StartHide() { }

    public void ResetForReuse() { }

    public void SetSize(float size) => CurrentSize = size;

    public void SetCanvasPriority(int prio) { }

    public void SetDistanceValue(int val) { }

    public void SetTouchingPiece(bool set) { }

    public void ShowFrame(bool set) { }

    public void SetToFollowUpCombo(bool set) { }

    public void SetDisabled(bool set) { }

    public void ShowHint(bool set) { }

    public void ShowPulse(bool set, float hideDelay, bool showAttack, bool playSound) { }

    public void OverridePulseTime(float seconds) { }

    public void SetFoldToPos(HexSpace? space) { }

    public void SetFoldTime(float seconds) { }

    public void RegisterPieceData() { }

    public void SetSkillPiece(bool set) { }

    public void SetToBombNullifier(bool set) { }

    public void SetErasedByEnemy(bool set) { }

    public void SetBombReserve(bool set) { }

    public void SetBombCancel(bool set) { }

    public void SetSkillEraseTemplate(Template? template) { }

    public void SetShapeOrder(int order) => ShapeOrder = order;

    public void ResetSkillCounted() { }

    public void PlaySkillEraseEffect() { }

    public void PlayChangeEffect(float speed) { }

    public void SetTotemEffect(Template? template) { }

    public void TickConstantEff() { }

    public void ProcMatchEff(ComboData combo) { }

    public void ProcPreMatchEff(ComboData combo, int index) { }

    public void ProcTapEff() { }

    public bool ProcOnOverridePieceEffect(PieceBase dropped) => false;
}
