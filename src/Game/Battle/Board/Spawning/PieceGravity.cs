/*
 * Moves pieces down their columns by giving them other spaces. ReOrderPieces does this for the
 * whole board, except for columns with a normal combo, and SettleSpaceAndBelow for part of one
 * column. Both pass the spaces from the bottom up to StackRow, which leaves out what can't fall,
 * splits the rest at blocking pieces and closes the gaps in each segment. The work lists are
 * shared and overwritten for each column.
 */
using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Board.Spawning;

/// <summary>
/// Lets pieces fall to the lowest free space of their column. They fall past pieces that stay in place, but not past those that block
/// the way.
/// </summary>
public sealed class PieceGravity(PuzzleStage stage)
{
    private static readonly Vector2 UpwardStep = new(0, -1);

    private readonly List<int> stackBlockSpaces = [];
    private readonly List<HexSpace> laneSpaces = [], stackRowList = [];

    private int GridHeight => stage.Board.gridHeight;

    public void ReOrderPieces()
    {
        foreach (var combo in stage.Combos.ComboPool)
            if (!combo.IsDone) combo.CommitPieceList(false);
        foreach (var space in stage.Board.HexList)
        {
            if (space.Y != GridHeight - 1 || stage.Combos.IsNormalComboInRow(space.X)) continue;
            stage.Board.CollectLaneSpaces(laneSpaces, space, UpwardStep);
            StackRow(laneSpaces);
        }
    }

    /// <summary>Lets the pieces of a column fall: those on the given space and below it.</summary>
    public void SettleSpaceAndBelow(HexSpace top)
    {
        stage.Board.CollectLaneSpaces(laneSpaces, stage.Board.GetSpaceAt(top.Position with { Y = GridHeight - 1 }, true)!, UpwardStep);
        laneSpaces.RemoveAll(s => s.Y < top.Y);
        StackRow(laneSpaces);
    }

    // Lets the pieces of a column fall. The list begins with the lowest space.
    private void StackRow(List<HexSpace> lane)
    {
        stackBlockSpaces.Clear();
        // Runs backwards so that removing an entry doesn't shift those still to be visited. It
        // also collects the blockers' Y values in rising order, on which the next loop relies.
        for (var i = lane.Count - 1; i >= 0; i--)
        {
            if (lane[i].AssignedPiece is not { } piece || IsAffectedByGravity(lane[i], piece)) continue;
            if (piece.PieceType is { HasGravity: false, BlocksGravity: true }) stackBlockSpaces.Add(lane[i].Y);
            lane.RemoveAt(i);
        }
        var lowest = GridHeight;
        // Goes from the lowest blocker up. With height 7 and a blocker at Y 3, the segments are Y
        // 4 to 6 and then 0 to 2.
        for (var i = stackBlockSpaces.Count - 1; i >= 0; i--)
        {
            StackSegment(lane, stackBlockSpaces[i], lowest);
            lowest = stackBlockSpaces[i];
        }
        StackSegment(lane, -1, lowest);
    }

    /// <summary>
    /// A space without a combo passes the first test, as null matches neither pattern.
    /// </summary>
    private bool IsAffectedByGravity(HexSpace space, PieceBase piece) =>
        stage.Combos.GetAssignedCombo(space) is not ({ IsFollowUpCombo: true } or { IsSpecialUse: true })
        && piece.PieceType.HasGravity && !piece.IsPlayingPieceEffect;

    private void StackSegment(List<HexSpace> lane, int above, int below)
    {
        stackRowList.Clear();
        foreach (var space in lane)
            if (space.Y > above && space.Y < below) stackRowList.Add(space);
        StackRowPieces(stackRowList);
    }

    private void StackRowPieces(List<HexSpace> spaces)
    {
        // Each gap takes the nearest piece above it, so the pieces keep their order. From the
        // bottom up, A, gap, gap, B, C becomes A, B, C, gap, gap.
        for (var i = 0; i < spaces.Count - 1; i++)
        {
            if (spaces[i].AssignedPiece is not null) continue;
            var next = spaces.FindIndex(i + 1, static s => s.AssignedPiece is not null);
            if (next < 0) break;
            MovePiece(spaces[next], spaces[i]);
        }
    }

    private void MovePiece(HexSpace from, HexSpace to)
    {
        var piece = from.AssignedPiece!;
        // The touched piece keeps its present canvas priority when it gets another space.
        if (piece != stage.BoardInput.TouchPiece) piece.PictureLayout.SetCanvasPriority(piece.BaseCanvasPriority);
        from.SetPiece(null);
        to.SetPiece(piece);
    }
}
