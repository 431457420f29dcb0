/*
 * Searches the board for connected matching pieces and turns large enough groups into combo
 * records. FindCandidates fills registerWorkList, RemoveNormalCombos strikes out what running
 * combos hold, then TakeGroup cuts one group at a time into registerBlockList, and RegisterGroup
 * puts it into a free record for RegisterCombo. RegisterCombos chooses between this path and the
 * fever's and starts spawning afterwards. The work lists are shared between the searches here and
 * the hint's, so one must not begin while another still needs them.
 */
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Finds groups of pieces that match and makes combos of them.</summary>
public sealed partial class PuzzleStage
{
    private readonly List<HexSpace> autoMatchBaseList = [], registerWorkList = [], registerBlockList = [], adjacentMatchList = [];

    /// <summary>Which pieces a search looks at besides the plain ones.</summary>
    private enum ESearch { Normal, Single, Clumps, Hint, Fever, FeverSpecial }

    /// <summary>While set nothing matches.</summary>
    public bool BlockMatching => Loans.MatchingBlocked.Value;

    /// <param name="registerOnly">The combos don't count for the chain.</param>
    public void RegisterCombos(bool registerOnly)
    {
        if (FollowUpTimer > 0 || FollowUpState == EFollowUpEnd.WaitLastProcess) RegisterFollowUpPieces(registerOnly);
        else RegisterComboPieces(registerOnly);
        // Runs even if matching is blocked and nothing was registered.
        StartSpawnMode();
    }

    public void RegisterComboPieces(bool registerOnly)
    {
        if (BlockMatching || IsWaitFollowUpEnd) return;
        FindCandidates(ESearch.Normal);
        RemoveNormalCombos(registerWorkList);
        RegisterGroups(registerOnly);
        RemoveNullifiers();
    }

    /// <summary>
    /// Fever or not is decided after the wait, when RegisterCombos runs.
    /// </summary>
    public void RegisterComboDelay(float seconds) => StartRoutine(CoRegisterLater(seconds));

    /// <summary>The one group around a piece, if it is large enough.</summary>
    public ComboData? RegisterComboForPiece(PieceBase root, int minMatch)
    {
        // As the root, the piece counts even while it is dragged or away from its space.
        FindCandidates(ESearch.Single, root.AssignedSpace);
        RemoveNormalCombos(registerWorkList);
        if (root.AssignedSpace is { } space && registerWorkList.Contains(space))
        {
            GrowGroup(space);
            if (registerBlockList.Count >= minMatch) return RegisterGroup(registerBlockList, false);
        }
        RemoveNullifiers();
        return null;
    }

    /// <summary>Every connected group, the largest first. Registers nothing.</summary>
    public List<ClumpMatchList> GetMatchClumps()
    {
        FindCandidates(ESearch.Clumps);
        for (var i = 0; i < comboList.Count; i++) RemoveFromClumps(comboList[i]);
        autoMatchBaseList.Clear();
        autoMatchBaseList.AddRange(registerWorkList);
        var clumps = new List<ClumpMatchList>();
        while (registerWorkList.Count > 0)
        {
            TakeGroup(0);
            // Copied, because the next TakeGroup clears the shared list.
            clumps.Add(new ClumpMatchList([.. registerBlockList]));
        }
        clumps.Sort(static (a, b) => b.list.Count.CompareTo(a.list.Count));
        return clumps;
    }

    /// <summary>Registers a filled record. Special pieces and skills may take its pieces away meanwhile.</summary>
    public void RegisterCombo(ComboData combo, bool registerOnly)
    {
        combo.CommitPieceList(false);
        if (TouchPiece?.AssignedSpace is { } touched && combo.ContainsBlock(touched)) combo.SetMergeToSpace(touched);
        ChekcPreMatchPieces(combo);
        // A pre-match effect may have finished the combo; it must then neither go on to the match
        // check nor count.
        if (combo.IsDone) return;
        CheckMatchPoolData(combo, EMatchState.None);
        if (combo.IsDone) return;
        if (!registerOnly) AddComboCount(1, combo.GetCenterPos());
        CountLesson(combo);
    }

    private void RegisterGroups(bool registerOnly)
    {
        while (registerWorkList.Count > 0)
        {
            TakeGroup(0);
            if (registerBlockList.Count >= RuleMinBlockCount) RegisterGroup(registerBlockList, registerOnly);
        }
    }

    /// <summary>
    /// Hands back the record even if registration ended early, so IsDone can already be set.
    /// </summary>
    private ComboData RegisterGroup(List<HexSpace> group, bool registerOnly)
    {
        var combo = GetAvailableComboData();
        combo.Reset();
        combo.AddToBlockList(group);
        RegisterCombo(combo, registerOnly);
        return combo;
    }

    private void ChekcPreMatchPieces(ComboData combo)
    {
        if (combo.IsSpecialErase) return;
        var order = 0;
        // Effects can shrink the list while it is walked: if the piece at index 4 leaves only two
        // blocks, 3 and 2 are passed over and 1 comes next. The order counts only spaces that hold
        // a piece.
        for (var i = combo.BlockList.Count - 1; i >= 0; i--)
            if (i < combo.BlockList.Count && combo.BlockList[i].AssignedPiece is { } piece) piece.ProcPreMatchEff(combo, order++);
    }

    private void CountLesson(ComboData combo)
    {
        if (Tutorial is { } lesson && TouchPiece?.AssignedSpace is { } touched && combo.ContainsBlock(touched)) lesson.AddMatchCount(1);
    }

    // Grows the group of a candidate and takes it out of the candidates.
    private void TakeGroup(int index)
    {
        // The group holds at least its start, so the work list shrinks with each call and the
        // callers' loops end.
        GrowGroup(registerWorkList[index]);
        foreach (var space in registerBlockList) registerWorkList.Remove(space);
    }

    private void GrowGroup(HexSpace start)
    {
        registerBlockList.Clear();
        registerBlockList.Add(start);
        adjacentMatchList.Clear();
        foreach (var space in registerWorkList)
            if (space != start) adjacentMatchList.Add(space);
        // The list grows while it is walked: in a row A, B, C of matching pieces, A pulls in B,
        // and B then pulls in C. Moving spaces out of adjacentMatchList keeps them from being
        // added twice.
        for (var i = 0; i < registerBlockList.Count; i++)
            GetAdjacentMatchHexList(adjacentMatchList, registerBlockList, registerBlockList[i]);
    }

    private void FindCandidates(ESearch search, HexSpace? root = null)
    {
        registerWorkList.Clear();
        var touched = TouchPiece?.AssignedSpace;
        var isFever = IsFollowUpTime;
        foreach (var space in HexList)
        {
            if (space.AssignedPiece is not { } piece || piece.IsVoid || piece.IsBlankType || piece.IsPlayingPieceEffect || piece.CantMatch) continue;
            if (space == touched && IsDraggingSpace && space != root) continue;
            // A piece still on its way to its space doesn't match yet, except the touched one and
            // the root.
            if (space != touched && space != root && !space.IsPieceNearSpace()) continue;
            if (Suits(piece, search, isFever)) registerWorkList.Add(space);
        }
    }

    /// <summary>
    /// Pieces that need a totem size are candidates only during a fever, and then only for Normal,
    /// Hint and Fever.
    /// </summary>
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

    // A space that was refilled after its combo began to pop is free again.
    private void RemoveNormalCombos(List<HexSpace> candidates)
    {
        foreach (var combo in comboList)
        {
            // Combos that are done, still being checked or part of the fever hold nothing back
            // here. A pulsing combo of three with one refilled space holds back two.
            if (combo is not { IsDone: false, IsCheckMatching: false, IsFollowUpCombo: false }) continue;
            foreach (var space in combo.BlockList)
                if (!combo.IsPulsing || (space.AssignedPiece is { } piece && combo.ContainsPiece(piece))) candidates.Remove(space);
        }
    }

    /// <summary>
    /// Takes a running combo's spaces out of the clump search. A follow-up combo below the minimum
    /// size is also cancelled, so GetMatchClumps does change running combos; one of sufficient size
    /// leaves its spaces available.
    /// </summary>
    private void RemoveFromClumps(ComboData combo)
    {
        if (combo.IsDone || combo.IsCheckMatching || (combo.IsFollowUpCombo && combo.BlockList.Count >= RuleMinBlockCount)) return;
        foreach (var space in combo.BlockList) registerWorkList.Remove(space);
        if (combo.IsFollowUpCombo) combo.CancelCombo();
    }

    private IEnumerator<Wait?> CoRegisterLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        RegisterCombos(false);
    }

    /// <summary>One connected group.</summary>
    public sealed record ClumpMatchList(List<HexSpace> list);
}
