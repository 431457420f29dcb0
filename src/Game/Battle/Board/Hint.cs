namespace Rokkaku.Game.Battle.Board;

/// <summary>Helps a player who hesitates: highlights a group that lacks one piece, and a piece that completes it.</summary>
public sealed class Hint(PuzzleStage stage)
{
    private const float IdleSecondsBeforeRefill = 0.5f, HintTime = 5;

    private readonly GroupFinder groupFinder = new(stage);
    private readonly List<HexSpace> candidateSpaces = [], emptyGroup = [];
    private bool idleSpawned;

    /// <summary>The player's idle seconds that count towards the hint.</summary>
    public float HintTimer { get; private set; }

    /// <summary>Counts the player's idle time. After a moment, fills the board's empty spaces; later, tries to show a hint.</summary>
    public void TickIdle()
    {
        HintTimer += Engine.GameDeltaTime;
        if (HintTimer >= HintTime) HighlightHint();
        if (HintTimer < IdleSecondsBeforeRefill || idleSpawned) return;
        stage.Spawner.StartSpawnMode();
        idleSpawned = true;
    }

    public void HighlightHint()
    {
        if (stage.IsTutorial) return;
        if (stage.Combos.DoesFollowUpComboExist)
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
        foreach (var space in stage.Board.HexList) space.AssignedPiece?.View.ShowHint(space == from || group.Contains(space));
    }

    /// <summary>Hides the hint for a while, as the player has picked up a piece.</summary>
    public void Postpone()
    {
        HintTimer = Math.Min(HintTimer, IdleSecondsBeforeRefill);
        HideHint(false);
    }

    public void HideHint(bool resetTimer)
    {
        if (resetTimer)
        {
            HintTimer = 0;
            idleSpawned = false;
        }
        foreach (var piece in stage.Board.PieceList) piece.View.ShowHint(false);
    }

    /// <summary>Finds a group that lacks pieces, a piece that matches it, and a space for that piece. The next call overwrites the result.</summary>
    /// <param name="from">The space of the piece that matches.</param>
    /// <param name="to">The space that the piece should be dropped on.</param>
    /// <param name="lack">How many pieces the group lacks.</param>
    public List<HexSpace> GetAutoMatchSuggestion(out HexSpace? from, out HexSpace? to, int lack = 1)
    {
        groupFinder.CollectCandidateSpaces(EGroupSearch.Hint);
        groupFinder.ExcludePoppingSpaces();
        candidateSpaces.Clear();
        candidateSpaces.AddRange(groupFinder.CandidateSpaces);
        while (groupFinder.CandidateSpaces.Count > 0)
        {
            groupFinder.CollectNextGroup();
            if (groupFinder.GroupSpaces.Count != stage.Rules.RuleMinBlockCount - lack) continue;
            for (var i = candidateSpaces.Count - 1; i >= 0; i--)
            {
                from = candidateSpaces[i];
                if (!groupFinder.GroupSpaces.Contains(from) && groupFinder.GroupSpaces[0].AssignedPiece!.CanMatchWith(from.AssignedPiece!)
                    && stage.BoardInput.CanMoveSpace(from, true) && FindDropSpace(groupFinder.GroupSpaces) is { } place)
                {
                    to = place;
                    return groupFinder.GroupSpaces;
                }
            }
        }
        from = to = null;
        return emptyGroup;
    }

    /// <summary>Finds a space next to the group where the player can drop a piece. Returns null if it finds none.</summary>
    private HexSpace? FindDropSpace(List<HexSpace> group)
    {
        foreach (var member in group)
            foreach (var side in HexSpace.NeighbourOffsets)
                if (stage.Board.GetSpaceAt(member.Position + side) is { } space && !group.Contains(space) && CanDropOn(space)) return space;
        return null;
    }

    private bool CanDropOn(HexSpace space) =>
        space.AssignedPiece is { } piece && (piece.IsVoid || (piece.PieceType.CanOverride && !stage.Combos.IsInComboList(space)));
}
