using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Finds groups of matching pieces, and makes combos of them.</summary>
public sealed class Matcher(PuzzleStage stage)
{
    private readonly GroupFinder groupFinder = new(stage);
    private float autoAttackDelay;

    /// <summary>Whether matching is switched off: neither moves nor falling pieces make combos.</summary>
    public bool BlockMatching => stage.Modifiers.MatchingBlocked.Value;

    /// <param name="registerOnly">Whether to leave the count of the <see cref="ComboChain"/> unchanged.</param>
    public void RegisterCombos(bool registerOnly)
    {
        if (stage.Fever.FollowUpTimer > 0 || stage.FeverEnd.CurrentStep == EFollowUpEnd.WaitLastProcess)
            stage.FeverMatcher.RegisterFollowUpPieces(registerOnly);
        else RegisterComboPieces(registerOnly);
        stage.Spawner.StartSpawnMode();
    }

    public void RegisterComboPieces(bool registerOnly)
    {
        if (BlockMatching || stage.FeverEnd.IsWaitFollowUpEnd) return;
        groupFinder.CollectCandidateSpaces(EGroupSearch.Normal);
        groupFinder.ExcludePoppingSpaces();
        RegisterGroups(groupFinder, registerOnly);
        RemoveNullifiers();
    }

    public void RegisterComboDelay(float seconds) => stage.StartRoutine(CoRegisterCombosLater(seconds));

    /// <summary>Makes a combo of the group around a piece. Returns null if there is no group of at least the given size.</summary>
    public ComboData? RegisterComboForPiece(PieceBase root, int minMatch)
    {
        groupFinder.CollectCandidateSpaces(EGroupSearch.Single, root.AssignedSpace);
        groupFinder.ExcludePoppingSpaces();
        if (root.AssignedSpace is { } space && groupFinder.CandidateSpaces.Contains(space))
        {
            groupFinder.CollectGroupAround(space);
            if (groupFinder.GroupSpaces.Count >= minMatch) return RegisterGroup(groupFinder.GroupSpaces, false);
        }
        RemoveNullifiers();
        return null;
    }

    /// <summary>
    /// Returns the groups of matching pieces, the largest first. A piece without a matching neighbour is a group of its own. Some pieces are left
    /// out, for example those that are popping.
    /// </summary>
    public List<ClumpMatchList> GetMatchClumps()
    {
        groupFinder.CollectCandidateSpaces(EGroupSearch.Clumps);
        for (var i = 0; i < stage.Combos.ComboPool.Count; i++) ExcludeComboSpaces(stage.Combos.ComboPool[i]);
        var clumps = new List<ClumpMatchList>();
        while (groupFinder.CandidateSpaces.Count > 0)
        {
            groupFinder.CollectNextGroup();
            clumps.Add(new ClumpMatchList([.. groupFinder.GroupSpaces]));
        }
        clumps.Sort(static (a, b) => b.list.Count.CompareTo(a.list.Count));
        return clumps;
    }

    /// <summary>Registers a combo whose spaces have been set. It can be empty afterwards, for example if a skill has taken its pieces.</summary>
    public void RegisterCombo(ComboData combo, bool registerOnly)
    {
        combo.CommitPieceList(false);
        if (stage.BoardInput.TouchPiece?.AssignedSpace is { } touched && combo.ContainsBlock(touched)) combo.PopScheduler.SetMergeToSpace(touched);
        ChekcPreMatchPieces(combo);
        if (combo.IsDone) return;
        stage.Events.CheckMatchPoolData(combo, EMatchState.None);
        if (combo.IsDone) return;
        if (!registerOnly) stage.ComboChain.AddComboCount(1, combo.GetCenterPos());
        CountForLesson(combo);
    }

    public void WaitAutoAttack(float seconds) => autoAttackDelay = seconds;

    public void ProcessAutoAttack()
    {
        autoAttackDelay -= Engine.GameDeltaTime;
        if (stage.Clock.IsGameTimeOver || autoAttackDelay > 0 || stage.Combos.CheckPulseStart()) return;
        if (stage.Fever.IsFollowUpTime) stage.FeverMatcher.RegisterFollowUpPieces(false);
        else RegisterComboPieces(false);
    }

    public void RemoveNullifiers()
    {
        foreach (var piece in stage.Board.PieceList)
            if (piece.BombNullifier && !stage.Combos.IsInComboList(piece)) piece.SetToBombNullifier(false);
    }

    /// <summary>Makes a combo of each group among the candidates, if it is large enough.</summary>
    public void RegisterGroups(GroupFinder finder, bool registerOnly)
    {
        while (finder.CandidateSpaces.Count > 0)
        {
            finder.CollectNextGroup();
            if (finder.GroupSpaces.Count >= stage.Rules.RuleMinBlockCount) RegisterGroup(finder.GroupSpaces, registerOnly);
        }
    }

    private ComboData RegisterGroup(List<HexSpace> group, bool registerOnly)
    {
        var combo = stage.Combos.GetAvailableComboData();
        combo.Reset();
        combo.AddToBlockList(group);
        RegisterCombo(combo, registerOnly);
        return combo;
    }

    /// <summary>Starts any abilities of the combo's pieces that act before the combo pops.</summary>
    public static void ChekcPreMatchPieces(ComboData combo)
    {
        if (combo.IsSpecialErase) return;
        var order = 0;
        for (var i = combo.BlockList.Count - 1; i >= 0; i--)
            if (i < combo.BlockList.Count && combo.BlockList[i].AssignedPiece is { } piece) piece.ProcPreMatchEff(combo, order++);
    }

    public void CountForLesson(ComboData combo)
    {
        if (stage.Tutorial is { } lesson && stage.BoardInput.TouchPiece?.AssignedSpace is { } touched && combo.ContainsBlock(touched))
            lesson.AddMatchCount(1);
    }

    private void ExcludeComboSpaces(ComboData combo)
    {
        if (combo.IsDone || combo.IsCheckMatching || (combo.IsFollowUpCombo && combo.BlockList.Count >= stage.Rules.RuleMinBlockCount)) return;
        foreach (var space in combo.BlockList) groupFinder.CandidateSpaces.Remove(space);
        if (combo.IsFollowUpCombo) combo.CancelCombo();
    }

    private IEnumerator<Wait?> CoRegisterCombosLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        RegisterCombos(false);
    }
}

/// <summary>One connected group of matching pieces.</summary>
public sealed record ClumpMatchList(List<HexSpace> list);
