/*
 * Turns a finished swipe of at least MinFlick into the touched piece's whole lane, wrapped round
 * the board's edge, and the direction it was flicked in.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Battle.Board;

public sealed partial class PuzzleStage
{
    private const float MinFlick = 80;

    /// <summary>The lane that was flicked, if the finger has just swiped over one of the pieces.</summary>
    public FlickData? FindFlickList(List<PieceBase> pieces, EDragDir limit)
    {
        if (GestureManager.IsSwiping || GestureManager.GetSwipeRange() < MinFlick) return null;
        var way = Vector3.Normalize(GestureManager.SwipeVector);
        if (limit == EDragDir.Vertical) way.X = 0;
        if (limit == EDragDir.Horizontal) way.Y = 0;
        if (FindTouchPiece(pieces, 0)?.AssignedSpace is not { } space) return null;
        // The swipe points against the finger.
        var (direction, step) = Math.Abs(way.X) > Math.Abs(way.Y)
            ? way.X > 0 ? (EDirection.Left, new Vector2(1, 0)) : (EDirection.Right, new Vector2(-1, 0))
            : way.Y > 0 ? (EDirection.Down, new Vector2(0, 1)) : (EDirection.Up, new Vector2(0, -1));
        // The lane starts at the touched space and goes on past the edge: from column 3 of 6 with
        // step (1, 0) that is 3, 4, 5, 0, 1, 2. Empty spaces are left out.
        var lane = new List<PieceBase>();
        HexToPieceList(lane, GetRowList(space, step));
        return new FlickData(lane, direction);
    }
}
