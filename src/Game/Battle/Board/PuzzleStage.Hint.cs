/*
 * Looks for a group exactly one piece short of a match and highlights it together with a piece
 * that would complete it. TickIdle counts HintTimer up and calls HighlightHint each tick once the
 * wait is over; HideHint(true) starts the wait anew. The search borrows the candidate lists and
 * the group growing of the matching code, so its result holds only until the next search.
 */
using System.Numerics;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Who hesitates is shown a group that lacks one piece, and a piece for it.</summary>
public sealed partial class PuzzleStage
{
    internal static readonly Vector2[] Sides = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1)];

    /// <summary>
    /// Returned when nothing is found, so it must stay empty.
    /// </summary>
    private readonly List<HexSpace> noHint = [];
    /// <summary>
    /// Allows TickIdle one refill per idle spell; HideHint(true) clears it.
    /// </summary>
    private bool idleSpawned;

    /// <summary>Seconds in which the player has done nothing.</summary>
    public float HintTimer { get; private set; }

    public void HighlightHint()
    {
        if (IsTutorial) return;
        if (DoesFollowUpComboExist)
        {
            HideHint(true);
            return;
        }
        var group = GetAutoMatchSuggestion(out var from, out _);
        if (from is null || group.Count == 0)
        {
            HideHint(false);
            return;
        }
        foreach (var space in HexList) space.AssignedPiece?.ShowHint(space == from || group.Contains(space));
    }

    public void HideHint(bool resetTimer)
    {
        if (resetTimer)
        {
            HintTimer = 0;
            idleSpawned = false;
        }
        foreach (var piece in pieceList) piece.ShowHint(false);
    }

    /// <summary>A group one piece short, a piece that would complete it, and a place for that piece. The list is the stage's own.</summary>
    public List<HexSpace> GetAutoMatchSuggestion(out HexSpace? from, out HexSpace? to)
    {
        FindCandidates(ESearch.Hint);
        RemoveNormalCombos(registerWorkList);
        autoMatchBaseList.Clear();
        // TakeGroup empties the work list, yet the missing piece may sit in a group already taken,
        // so all candidates are kept here.
        autoMatchBaseList.AddRange(registerWorkList);
        while (registerWorkList.Count > 0)
        {
            TakeGroup(0);
            if (registerBlockList.Count != RuleMinBlockCount - 1) continue;
            for (var i = autoMatchBaseList.Count - 1; i >= 0; i--)
            {
                from = autoMatchBaseList[i];
                if (!registerBlockList.Contains(from) && registerBlockList[0].AssignedPiece!.CanMatchWith(from.AssignedPiece!)
                    && CanMoveSpace(from, true) && FindPlaceAt(registerBlockList) is { } place)
                {
                    to = place;
                    return registerBlockList;
                }
            }
        }
        from = to = null;
        return noHint;
    }

    /// <summary>
    /// Finds an occupied, non-blank neighbour outside the group; the board's edge isn't crossed.
    /// </summary>
    private HexSpace? FindPlaceAt(List<HexSpace> group)
    {
        foreach (var member in group)
            foreach (var side in Sides)
                if (GetSpaceAt(member.Position + side) is { AssignedPiece: not null } space && !group.Contains(space)) return space;
        return null;
    }
}
