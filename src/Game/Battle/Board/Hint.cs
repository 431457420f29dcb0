namespace Rokkaku.Game.Battle.Board;

/// <summary>Who hesitates is shown a group that lacks one piece, and a piece for it.</summary>
public sealed class Hint(PuzzleStage stage)
{
    private const float IdleRefillTime = 0.5f, HintTime = 5;

    private readonly GroupFinder finder = new(stage);
    private readonly List<HexSpace> all = [], noHint = [];
    private bool idleSpawned;

    /// <summary>Seconds in which the player has done nothing.</summary>
    public float HintTimer { get; private set; }

    /// <summary>The player does nothing.</summary>
    public void TickIdle()
    {
        HintTimer += Engine.GameDeltaTime;
        if (HintTimer >= HintTime) HighlightHint();
        if (HintTimer < IdleRefillTime || idleSpawned) return;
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
        foreach (var space in stage.Board.HexList) space.AssignedPiece?.Look.ShowHint(space == from || group.Contains(space));
    }

    /// <summary>The player has taken a piece and wants to see the board.</summary>
    public void StepBack()
    {
        HintTimer = Math.Min(HintTimer, IdleRefillTime);
        HideHint(false);
    }

    public void HideHint(bool resetTimer)
    {
        if (resetTimer)
        {
            HintTimer = 0;
            idleSpawned = false;
        }
        foreach (var piece in stage.Board.PieceList) piece.Look.ShowHint(false);
    }

    /// <summary>A group one piece short, a piece that would complete it, and a place for that piece. The list is the hint's own.</summary>
    /// <param name="from">The piece.</param>
    /// <param name="to">Its place.</param>
    /// <param name="lack">How many pieces the group lacks.</param>
    public List<HexSpace> GetAutoMatchSuggestion(out HexSpace? from, out HexSpace? to, int lack = 1)
    {
        finder.FindCandidates(ESearch.Hint);
        finder.RemoveNormalCombos();
        all.Clear();
        all.AddRange(finder.Candidates);
        while (finder.Candidates.Count > 0)
        {
            finder.TakeGroup();
            if (finder.Group.Count != stage.Rules.RuleMinBlockCount - lack) continue;
            for (var i = all.Count - 1; i >= 0; i--)
            {
                from = all[i];
                if (!finder.Group.Contains(from) && finder.Group[0].AssignedPiece!.CanMatchWith(from.AssignedPiece!)
                    && stage.Hand.CanMoveSpace(from, true) && FindPlaceAt(finder.Group) is { } place)
                {
                    to = place;
                    return finder.Group;
                }
            }
        }
        from = to = null;
        return noHint;
    }

    /// <summary>Nobody can be put where a piece is stuck.</summary>
    private HexSpace? FindPlaceAt(List<HexSpace> group)
    {
        foreach (var member in group)
            foreach (var side in HexSpace.Sides)
                if (stage.Board.GetSpaceAt(member.Position + side) is { } space && !group.Contains(space) && GivesWay(space)) return space;
        return null;
    }

    private bool GivesWay(HexSpace space) =>
        space.AssignedPiece is { } piece && (piece.IsVoid || (piece.PieceType.CanOverride && !stage.Combos.IsInComboList(space)));
}
