/*
 * Moves the touched piece with the finger and settles it on release. TickDrag updates the position
 * and the possible target in swapSpace, then EndDrag drops the piece there or lets it spring back,
 * and CancelDrag clears the shared drag state. A drop into another column replaces the target's
 * piece, while a drop within the column goes through DragUp or DragDown. KeepInHand covers the
 * time when the board can't take a drop and remembers a release in isLetGo for the next TickDrag.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The piece in the hand: it follows the finger, and where it is let go it takes the place of what was there.</summary>
public sealed partial class PuzzleStage
{
    private const float MinDragDistance = 40, TapDistance = 60, TapDuration = 0.2f;
    private const int FramePriority = 3;

    private static readonly Vector3 HoldOffset = new(20, -25, 0);

    private PieceBase? swapPiece;
    private HexSpace? swapSpace;
    private float dragDuration;
    private bool isLetGo;

    public APSCounter AllAPS { get; } = new();

    public APSCounter NormalAPS { get; } = new();

    public APSCounter TotemAPS { get; } = new();

    public void TickDrag()
    {
        dragDuration += Engine.GameDeltaTime;
        // Blocked controls end the drag through EndDrag, so a target already chosen still gets the
        // piece. A piece without a space is only let go.
        if (TouchPiece?.AssignedSpace is null || BlocksControls || Tutorial is { BlockControl: true })
        {
            EndDrag();
            return;
        }
        var isReleased = isLetGo || InputManager.IsInputNone(0, true) || IsGameTimeOver;
        // The position is updated even in the frame of release, so the drop uses the latest
        // target. After an earlier release the finger no longer counts; the remembered target is
        // only checked again, because the board may have changed meanwhile.
        if (!isLetGo) UpdateDragLocation();
        else if (!CanMoveToSpace(swapSpace)) swapSpace = null;
        if (isReleased) EndDrag();
    }

    public void UpdateDragLocation()
    {
        if (TouchPiece is not { AssignedSpace: { } own } piece) return;
        var at = InputManager.GetGamePosition(InputManager.GetPosition(0));
        piece.SetPosition(new Vector3(at.X, at.Y, piece.Node.Position.Z) + HoldOffset);
        // Marks the piece as arrived so that its space doesn't pull it back while it is held;
        // CancelDrag clears the mark.
        own.HasPieceReached = true;
        swapSpace = GetSwapSpace();
        FrameTarget(swapSpace?.AssignedPiece);
    }

    /// <summary>
    /// Gives null until the piece is 40 away from its own space. An empty space is accepted as it
    /// is; an occupied one must hold another piece that isn't blank and must pass CanMoveToSpace.
    /// </summary>
    public HexSpace? GetSwapSpace()
    {
        if (TouchPiece is not { AssignedSpace: { } own } piece || own.TouchDistance(piece.Node.Position) < MinDragDistance) return null;
        if (FindTouchSpace(0) is not { } space) return null;
        if (space.AssignedPiece is not { } target) return space;
        return target != piece && !target.IsBlankType && CanMoveToSpace(space) ? space : null;
    }

    public void EndDrag()
    {
        TouchPiece?.SetTouchingPiece(false);
        if (TouchPiece is { AssignedSpace: { } origin } piece && IsDraggingSpace)
        {
            // Taps count as well as drops. The counting comes before the drop, so the fever state
            // at the moment of release decides which counter rises.
            AllAPS.CountUp();
            (IsFollowUpTime ? TotemAPS : NormalAPS).CountUp();
            if (swapSpace is { } target) DropPiece(piece, origin, target);
            else ReleasePiece(piece, origin);
        }
        // Must come last: the steps above still read swapSpace and dragDuration, which this
        // clears.
        CancelDrag();
    }

    /// <summary>Lets go; every piece glides back to its space.</summary>
    public void CancelDrag()
    {
        TouchPiece?.SetTouchingPiece(false);
        foreach (var space in HexList) space.HasPieceReached = false;
        TouchState = ETouchState.Wait;
        FrameTarget(null);
        swapSpace = null;
        dragDuration = 0;
        isLetGo = false;
    }

    // The board takes no drop for now. Until then the piece stays in the hand, though its column settles; once let go it waits
    // where it is, and doesn't follow the next touch.
    private void KeepInHand()
    {
        if (!IsDraggingSpace || TouchPiece?.AssignedSpace is not { } own) return;
        if (isLetGo) own.HasPieceReached = true;
        else UpdateDragLocation();
        isLetGo |= InputManager.IsInputNone(0, true);
    }

    /// <summary>
    /// At most one piece is framed, the one in swapPiece. A target still gliding to its space gets
    /// no frame yet; the call repeats while dragging, so the frame appears once it arrives.
    /// </summary>
    private void FrameTarget(PieceBase? target)
    {
        if (target != swapPiece) swapPiece?.ShowFrame(false);
        swapPiece = target;
        if (target is not { IsFrameVisible: false, AssignedSpace.HasPieceReached: true }) return;
        target.ShowFrame(true);
        target.SetCanvasPriority(target.BaseCanvasPriority + FramePriority);
    }

    private void DropPiece(PieceBase piece, HexSpace origin, HexSpace target)
    {
        // The frame goes first, because the framed piece may be hidden and reused by the drop.
        FrameTarget(null);
        if (target.X == origin.X) DragOnSameLane(piece, origin, target);
        else if (!TakesDroppedPiece(target, piece)) Replace(piece, origin, target);
        TouchState = ETouchState.Wait;
        RegisterCombos(false);
        HideHint(true);
    }

    private void ReleasePiece(PieceBase piece, HexSpace origin)
    {
        var distance = origin.TouchDistance(piece.Node.Position);
        // Either condition is enough for a tap: a pull of 100 within 0.1 seconds counts, while the
        // same pull over 0.5 seconds doesn't.
        if (distance < TapDistance || dragDuration < TapDuration) ProcTapEffect(piece);
        // The farther it was pulled, the faster it springs back.
        origin.SetMoveSpeed(distance / 15 * HexSpace.MoveSpeedAcceleration * Engine.GameDeltaTime);
    }

    private static bool TakesDroppedPiece(HexSpace target, PieceBase piece) =>
        target.AssignedPiece is { CheckEndDragOverride: true } taker && taker.ProcOnOverridePieceEffect(piece);

    /// <summary>
    /// The two pieces don't trade places. The target's old piece is hidden and the origin stays
    /// empty.
    /// </summary>
    private void Replace(PieceBase piece, HexSpace origin, HexSpace target)
    {
        target.AssignedPiece?.SetPanel(null, null, true);
        Displace(target.AssignedPiece);
        origin.SetPiece(null);
        target.SetPiece(null);
        target.SetPiece(piece);
    }

    private void DragOnSameLane(PieceBase piece, HexSpace origin, HexSpace target)
    {
        origin.SetPiece(null);
        if (target.Y < origin.Y) DragUp(piece, origin, target);
        else DragDown(piece, target);
    }

    /// <summary>
    /// A smaller Y is higher in the column. The piece set free is the dropped one if the target
    /// took it in, otherwise the one it replaces. It goes to reuseList, and a new piece enters at
    /// the origin. With nothing to reuse, the origin stays empty.
    /// </summary>
    private void DragUp(PieceBase piece, HexSpace origin, HexSpace target)
    {
        var freed = TakesDroppedPiece(target, piece) ? piece : target.AssignedPiece;
        if (freed != piece) target.SetPiece(piece);
        Displace(freed);
        if (freed is not null) reuseList.Add(freed);
        if (reuseList.Count == 0) return;
        SpawnPiece(origin, IsTutorial ? GetSpawnChara() : TakeSpawn());
        origin.SetMoveSpeed(HexSpace.MaxMoveSpeed * 0.5f);
    }

    private void DragDown(PieceBase piece, HexSpace target)
    {
        // Pieces that pop stay where they are until their combo is done.
        if (!IsNormalComboInRow(target.X))
        {
            // The lane is gathered from the bottom row upwards, then cut to the target and what
            // lies below it, and stacked anew before the drop. What the target holds is therefore
            // read only afterwards.
            FillLane(stackLane, GetSpaceAt(new Vector2(target.X, gridHeight - 1), true)!, Upwards);
            stackLane.RemoveAll(s => s.Y < target.Y);
            StackRow(stackLane);
        }
        if (TakesDroppedPiece(target, piece)) return;
        Displace(target.AssignedPiece);
        target.SetPiece(piece);
    }

    // It may be one that has just popped: its combo must not hold on to what will soon lie elsewhere.
    private void Displace(PieceBase? piece)
    {
        if (piece is null) return;
        piece.StartHide();
        foreach (var combo in comboList) combo.ForgetPiece(piece);
    }
}
