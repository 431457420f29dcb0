using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The kinds of search for groups. They decide which pieces are included.</summary>
public enum EGroupSearch { Normal, Single, Clumps, Hint, Fever, FeverSpecial }

/// <summary>Searches the board for groups of pieces that match.</summary>
public sealed class GroupFinder(PuzzleStage stage)
{
    private readonly List<HexSpace> adjacentMatchList = [];

    /// <summary>The spaces that the search can still add to a group.</summary>
    public List<HexSpace> CandidateSpaces { get; } = [];

    /// <summary>The spaces of the group found last.</summary>
    public List<HexSpace> GroupSpaces { get; } = [];

    /// <summary>Finds the group around the first candidate, and removes its spaces from the candidates.</summary>
    public void CollectNextGroup()
    {
        CollectGroupAround(CandidateSpaces[0]);
        foreach (var space in GroupSpaces) CandidateSpaces.Remove(space);
    }

    /// <summary>Finds the group of matching pieces connected to a space. If another piece is given, searches as if that piece lay there.</summary>
    public void CollectGroupAround(HexSpace start, PieceBase? other = null)
    {
        GroupSpaces.Clear();
        GroupSpaces.Add(start);
        adjacentMatchList.Clear();
        foreach (var space in CandidateSpaces)
            if (space != start && space != other?.AssignedSpace) adjacentMatchList.Add(space);
        GetAdjacentMatchHexList(adjacentMatchList, GroupSpaces, start, other ?? start.AssignedPiece);
        for (var i = 1; i < GroupSpaces.Count; i++)
            GetAdjacentMatchHexList(adjacentMatchList, GroupSpaces, GroupSpaces[i], GroupSpaces[i].AssignedPiece);
    }

    public void CollectCandidateSpaces(EGroupSearch search, HexSpace? root = null)
    {
        CandidateSpaces.Clear();
        var touched = stage.BoardInput.TouchPiece?.AssignedSpace;
        var isFever = stage.Fever.IsFollowUpTime;
        foreach (var space in stage.Board.HexList)
        {
            if (space.AssignedPiece is not { } piece || piece.IsVoid || piece.IsBlankType || piece.IsPlayingPieceEffect || piece.CantMatch) continue;
            if (space == touched && stage.BoardInput.IsDraggingSpace && space != root) continue;
            if (space != touched && space != root && !space.IsPieceNearSpace()) continue;
            if (MatchesSearch(piece, search, isFever)) CandidateSpaces.Add(space);
        }
    }

    private static bool MatchesSearch(PieceBase piece, EGroupSearch search, bool isFever)
    {
        var needsSize = piece.PieceType.IsReqTotemSize;
        return search switch
        {
            EGroupSearch.Single => !needsSize,
            EGroupSearch.Clumps => !needsSize && piece.CharaInfo is not null,
            EGroupSearch.Fever => piece.CharaInfo is not null && (isFever || !needsSize),
            EGroupSearch.FeverSpecial => piece.CharaInfo is null && !needsSize,
            _ => isFever || !needsSize,
        };
    }

    /// <summary>
    /// Removes from the candidates the spaces of combos that can't match more pieces. But if a combo is already popping, those of its spaces that
    /// have got another piece stay candidates.
    /// </summary>
    public void ExcludePoppingSpaces()
    {
        foreach (var combo in stage.Combos.ComboPool)
        {
            if (combo is not { IsDone: false, IsCheckMatching: false, IsFollowUpCombo: false }) continue;
            foreach (var space in combo.BlockList)
                if (!combo.Pop.IsPulsing || (space.AssignedPiece is { } piece && combo.ContainsPiece(piece))) CandidateSpaces.Remove(space);
        }
    }

    // Moves the neighbours of a space from one list to the other if their pieces match the given piece.
    private static void GetAdjacentMatchHexList(List<HexSpace> work, List<HexSpace> result, HexSpace space, PieceBase? piece)
    {
        if (piece is null) return;
        for (var i = 0; i < work.Count; i++)
        {
            if (!work[i].IsNextTo(space) || work[i].AssignedPiece is not { } other || !other.CanMatchWith(piece)) continue;
            result.Add(work[i]);
            work.RemoveAt(i--);
        }
    }
}
