/*
 * Turns a finger's position into a piece or space and starts a drag. CheckPieceTouch rules out
 * blocked input, then RefreshTouchStart finds the nearest selectable piece, asks CanMoveSpace
 * about it and records it in TouchPiece and TouchState. FindTouchSpace and CanMoveToSpace answer
 * the matching questions about a place to drop it.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Battle.Board;

/// <summary>What lies under the finger, and whether it may be taken.</summary>
public sealed partial class PuzzleStage
{
    private const float TouchReach = 65;

    /// <summary>
    /// Work list, refilled at each search, so its content means nothing between touches.
    /// </summary>
    private readonly List<PieceBase> touchBaseList = [];

    public ETouchState TouchState { get; private set; }

    /// <summary>The piece that was picked up last.</summary>
    public PieceBase? TouchPiece { get; private set; }

    public bool IsDraggingSpace => TouchState == ETouchState.Drag;

    public bool CheckPieceTouch(int finger)
    {
        if (InputManager.IsInputNone(finger, true) || Tutorial is { BlockControl: true } || BlocksControls) return false;
        return RefreshTouchStart(finger, null);
    }

    /// <summary>Picks a piece up: the given one, or the one under the finger.</summary>
    public bool RefreshTouchStart(int finger, PieceBase? start)
    {
        if (start is null)
        {
            GetPieceList(touchBaseList);
            start = FindTouchPiece(touchBaseList, finger);
        }
        if (start is null) return false;
        // A piece that can't be dragged may still react to a tap, but only when the finger is
        // lifted. The result is false either way, as no drag begins.
        if (!CanMoveSpace(start.AssignedSpace, true))
        {
            if (InputManager.IsInputEnded(finger, true)) ProcTapEffect(start);
            CheckTouchPiecePoolData(start, false);
            return false;
        }
        // The space can't be null here, because CanMoveSpace refuses a piece without one.
        start.SetStartingSpace(start.AssignedSpace!);
        TouchPiece = start;
        start.SetTouchingPiece(true);
        (swapPiece, swapSpace) = (null, null);
        TouchState = ETouchState.Drag;
        CheckTouchPiecePoolData(start, true);
        return true;
    }

    public PieceBase? FindTouchPiece(List<PieceBase> pieces, int finger)
    {
        var point = GetTouchPoint(finger);
        // The area is tested with the adjusted point, not with the finger's real position.
        if (!TouchRect.Contains(new Vector2(point.X, point.Y))) return null;
        PieceBase? nearest = null;
        var reach = TouchReach;
        foreach (var piece in pieces)
        {
            if (!piece.CanSelect || piece.AssignedSpace is null) continue;
            var distance = piece.TouchDistance(point);
            // The reach shrinks to the best distance so far. Distances of 50, 40 and 60 give the
            // second piece; at equal distances the later one wins, and beyond 65 none does.
            if (distance <= reach) (nearest, reach) = (piece, distance);
        }
        return nearest;
    }

    /// <summary>
    /// Unlike FindTouchPiece it doesn't test TouchRect, and it finds empty spaces too.
    /// </summary>
    public HexSpace? FindTouchSpace(int finger)
    {
        var point = GetTouchPoint(finger);
        HexSpace? nearest = null;
        var reach = TouchReach;
        foreach (var space in HexList)
        {
            var distance = space.TouchDistance(point);
            if (distance <= reach) (nearest, reach) = (space, distance);
        }
        return nearest;
    }

    /// <summary>Whether the piece of a space may be moved, by hand or otherwise.</summary>
    public bool CanMoveSpace(HexSpace? space, bool isDrag)
    {
        // Without a piece nothing hinders the move, so an empty space gives true and only a
        // missing space gives false.
        if (space?.AssignedPiece is not { } piece) return space is not null;
        return !piece.CantMoveSpace && !piece.IsInFollowUpCombo && !piece.IsPlayingPieceEffect
            && (!isDrag || piece.PieceType.CanDrag) && !IsInComboList(space);
    }

    /// <summary>Whether a dragged piece may take the place of this one.</summary>
    public bool CanMoveToSpace(HexSpace? space)
    {
        // While a lesson names a fixed space, each other space is refused, even an empty one.
        if (space is null || (Tutorial?.FixedSwapSpace is { } only && only != space)) return false;
        // An empty space and one with a void piece are both free to take.
        if (space.AssignedPiece is not { IsVoid: false } piece) return true;
        return piece.PieceType.CanOverride && !IsInComboList(space);
    }

    private Vector3 GetTouchPoint(int finger)
    {
        var at = InputManager.GetGamePosition(InputManager.GetPosition(finger));
        return new Vector3(at.X, at.Y - TouchAdjust, 0);
    }
}
