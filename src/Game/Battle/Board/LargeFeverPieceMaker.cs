using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Shows squares of matching pieces within a fever combo as large pieces.</summary>
public sealed class LargeFeverPieceMaker(PuzzleStage stage, ComboData combo)
{
    private const int SearchOrderCount = 4;

    private SquarePartition prevShapeData = new();
    private int maxSize;

    /// <summary>Spaces per side of the largest square that the combo has had. Below 2 if it has had none.</summary>
    public float MaxTotemSize { get; private set; }

    /// <summary>The squares of the combo that are each shown as one large piece.</summary>
    public List<ComboShapes> TotemSquares => prevShapeData.Squares;

    public void Reset()
    {
        MaxTotemSize = maxSize = 0;
        ForgetTotemSquares();
    }

    /// <summary>Clears the cached side length of the last square that was found. Call it whenever the combo gains or loses a space.</summary>
    public void ClearSizeCache() => maxSize = 0;

    /// <summary>Clears the record of the squares that are shown.</summary>
    public void ForgetTotemSquares() => prevShapeData = new SquarePartition();

    /// <summary>
    /// Tries several ways to divide a fever combo into squares. Shows each square of the best way as one piece. Does nothing once the combo pops.
    /// </summary>
    public void MergeVisualPieces()
    {
        if (!combo.IsFollowUpCombo || combo.Pop.PulseTimer <= 0 || combo.IsDone) return;
        var spaces = new List<HexSpace>(combo.BlockList);
        stage.ShapeFinder.OrderList(spaces);
        foreach (var space in spaces)
            if (space.AssignedPiece is { IsInFollowUpCombo: false } piece) piece.SetToFollowUpCombo(true);
        var groups = GroupSpacesByPieceKind(spaces);
        var best = DivideGroupsIntoSquares(groups, 0);
        for (var i = 1; i < SearchOrderCount; i++)
            if (DivideGroupsIntoSquares(groups, i) is var other && other.SquaredAreaSum > best.SquaredAreaSum) best = other;
        var isSame = prevShapeData.SquareCount >= 1
            && prevShapeData.SquareCount == best.SquareCount && prevShapeData.SquaredAreaSum == best.SquaredAreaSum
            && prevShapeData.SpacesBySquare.TrueForAll(DoPiecesMatch);
        if (isSame)
        {
            HideBigSizePieces();
            return;
        }
        prevShapeData = best;
        foreach (var group in groups) ShowSeparatePieces(group);
        foreach (var square in best.SpacesBySquare) ShowAsLargePiece(square);
        stage.Events.ConditionCheckTotemSizeInstant(combo);
    }

    /// <summary>
    /// Shows the squares that were found last as large pieces again. A bomb, for example, resets the size of the pieces that it changes.
    /// </summary>
    public void HideBigSizePieces()
    {
        foreach (var square in prevShapeData.SpacesBySquare) ShowAsLargePiece(square);
    }

    /// <summary>Returns the large piece that is shown in place of the given one and others. Null if there is none.</summary>
    public PieceBase? FindCoveringPiece(PieceBase piece) =>
        prevShapeData.SpacesBySquare.Find(square => square.Exists(space => space.AssignedPiece == piece))?[0].AssignedPiece;

    /// <summary>
    /// Returns the given side if the spaces contain a square of matching pieces with this side, or else 0. But if the last search found a larger
    /// square, and the combo hasn't changed since, returns the side of that square without a new search.
    /// </summary>
    public int GetMaxSizeFromList(List<HexSpace> spaces, int side)
    {
        if (maxSize >= 1 && side < maxSize) return maxSize;
        maxSize = 0;
        stage.ShapeFinder.OrderList(spaces);
        foreach (var group in GroupSpacesByPieceKind(spaces))
        {
            var reversed = new List<HexSpace>(group);
            reversed.Reverse();
            if (stage.ShapeFinder.CheckSquareShape(group, out _, side) || stage.ShapeFinder.CheckSquareShape(reversed, out _, side))
                return maxSize = side;
        }
        return 0;
    }

    public void ClearMergeData()
    {
        prevShapeData.SquareCount = 0;
        MaxTotemSize = 1;
    }

    // Returns whether the pieces of a square still match each other. A bomb, for example, can have changed some of them.
    private static bool DoPiecesMatch(List<HexSpace> square) => GroupSpacesByPieceKind(square) is [var group] && group.Count == square.Count;

    private static List<List<HexSpace>> GroupSpacesByPieceKind(List<HexSpace> spaces)
    {
        var groups = new List<List<HexSpace>>();
        foreach (var space in spaces)
        {
            if (space.AssignedPiece is not { } piece) continue;
            var group = groups.Find(g => g[0].AssignedPiece!.CanMatchWith(piece));
            if (group is null) groups.Add([space]);
            else group.Add(space);
        }
        return groups;
    }

    private SquarePartition DivideGroupsIntoSquares(List<List<HexSpace>> groups, int order)
    {
        var found = new SquarePartition();
        foreach (var group in groups)
        {
            var rest = new List<HexSpace>(group);
            if (order >= 2) stage.ShapeFinder.OrderListInverse(rest);
            if (order % 2 == 1) rest.Reverse();
            for (var square = new List<HexSpace>(rest); stage.ShapeFinder.CheckSquareShape(square, out var shape, 0); square = [.. rest])
            {
                found.AddSquare(shape!, square);
                foreach (var space in square) rest.Remove(space);
            }
        }
        return found;
    }

    private static void ShowSeparatePieces(List<HexSpace> group)
    {
        foreach (var space in group)
        {
            var piece = space.AssignedPiece!;
            piece.PictureLayout.SetSize(1);
            piece.View.SetTotemEffect(piece.View.PieceTotemEffectTemplate);
            if (!piece.IsVisible) piece.StartShow();
        }
    }

    private void ShowAsLargePiece(List<HexSpace> square)
    {
        var size = MathF.Sqrt(square.Count);
        square[0].AssignedPiece!.View.SetTotemEffect(FindMostCommonEffect(square));
        HideCoveredPieces(square);
        square[0].AssignedPiece!.PictureLayout.SetSize(size);
        MaxTotemSize = Math.Max(MaxTotemSize, size);
    }

    private static void HideCoveredPieces(List<HexSpace> square)
    {
        for (var i = 1; i < square.Count; i++)
        {
            square[i].AssignedPiece?.View.SetTotemEffect(null);
            square[i].AssignedPiece?.StartHide();
        }
    }

    private static Template? FindMostCommonEffect(List<HexSpace> square) => square
        .Select(static s => s.AssignedPiece)
        .Where(static p => p?.View.PieceTotemEffectTemplate is not null)
        .GroupBy(static p => p!.View.PieceTotemEffectTemplate)
        .OrderByDescending(static g => g.Count())
        .ThenByDescending(static g => g.First()!.PieceTypeData?.PieceTypeId ?? 0)
        .FirstOrDefault()?.Key;

    /// <summary>One way to divide a combo into squares, with the spaces of each.</summary>
    private sealed class SquarePartition
    {
        public int SquareCount { get; set; }

        public float SquaredAreaSum { get; private set; }

        public List<ComboShapes> Squares { get; } = [];

        public List<List<HexSpace>> SpacesBySquare { get; } = [];

        public void AddSquare(ComboShapes shape, List<HexSpace> spaces)
        {
            SquareCount++;
            SquaredAreaSum += spaces.Count * spaces.Count;
            Squares.Add(shape);
            SpacesBySquare.Add(spaces);
        }
    }
}
