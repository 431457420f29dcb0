/*
 * Compares the links between spaces and pieces from both sides, then the pieces and spaces of the
 * running combos, and yields one text for each contradiction, lazily, so a caller may stop at the
 * first.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>Finds faults in the order of the board, which must hold in every frame.</summary>
internal static class BoardConsistency
{
    public static IEnumerable<string> FindFaults(PuzzleStage stage)
    {
        var seen = new HashSet<PieceBase>();
        foreach (var space in stage.Board.HexList)
        {
            // An empty space is no fault.
            if (space.AssignedPiece is not { } piece) continue;
            if (piece.AssignedSpace != space) yield return $"{space.Node.Name}: its piece points at {piece.AssignedSpace?.Node.Name ?? "nothing"}";
            if (!seen.Add(piece)) yield return $"{piece.Node.Name} lies on two spaces";
        }
        // Also finds pieces that no space points at. Those without a space are skipped.
        foreach (var piece in stage.Board.PieceList)
            if (piece.AssignedSpace is { } space && space.AssignedPiece != piece) yield return $"{piece.Node.Name}: its space holds another piece";
        foreach (var combo in stage.Combos.ComboPool)
        {
            // A finished combo stays in the pool, and its pieces no longer matter.
            if (combo.IsDone) continue;
            foreach (var piece in combo.PieceList)
                if (piece.AssignedSpace is null) yield return $"{piece.Node.Name} was freed but is in a combo";
        }
        // Only running fever combos count, and one per space is allowed.
        foreach (var space in stage.Board.HexList)
            if (stage.Combos.ComboPool.Count(c => c is { IsDone: false, IsFollowUpCombo: true } && c.ContainsBlock(space)) > 1)
                yield return $"{space.Node.Name} is in two fever combos";
    }
}
