using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The player's finger on the board: drags a piece onto another space, or taps a piece such as a bomb.</summary>
public sealed class BoardInput(PuzzleStage stage)
{
    private const float TouchReach = 65;

    /// <summary>
    /// How far from a space a touch still counts for the group that lies there. It reaches the point between four spaces, so that the middle of a
    /// large piece counts, too.
    /// </summary>
    private const float GroupTouchReach = 72;

    private const float MinFlickDistance = 80;

    /// <summary>
    /// A piece can be dropped on another space once it was dragged as far as <c>MinDropDistance</c>. A drag that drops no piece can still be a tap if
    /// it ends within <c>TapDistance</c> of its start or is shorter than <c>TapDuration</c>. Both distances are for a board of full size.
    /// </summary>
    private const float MinDropDistance = 40, TapDistance = 60;
    private const float TapDuration = 0.2f;
    private const int SwapCanvasPriorityOffset = 3;

    /// <summary>How fast a piece starts to spring back, per unit of distance: the farther the player has pulled it, the faster.</summary>
    private const float SpringBackRate = HexSpace.MoveSpeedAcceleration / 900;

    private static readonly Vector3 HoldOffset = new(20, -25, 0);

    private readonly List<PieceBase> touchBaseList = [];

    private PieceBase? swapPiece;
    private HexSpace? swapSpace;

    /// <summary>Where the finger picked up the piece. Drags are measured from here, as players rarely touch a piece at its middle.</summary>
    private Vector2 dragStartPosition;
    private float draggedDistance;

    private float dragDuration;
    private bool isCarried, wasReleasedWhileBlocked, acceptsTap;

    public ETouchState TouchState { get; private set; }

    /// <summary>The piece that the player holds, or held last. Becomes null when, for example, the player uses a skill.</summary>
    public PieceBase? TouchPiece { get; private set; }

    public bool IsDraggingSpace => TouchState == ETouchState.Drag;

    public bool Holds(PieceBase? piece) => IsDraggingSpace && piece == TouchPiece;

    /// <summary>
    /// Whether the player has lifted the finger. Already true in the frame in which a touch ends, as the next touch may begin one frame later.
    /// </summary>
    private static bool IsFingerUp =>
        InputManager.IsInputNone(0, true) || InputManager.IsInputEnded(0, true) || InputManager.IsInputCanceled(0, true);

    public APSCounter AllAPS { get; } = new();

    public APSCounter NormalAPS { get; } = new();

    public APSCounter TotemAPS { get; } = new();

    public void TickAPS(float seconds)
    {
        AllAPS.TickAPS(seconds);
        (stage.Fever.IsFollowUpTime ? TotemAPS : NormalAPS).TickAPS(seconds);
    }

    public void ClearTouchPiece() => TouchPiece = null;

    public void ClearTouchPieceUnlessHeld()
    {
        if (TouchState == ETouchState.Wait) TouchPiece = null;
    }

    /// <summary>Takes the piece out of the player's hand without dropping it, and clears <c>TouchPiece</c>.</summary>
    public void ClearHeldPiece()
    {
        TouchPiece?.PictureLayout.SetTouchingPiece(false);
        TouchPiece = null;
        TouchState = ETouchState.Wait;
    }

    public bool CheckPieceTouch(int finger)
    {
        if (InputManager.IsInputNone(finger, true) || stage.Tutorial is { BlockControl: true } || stage.BlocksControls) return false;
        if (RefreshTouchStart(finger, null)) return true;
        if (InputManager.IsInputBegan(finger, true)) BounceTouchedGroup(finger);
        return false;
    }

    /// <summary>
    /// Lets the player pick up the given piece, or the one under the finger. Returns whether that worked. A piece that can't be moved may still react
    /// to a tap.
    /// </summary>
    public bool RefreshTouchStart(int finger, PieceBase? start)
    {
        if (start is null)
        {
            stage.Board.GetPieceList(touchBaseList);
            start = FindTouchPiece(touchBaseList, finger);
        }
        if (start is null) return false;
        if (!CanMoveSpace(start.AssignedSpace, true))
        {
            if (InputManager.IsInputEnded(finger, true) && InputManager.AcceptsClicks) ProcTapEffect(start);
            stage.Events.CheckTouchPiecePoolData(start, false);
            return false;
        }
        start.SetStartingSpace(start.AssignedSpace!);
        TouchPiece = start;
        (dragStartPosition, draggedDistance, dragDuration) = (InputManager.GetGamePosition(InputManager.GetPosition(finger)), 0, 0);
        (isCarried, acceptsTap) = (false, InputManager.AcceptsClicks);
        start.PictureLayout.SetTouchingPiece(true);
        stage.Hint.Postpone();
        (swapPiece, swapSpace) = (null, null);
        TouchState = ETouchState.Drag;
        stage.Events.CheckTouchPiecePoolData(start, true);
        return true;
    }

    public PieceBase? FindTouchPiece(List<PieceBase> pieces, int finger)
    {
        var point = GetTouchPoint(finger);
        if (!stage.Board.TouchRect.Contains(new Vector2(point.X, point.Y))) return null;
        PieceBase? nearest = null;
        var reach = TouchReach;
        foreach (var piece in pieces)
        {
            if (!piece.CanSelect || piece.AssignedSpace is null) continue;
            var distance = piece.TouchDistance(point);
            if (distance <= reach) (nearest, reach) = (piece, distance);
        }
        return nearest;
    }

    public HexSpace? FindTouchSpace(int finger, float reach = TouchReach)
    {
        var point = GetTouchPoint(finger);
        HexSpace? nearest = null;
        foreach (var space in stage.Board.HexList)
        {
            var distance = space.TouchDistance(point);
            if (distance <= reach) (nearest, reach) = (space, distance);
        }
        return nearest;
    }

    /// <summary>Returns whether the player (<c>isDrag</c>) or a skill can move the piece on a space. Also true for a space without a piece.</summary>
    public bool CanMoveSpace(HexSpace? space, bool isDrag)
    {
        if (space?.AssignedPiece is not { } piece) return space is not null;
        return !piece.CantMoveSpace && !piece.IsInFollowUpCombo && !piece.IsPlayingPieceEffect
            && (!isDrag || piece.PieceType.CanDrag) && !stage.Combos.IsInComboList(space);
    }

    /// <summary>Returns whether a dragged piece can be dropped onto a space.</summary>
    public bool CanMoveToSpace(HexSpace? space)
    {
        if (space is null || (stage.Tutorial?.FixedSwapSpace is { } only && only != space)) return false;
        if (space.AssignedPiece is not { IsVoid: false } piece) return true;
        return piece.PieceType.CanOverride && !stage.Combos.IsInComboList(space);
    }

    /// <summary>
    /// Returns the row or column that was flicked since the last <see cref="GestureManager.ResetSwipe"/>. Null if the flick isn't over, was too
    /// short, or ended beside the pieces.
    /// </summary>
    public FlickData? FindFlickList(List<PieceBase> pieces, EDragDir limit)
    {
        if (GestureManager.IsSwiping || GestureManager.GetSwipeRange() < MinFlickDistance) return null;
        var way = Vector3.Normalize(GestureManager.SwipeVector);
        if (limit == EDragDir.Vertical) way.X = 0;
        if (limit == EDragDir.Horizontal) way.Y = 0;
        if (FindTouchPiece(pieces, 0)?.AssignedSpace is not { } space) return null;
        // The swipe vector points against the movement of the finger.
        var (direction, step) = Math.Abs(way.X) > Math.Abs(way.Y)
            ? way.X > 0 ? (EDirection.Left, new Vector2(1, 0)) : (EDirection.Right, new Vector2(-1, 0))
            : way.Y > 0 ? (EDirection.Down, new Vector2(0, 1)) : (EDirection.Up, new Vector2(0, -1));
        var lane = new List<PieceBase>();
        stage.Board.HexToPieceList(lane, stage.Board.GetRowList(space, step));
        return new FlickData(lane, direction);
    }

    public void TickDrag()
    {
        dragDuration += Engine.GameDeltaTime;
        if (TouchPiece?.AssignedSpace is null || stage.BlocksControls || stage.Tutorial is { BlockControl: true })
        {
            EndDrag();
            return;
        }
        var isReleased = wasReleasedWhileBlocked || IsFingerUp || stage.Clock.IsGameTimeOver;
        if (!wasReleasedWhileBlocked) UpdateDragLocation();
        else if (!CanMoveToSpace(swapSpace)) swapSpace = null;
        if (!isReleased) return;
        if (swapSpace is null) BounceTouchedGroup(0);
        EndDrag();
    }

    public void UpdateDragLocation()
    {
        if (TouchPiece is not { AssignedSpace: { } own } piece) return;
        var at = InputManager.GetGamePosition(InputManager.GetPosition(0));
        piece.SetPosition(new Vector3(at.X, at.Y, piece.Node.WorldPosition.Z) + HoldOffset);
        draggedDistance = Vector2.Distance(at, dragStartPosition);
        // Once a piece has been dragged this far, it can also be dropped near the start of the drag: another piece may have fallen there.
        isCarried |= draggedDistance >= MinDropDistance * stage.Board.Scale;
        own.HasPieceReached = true;
        swapSpace = GetSwapSpace();
        ShowTargetFrame(swapSpace?.AssignedPiece);
    }

    public HexSpace? GetSwapSpace()
    {
        if (TouchPiece is not { AssignedSpace: not null } piece || !isCarried || FindTouchSpace(0) is not { } space) return null;
        if (space.AssignedPiece is not { } target) return space;
        return target != piece && !target.IsBlankType && CanMoveToSpace(space) ? space : null;
    }

    public void EndDrag()
    {
        TouchPiece?.PictureLayout.SetTouchingPiece(false);
        if (TouchPiece is { AssignedSpace: { } origin } piece && IsDraggingSpace)
        {
            AllAPS.CountUp();
            (stage.Fever.IsFollowUpTime ? TotemAPS : NormalAPS).CountUp();
            if (swapSpace is { } target) DropPiece(piece, origin, target);
            else TapOrReturnPiece(piece, origin);
        }
        CancelDrag();
    }

    /// <summary>Lets go of the piece without dropping it, so that it glides back to its space.</summary>
    public void CancelDrag()
    {
        TouchPiece?.PictureLayout.SetTouchingPiece(false);
        foreach (var space in stage.Board.HexList) space.HasPieceReached = false;
        TouchState = ETouchState.Wait;
        ShowTargetFrame(null);
        swapSpace = null;
        dragDuration = 0;
        wasReleasedWhileBlocked = false;
    }

    // Lets the piece under the finger bounce, with its whole group, if the player can't move it or can't drop another piece on it. A piece that
    // reacts to taps, such as a bomb, doesn't bounce, nor does any piece while a skill has stopped the clock.
    private void BounceTouchedGroup(int finger)
    {
        if (FindTouchSpace(finger, GroupTouchReach) is not { AssignedPiece: { } piece } space || Holds(piece)) return;
        if (CanMoveSpace(space, true) && piece.PieceType.CanOverride) return;
        if (stage.Clock.PauseGameTime || (piece.IsVisible && piece.PieceType.HasTapEffect())) return;
        foreach (var member in stage.Combos.GetAssignedCombo(space)?.PieceList ?? [piece]) member.View.Land(0.5f);
    }

    /// <summary>Starts the tap ability of a piece, if it has one and nothing prevents that. Returns whether it started.</summary>
    public bool ProcTapEffect(PieceBase piece)
    {
        var isFeverEnding = stage.Fever.FollowUpTimer <= 0 && stage.Combos.DoesFollowUpComboExist;
        // A bomb that a popped group left behind isn't popping, even while the group still has to deal its damage.
        var isPopping = stage.Combos.GetAssignedCombo(piece.AssignedSpace) is { IsFollowUpCombo: false, IsSpecialUse: false } combo
            && (!combo.Pop.IsPulsing || piece.Pop.IsPulseWaiting || piece.Pop.IsFolding);
        if (isFeverEnding || isPopping || stage.Skills.IsAnySkillDisableTapPiece
            || !piece.PieceType.HasTapEffect() || piece.IsPlayingPieceEffect)
            return false;
        TouchPiece = null;
        piece.ProcTapEff();
        return true;
    }

    private Vector3 GetTouchPoint(int finger)
    {
        var at = InputManager.GetGamePosition(InputManager.GetPosition(finger));
        return new Vector3(at.X, at.Y - stage.Board.TouchAdjust, 0);
    }

    /// <summary>
    /// Keeps the piece in the player's hand while the board accepts no drops. If the player lets go meanwhile, the piece stays where it is for now,
    /// and doesn't follow the next touch.
    /// </summary>
    public void HoldPieceWhileBlocked()
    {
        if (!IsDraggingSpace || TouchPiece?.AssignedSpace is not { } own) return;
        if (wasReleasedWhileBlocked) own.HasPieceReached = true;
        else UpdateDragLocation();
        wasReleasedWhileBlocked |= IsFingerUp;
    }

    private void ShowTargetFrame(PieceBase? target)
    {
        if (target != swapPiece) swapPiece?.PictureLayout.ShowFrame(false);
        swapPiece = target;
        if (target is not { PictureLayout.IsFrameVisible: false, AssignedSpace.HasPieceReached: true }) return;
        target.PictureLayout.ShowFrame(true);
        target.PictureLayout.SetCanvasPriority(target.BaseCanvasPriority + SwapCanvasPriorityOffset);
    }

    private void DropPiece(PieceBase piece, HexSpace origin, HexSpace target)
    {
        ShowTargetFrame(null);
        if (target.X == origin.X) DragOnSameLane(piece, origin, target);
        else if (!TryAbsorbDroppedPiece(target, piece)) ReplaceTargetPiece(piece, origin, target);
        TouchState = ETouchState.Wait;
        stage.Matcher.RegisterCombos(false);
        stage.Hint.HideHint(true);
    }

    private void TapOrReturnPiece(PieceBase piece, HexSpace origin)
    {
        if (acceptsTap && (draggedDistance < TapDistance * stage.Board.Scale || dragDuration < TapDuration)) ProcTapEffect(piece);
        origin.SetMoveSpeed(origin.TouchDistance(piece.Node.WorldPosition) * SpringBackRate);
    }

    private static bool TryAbsorbDroppedPiece(HexSpace target, PieceBase piece) =>
        target.AssignedPiece is { CheckEndDragOverride: true } taker && taker.ProcOnOverridePieceEffect(piece);

    private void ReplaceTargetPiece(PieceBase piece, HexSpace origin, HexSpace target)
    {
        target.AssignedPiece?.SetPanel(null, null, true);
        HideDisplacedPiece(target.AssignedPiece);
        origin.SetPiece(null);
        target.SetPiece(null);
        target.SetPiece(piece);
    }

    private void DragOnSameLane(PieceBase piece, HexSpace origin, HexSpace target)
    {
        origin.SetPiece(null);
        if (target.Y < origin.Y) MovePieceUpLane(piece, origin, target);
        else MovePieceDownLane(piece, target);
    }

    private void MovePieceUpLane(PieceBase piece, HexSpace origin, HexSpace target)
    {
        var freed = TryAbsorbDroppedPiece(target, piece) ? piece : target.AssignedPiece;
        if (freed != piece) target.SetPiece(piece);
        HideDisplacedPiece(freed);
        if (freed is not null) stage.Spawner.AddReusable(freed);
        if (!stage.Spawner.HasReusable) return;
        stage.Spawner.SpawnPiece(origin, stage.IsTutorial ? stage.SpawnChooser.GetSpawnChara() : stage.SpawnChooser.TakeSpawn());
        origin.SetMoveSpeed(HexSpace.MaxMoveSpeed * 0.5f);
    }

    private void MovePieceDownLane(PieceBase piece, HexSpace target)
    {
        // A column with popping pieces doesn't fall yet.
        if (!stage.Combos.IsNormalComboInRow(target.X)) stage.PieceGravity.SettleSpaceAndBelow(target);
        if (TryAbsorbDroppedPiece(target, piece)) return;
        HideDisplacedPiece(target.AssignedPiece);
        target.SetPiece(piece);
    }

    // Hides a piece that loses its space, to be used again. If it has popped, its combo must no longer refer to it.
    private void HideDisplacedPiece(PieceBase? piece)
    {
        if (piece is null) return;
        piece.StartHide();
        foreach (var combo in stage.Combos.ComboPool) combo.RemovePoppedPiece(piece);
    }
}
