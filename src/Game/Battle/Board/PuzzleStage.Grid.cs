using System.Numerics;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>
/// The lattice of spaces. They look like hexagons, but each has four neighbours: left, right, above and below. Only lanes go on past the edge.
/// </summary>
public sealed partial class PuzzleStage
{
    public int GridWidth => gridWidth;

    public int GridHeight => gridHeight;

    /// <param name="raw">Also spaces that a blank piece holds.</param>
    public HexSpace? GetSpaceAt(Vector2 position, bool raw = false)
    {
        foreach (var space in HexList)
            if (space.Position == position) return raw || space.AssignedPiece is not { IsBlankType: true } ? space : null;
        return null;
    }

    /// <summary>The lane from a space on, once round the board.</summary>
    public List<HexSpace> GetRowList(HexSpace start, Vector2 direction)
    {
        var lane = new List<HexSpace>(Math.Max(gridWidth, gridHeight));
        FillLane(lane, start, direction);
        return lane;
    }

    /// <summary>Moves the neighbours whose pieces match that of a space from one list to the other.</summary>
    public void GetAdjacentMatchHexList(List<HexSpace> work, List<HexSpace> result, HexSpace space)
    {
        if (space.AssignedPiece is not { } piece) return;
        for (var i = 0; i < work.Count; i++)
        {
            if (!work[i].IsNextTo(space) || work[i].AssignedPiece is not { } other || !other.CanMatchWith(piece)) continue;
            result.Add(work[i]);
            work.RemoveAt(i--);
        }
    }

    /// <summary>The pieces of one character around a space that share a category or the very type.</summary>
    public List<HexSpace> GetConnectedSameHexList(HexSpace start, EPieceCategory category)
    {
        var found = new List<HexSpace> { start };
        for (var i = 0; i < found.Count; i++)
        {
            if (found[i].AssignedPiece is not { } member) continue;
            foreach (var piece in pieceList)
                if (piece is { IsBlankType: false, AssignedSpace: { } space } && space.IsNextTo(found[i])
                    && !found.Contains(space) && IsSameKind(piece, member, category)) found.Add(space);
        }
        return found;
    }

    public void PieceToHexList(List<HexSpace> result, List<PieceBase> pieces)
    {
        foreach (var piece in pieces)
            if (piece.AssignedSpace is { } space && !result.Contains(space)) result.Add(space);
    }

    public void HexToPieceList(List<PieceBase> result, List<HexSpace> spaces)
    {
        foreach (var space in spaces)
            if (space.AssignedPiece is { } piece && !result.Contains(piece)) result.Add(piece);
    }

    /// <param name="raw">Blank pieces too.</param>
    public void GetPieceList(List<PieceBase> result, bool raw = false)
    {
        result.Clear();
        foreach (var piece in pieceList)
            if (raw || !piece.IsBlankType) result.Add(piece);
    }

    public int GetCharaPieceCount(PuzzleChara chara) => pieceList.Count(p => p.CharaInfo == chara);

    public bool AllPiecesStable() => Array.TrueForAll(HexList, static s => s.AssignedPiece is null || s.HasPieceReached);

    private static bool IsSameKind(PieceBase piece, PieceBase member, EPieceCategory category) =>
        piece.CharaInfo == member.CharaInfo
        && ((category != EPieceCategory.None && piece.PieceType.HasCategory(category)) || piece.PieceTypeData == member.PieceTypeData);

    private void FillLane(List<HexSpace> lane, HexSpace start, Vector2 direction)
    {
        lane.Clear();
        lane.Add(start);
        var (x, y) = (start.X, start.Y);
        while (!(direction.X != 0 && lane.Count >= gridWidth) && !(direction.Y != 0 && lane.Count >= gridHeight))
        {
            x = (x + (int)direction.X + gridWidth) % gridWidth;
            y = (y + (int)direction.Y + gridHeight) % gridHeight;
            if (GetSpaceAt(new Vector2(x, y), true) is not { } space || lane.Contains(space)) return;
            lane.Add(space);
        }
    }
}
