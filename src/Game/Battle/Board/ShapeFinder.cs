using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Finds the spaces that a shape covers, and shapes such as squares among given spaces.</summary>
public sealed class ShapeFinder(PuzzleStage stage)
{
    private readonly List<HexSpace> fitsComboCheckList = [];

    /// <summary>Sorts spaces row by row from the top, each row from the left.</summary>
    public void OrderList(List<HexSpace> spaces) => SortSpaces(spaces, stage.Board.gridWidth);

    /// <summary>Sorts spaces row by row from the bottom, each row from the left.</summary>
    public void OrderListInverse(List<HexSpace> spaces) => SortSpaces(spaces, -stage.Board.gridWidth);

    /// <summary>
    /// Returns whether the spaces contain the shape, turned by 180 degrees: the search takes each step of the shape in the opposite direction.
    /// </summary>
    /// <param name="swapXY">If set, the columns and rows of the shape change places first.</param>
    /// <param name="fixShape">If set and the shape fits, only its spaces stay in the list.</param>
    public bool FitsComboShape(Shape? shape, List<HexSpace> spaces, bool swapXY, bool fixShape)
    {
        if (shape is null || spaces.Count < shape.List.Length) return false;
        for (var i = 0; i < spaces.Count; i++)
        {
            if (!TryFollowShape(shape.List, spaces, spaces[i], swapXY)) continue;
            if (fixShape)
            {
                spaces.Clear();
                spaces.AddRange(fitsComboCheckList);
            }
            return true;
        }
        return false;
    }

    /// <summary>Finds the largest square that lies within the spaces, and leaves only its spaces in the list.</summary>
    /// <param name="side">The length of the square's sides, or 0 for any length.</param>
    public bool CheckSquareShape(List<HexSpace> spaces, out ComboShapes? shape, int side)
    {
        foreach (var entry in stage.Board.SquareShapeList)
        {
            if (entry.List.Length > spaces.Count || !entry.IsSquare || (side > 0 && entry.SideLength != side)) continue;
            if (!FitsComboShape(entry.Shape, spaces, false, true)) continue;
            OrderList(spaces);
            shape = entry;
            return true;
        }
        shape = null;
        return false;
    }

    /// <summary>Returns the spaces that a shape covers when its origin lies on the start space. Parts beyond the board's edge are left out.</summary>
    /// <param name="assignOrder">If set, each piece stores the wave in which a skill or bomb with this shape reaches it.</param>
    /// <param name="fillVoids">If set, spaces without a piece get one of the given character and type, or an empty one if neither is given.</param>
    public List<HexSpace> GetBestShapeList(
        HexSpace? start, Shape? shape, bool assignOrder, bool fillVoids, PuzzleChara? voidChara = null, PieceTypeData? voidPiece = null)
    {
        var found = new List<HexSpace>();
        if (start is null || shape is null) return found;
        for (var i = 0; i < shape.List.Length; i++)
        {
            var at = start.Position + new Vector2(shape.List[i].x, shape.List[i].y);
            if (stage.Board.GetSpaceAt(at, true) is not { } space || found.Contains(space)) continue;
            if (fillVoids && space.AssignedPiece is null) stage.Spawner.FillSpace(space, voidChara, voidPiece);
            space.AssignedPiece?.SetShapeOrder(assignOrder ? shape.OrderNo.ElementAtOrDefault(i) : 0);
            found.Add(space);
        }
        return found;
    }

    private bool TryFollowShape(ShapeOffset[] offsets, List<HexSpace> spaces, HexSpace start, bool swapXY)
    {
        fitsComboCheckList.Clear();
        fitsComboCheckList.Add(start);
        for (var i = 0; i < offsets.Length - 1; i++)
        {
            var (x, y) = (offsets[i].x - offsets[i + 1].x, offsets[i].y - offsets[i + 1].y);
            var last = fitsComboCheckList[^1];
            var next = FindSpaceAt(spaces, last.X + (swapXY ? y : x), last.Y + (swapXY ? x : y));
            // The next space of the shape isn't among the given ones, or was reached before.
            if (next is null || fitsComboCheckList.Contains(next)) return false;
            fitsComboCheckList.Add(next);
        }
        return true;
    }

    private static HexSpace? FindSpaceAt(List<HexSpace> spaces, int x, int y)
    {
        foreach (var space in spaces)
            if (space.X == x && space.Y == y) return space;
        return null;
    }

    // Sorts by insertion, as the lists are short. No two spaces have the same key.
    private static void SortSpaces(List<HexSpace> spaces, int rowKey)
    {
        for (var i = 1; i < spaces.Count; i++)
        {
            var space = spaces[i];
            var j = i;
            for (; j > 0 && spaces[j - 1].X + spaces[j - 1].Y * rowKey > space.X + space.Y * rowKey; j--) spaces[j] = spaces[j - 1];
            spaces[j] = space;
        }
    }
}
