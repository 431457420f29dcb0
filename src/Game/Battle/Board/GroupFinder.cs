using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Which pieces a search looks at besides the plain ones.</summary>
public enum ESearch { Normal, Single, Clumps, Hint, Fever, FeverSpecial }

/// <summary>Searches the board for groups of pieces that match.</summary>
public sealed class GroupFinder(PuzzleStage stage)
{
    private readonly List<HexSpace> adjacentMatchList = [];

    /// <summary>The spaces that may still belong to a group.</summary>
    public List<HexSpace> Candidates { get; } = [];

    /// <summary>The group that was found last.</summary>
    public List<HexSpace> Group { get; } = [];

    /// <summary>Grows the group of the first candidate and takes it out of the candidates.</summary>
    public void TakeGroup()
    {
        GrowGroup(Candidates[0]);
        foreach (var space in Group) Candidates.Remove(space);
    }

    /// <summary>Everything that hangs together with a candidate, or would if another piece stood there.</summary>
    public void GrowGroup(HexSpace start, PieceBase? other = null)
    {
        Group.Clear();
        Group.Add(start);
        adjacentMatchList.Clear();
        foreach (var space in Candidates)
            if (space != start && space != other?.AssignedSpace) adjacentMatchList.Add(space);
        GetAdjacentMatchHexList(adjacentMatchList, Group, start, other ?? start.AssignedPiece);
        for (var i = 1; i < Group.Count; i++) GetAdjacentMatchHexList(adjacentMatchList, Group, Group[i], Group[i].AssignedPiece);
    }

    public void FindCandidates(ESearch search, HexSpace? root = null)
    {
        Candidates.Clear();
        var touched = stage.Hand.TouchPiece?.AssignedSpace;
        var isFever = stage.Fever.IsFollowUpTime;
        foreach (var space in stage.Board.HexList)
        {
            if (space.AssignedPiece is not { } piece || piece.IsVoid || piece.IsBlankType || piece.IsPlayingPieceEffect || piece.CantMatch) continue;
            if (space == touched && stage.Hand.IsDraggingSpace && space != root) continue;
            if (space != touched && space != root && !space.IsPieceNearSpace()) continue;
            if (Suits(piece, search, isFever)) Candidates.Add(space);
        }
    }

    private static bool Suits(PieceBase piece, ESearch search, bool isFever)
    {
        var needsSize = piece.PieceType.IsReqTotemSize;
        return search switch
        {
            ESearch.Single => !needsSize,
            ESearch.Clumps => !needsSize && piece.CharaInfo is not null,
            ESearch.Fever => piece.CharaInfo is not null && (isFever || !needsSize),
            ESearch.FeverSpecial => piece.CharaInfo is null && !needsSize,
            _ => isFever || !needsSize,
        };
    }

    /// <summary>Takes out what pops. A space that was refilled after its combo began to pop is free again.</summary>
    public void RemoveNormalCombos()
    {
        foreach (var combo in stage.Combos.ComboList)
        {
            if (combo is not { IsDone: false, IsCheckMatching: false, IsFollowUpCombo: false }) continue;
            foreach (var space in combo.BlockList)
                if (!combo.Pulse.IsPulsing || (space.AssignedPiece is { } piece && combo.ContainsPiece(piece))) Candidates.Remove(space);
        }
    }

    // Moves the neighbours of a space that match a piece from one list to the other.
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
