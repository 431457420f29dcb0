using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Matches pieces during a fever, when groups stay on the board, grow and merge.</summary>
public sealed class FeverMatcher(PuzzleStage stage)
{
    private readonly GroupFinder groupFinder = new(stage);
    private readonly List<ComboData> registerFollowIndexList = [], registerFollowBanList = [];
    private readonly List<PieceBase> reqPieceCountList = [];
    private readonly List<HexSpace> mergedComboSpaces = [], followUpGroup = [];

    private bool IsMatchingBlocked =>
        stage.Matcher.BlockMatching || (stage.FeverEnd.CurrentStep >= EFollowUpEnd.WaitFlip && stage.Fever.FollowUpTimer <= 0);

    public void RegisterFollowUpPieces(bool registerOnly)
    {
        if (IsMatchingBlocked) return;
        groupFinder.CollectCandidateSpaces(EGroupSearch.Fever);
        UpdateGrowableCombos();
        for (var i = 0; i < groupFinder.CandidateSpaces.Count;)
        {
            groupFinder.CollectGroupAround(groupFinder.CandidateSpaces[i]);
            followUpGroup.Clear();
            followUpGroup.AddRange(groupFinder.GroupSpaces);
            var before = groupFinder.CandidateSpaces.Count;
            if (JoinOrStartCombo(followUpGroup, registerOnly) || groupFinder.CandidateSpaces.Count == before)
                foreach (var space in followUpGroup) groupFinder.CandidateSpaces.Remove(space);
        }
        stage.Matcher.RemoveNullifiers();
        RegisterSpecialPiecesAtFollowUp(registerOnly);
    }

    /// <summary>
    /// Returns whether any piece has a tap ability, or could be moved to make or extend a group. Pieces without a character don't count, nor those
    /// that can't match others.
    /// </summary>
    public bool HasPossibleMove()
    {
        groupFinder.CollectCandidateSpaces(EGroupSearch.Fever);
        foreach (var space in groupFinder.CandidateSpaces)
        {
            var piece = space.AssignedPiece!;
            if (piece.PieceType.HasTapEffect() || (stage.BoardInput.CanMoveSpace(space, true) && CanCompleteGroup(piece))) return true;
        }
        return false;
    }

    /// <summary>Matches special pieces without a character. Their groups pop during the fever, instead of waiting for its end.</summary>
    public void RegisterSpecialPiecesAtFollowUp(bool registerOnly)
    {
        if (IsMatchingBlocked) return;
        groupFinder.CollectCandidateSpaces(EGroupSearch.FeverSpecial);
        if (groupFinder.CandidateSpaces.Count == 0) return;
        UpdateGrowableCombos();
        stage.Matcher.RegisterGroups(groupFinder, registerOnly);
        stage.Matcher.RemoveNullifiers();
    }

    public void RegisterFollowUpCombo(ComboData combo, bool registerOnly)
    {
        combo.SetFollowUpCombo(true);
        combo.CommitPieceList(true);
        combo.Pop.SetPulseTimer(stage.Fever.FollowUpTimer + Fever.SecondsFromFeverEndToPop);
        Matcher.ChekcPreMatchPieces(combo);
        if (combo.IsDone) return;
        stage.Events.CheckMatchPoolData(combo, EMatchState.None);
        if (combo.IsDone) return;
        combo.Pop.StartFollowUpPulse();
        if (!registerOnly) stage.ComboChain.AddComboCount(1, combo.GetCenterPos());
        stage.Matcher.CountForLesson(combo);
    }

    public static EMatchState CheckFullMatch(List<HexSpace> blocks, List<HexSpace> group)
    {
        var shared = 0;
        foreach (var space in group)
            if (blocks.Contains(space)) shared++;
        if (shared == 0) return EMatchState.None;
        return shared == group.Count && shared == blocks.Count ? EMatchState.Full : EMatchState.Partial;
    }

    /// <summary>
    /// Merges a group into a fever combo if the two overlap. Other fever combos that overlap with the group are merged into the same combo. Returns
    /// <c>Retry</c>, and merges nothing, if a special piece has to be left out of the group first.
    /// </summary>
    public EMatchState CheckMergeCombos(ComboData combo, List<HexSpace> group)
    {
        var state = CheckFullMatch(combo.BlockList, group);
        if (state != EMatchState.Partial) return state;
        CollectMergedComboSpaces(combo, group);
        if (!CheckSquareOnlyPieces(combo)) return EMatchState.Retry;
        var before = combo.BlockList.Count;
        foreach (var space in mergedComboSpaces)
            if (!combo.ContainsBlock(space)) MoveSpaceToCombo(combo, space);
        return combo.BlockList.Count > before ? EMatchState.Partial : EMatchState.Full;
    }

    private bool CanCompleteGroup(PieceBase piece)
    {
        foreach (var place in stage.Board.HexList)
        {
            if (place == piece.AssignedSpace || !stage.BoardInput.CanMoveToSpace(place)) continue;
            groupFinder.CollectGroupAround(place, piece);
            if (groupFinder.GroupSpaces.Count >= stage.Rules.RuleMinBlockCount) return true;
        }
        return false;
    }

    // Finds the fever combos to which groups can be added, and removes the spaces of other combos from the candidates. Cancels fever combos with
    // too few pieces. Ignores combos in which a skill is collecting pieces.
    private void UpdateGrowableCombos()
    {
        registerFollowIndexList.Clear();
        registerFollowBanList.Clear();
        for (var i = 0; i < stage.Combos.ComboPool.Count; i++)
        {
            var combo = stage.Combos.ComboPool[i];
            if (combo.IsDone || combo.IsCheckMatching) continue;
            if (!combo.IsFollowUpCombo) BanOverlappingCombos(combo);
            else if (combo.BlockList.Count >= stage.Rules.RuleMinBlockCount) registerFollowIndexList.Add(combo);
            else
            {
                ExcludeComboSpaces(combo);
                combo.CancelCombo();
            }
        }
        foreach (var combo in registerFollowBanList)
            if (registerFollowIndexList.Remove(combo)) ExcludeComboSpaces(combo);
    }

    private void BanOverlappingCombos(ComboData normal)
    {
        foreach (var space in normal.BlockList)
            if (stage.Combos.GetAssignedFollowUpCombo(space) is { } combo && !registerFollowBanList.Contains(combo)) registerFollowBanList.Add(combo);
        ExcludeComboSpaces(normal);
    }

    private void ExcludeComboSpaces(ComboData combo)
    {
        foreach (var space in combo.BlockList) groupFinder.CandidateSpaces.Remove(space);
    }

    // Adds a group to the fever combo that it overlaps with. If there is none, makes a new combo of the group if it is large enough.
    // Returns false if a special piece had to be left out, because the group has no square of the size that this piece needs. Then the other
    // pieces have to be searched again.
    private bool JoinOrStartCombo(List<HexSpace> group, bool registerOnly)
    {
        foreach (var combo in registerFollowIndexList)
        {
            if (combo.IsDone) continue;
            var before = combo.BlockList.Count;
            var state = CheckMergeCombos(combo, group);
            if (state == EMatchState.Retry) return false;
            if (state == EMatchState.None) continue;
            RewardComboGrowth(combo, state, combo.BlockList.Count - before, registerOnly);
            return true;
        }
        return group.Count < stage.Rules.RuleMinBlockCount || StartFeverCombo(group, registerOnly);
    }

    private void RewardComboGrowth(ComboData combo, EMatchState state, int gained, bool registerOnly)
    {
        Matcher.ChekcPreMatchPieces(combo);
        if (state == EMatchState.Partial)
        {
            if (!registerOnly) stage.ComboChain.AddComboCount(1, combo.GetCenterPos());
            if (gained > 0)
            {
                stage.Fever.SetFollowUpTime(stage.Fever.FollowUpTimer + stage.Rules.FollowUpBonusTime * gained);
                stage.Clock.AddAttackTime(stage.Rules.FollowUpMatchAddTime * gained);
            }
            combo.LargePieceMaker.MergeVisualPieces();
        }
        stage.Events.CheckMatchPoolData(combo, state);
    }

    private bool StartFeverCombo(List<HexSpace> group, bool registerOnly)
    {
        var combo = stage.Combos.GetAvailableComboData();
        combo.Reset();
        CollectSquareOnlyPieces(group);
        foreach (var piece in reqPieceCountList)
        {
            var space = piece.AssignedSpace!;
            var found = piece.PieceType.CheckReqTotemSizeEffect(group, combo);
            if (found == 1) break;
            if (group.Contains(space)) continue;
            groupFinder.CandidateSpaces.Remove(space);
            return false;
        }
        combo.AddToBlockList(group);
        RegisterFollowUpCombo(combo, registerOnly);
        return true;
    }

    private void CollectMergedComboSpaces(ComboData combo, List<HexSpace> group)
    {
        mergedComboSpaces.Clear();
        foreach (var space in combo.BlockList)
            if (!group.Contains(space)) mergedComboSpaces.Add(space);
        foreach (var space in group)
        {
            if (stage.Combos.GetAssignedFollowUpCombo(space) is not { } other) AddOnce(mergedComboSpaces, space);
            else
                foreach (var block in other.BlockList) AddOnce(mergedComboSpaces, block);
        }
    }

    private static void AddOnce(List<HexSpace> list, HexSpace space)
    {
        if (!list.Contains(space)) list.Add(space);
    }

    // Returns false if a piece needs a larger square than the merged combo would have. Then removes this piece, and the others that need a square
    // of the same size, from the candidates.
    private bool CheckSquareOnlyPieces(ComboData combo)
    {
        CollectSquareOnlyPieces(mergedComboSpaces);
        for (var i = 0; i < reqPieceCountList.Count; i++)
        {
            var piece = reqPieceCountList[i];
            var space = piece.AssignedSpace!;
            if (piece.PieceType.CheckReqTotemSizeEffect(mergedComboSpaces, combo) == 1) return true;
            if (mergedComboSpaces.Contains(space)) continue;
            groupFinder.CandidateSpaces.Remove(space);
            foreach (var other in reqPieceCountList.Skip(i + 1))
                if (other.PieceType.GetReqTotemSize == piece.PieceType.GetReqTotemSize) groupFinder.CandidateSpaces.Remove(other.AssignedSpace!);
            return false;
        }
        return true;
    }

    private void CollectSquareOnlyPieces(List<HexSpace> spaces)
    {
        reqPieceCountList.Clear();
        foreach (var space in spaces)
            if (space.AssignedPiece is { PieceType.IsReqTotemSize: true } piece) reqPieceCountList.Add(piece);
        reqPieceCountList.Sort(static (a, b) => b.PieceType.GetReqTotemSize.CompareTo(a.PieceType.GetReqTotemSize));
    }

    private void MoveSpaceToCombo(ComboData combo, HexSpace space)
    {
        if (stage.Combos.GetAssignedFollowUpCombo(space) is { } other && other != combo)
        {
            other.CancelCombo();
            other.Reset();
        }
        combo.Pop.SetPulseTimer(stage.Fever.FollowUpTimer + Fever.SecondsFromFeverEndToPop);
        if (space.AssignedPiece is not null) combo.AddToBlockList(space);
    }
}
