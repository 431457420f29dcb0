using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Manages the combos on the board: finds the one that a piece belongs to, and starts to pop those that are waiting.</summary>
public sealed class Combos(PuzzleStage stage)
{
    /// <summary>Whether any combo is pulsing or popping, or belongs to a fever.</summary>
    public bool HasLitGroup => ComboPool.Exists(static c => !c.IsDone && (c.Pop.IsPulsing || c.IsFollowUpCombo));

    /// <summary>Whether a combo isn't done yet, or the ability of a special piece is taking effect.</summary>
    public bool IsProcessingAttacks => ComboPool.Exists(static c => !c.IsDone) || stage.Board.IsProcessingPieceEffects;

    public bool DoesFollowUpComboExist
    {
        get
        {
            foreach (var combo in ComboPool)
                if (combo is { IsDone: false, IsFollowUpCombo: true }) return true;
            return false;
        }
    }

    /// <summary>The records of all combos, including those that are free to be reused.</summary>
    public List<ComboData> ComboPool { get; } = [];

    /// <summary>Returns a free combo record, which the caller has to reset and fill.</summary>
    public ComboData GetAvailableComboData()
    {
        foreach (var combo in ComboPool)
            if (combo.IsReady) return combo;
        var made = new ComboData(stage);
        ComboPool.Add(made);
        return made;
    }

    /// <summary>
    /// Starts to pop the combos that aren't popping yet, except for those that wait for a fever's end and those on which a skill or a bomb is still
    /// working. Returns whether there were any to start.
    /// </summary>
    public bool CheckPulseStart()
    {
        var hasStarted = false;
        for (var i = 0; i < ComboPool.Count; i++)
        {
            if (ComboPool[i] is not { IsDone: false, Pop.IsPulsing: false, IsFollowUpCombo: false, IsSpecialUse: false } combo) continue;
            StartComboPulse(combo);
            hasStarted = true;
        }
        return hasStarted;
    }

    public void StartComboPulse(ComboData combo)
    {
        combo.Pop.StartStandardPulse();
        ReserveBomb(combo);
    }

    public void FinishCurrentCombos()
    {
        CheckPulseStart();
        for (var i = 0; i < ComboPool.Count; i++)
            if (ComboPool[i] is { IsDone: false, IsFollowUpCombo: false, IsSpecialUse: false } combo) combo.Pop.FinishComboImmediate();
    }

    public bool IsInComboList(PieceBase? piece) => IsInComboList(piece?.AssignedSpace);

    public bool IsInComboList(HexSpace? space)
    {
        foreach (var combo in ComboPool)
            if (combo.ContainsBlock(space)) return true;
        return false;
    }

    public bool IsInNormalComboList(PieceBase? piece) => IsInNormalComboList(piece?.AssignedSpace);

    public bool IsInNormalComboList(HexSpace? space)
    {
        foreach (var combo in ComboPool)
            if (combo is { IsDone: false, IsFollowUpCombo: false } && combo.ContainsBlock(space)) return true;
        return false;
    }

    public ComboData? GetAssignedCombo(HexSpace? space)
    {
        foreach (var combo in ComboPool)
            if (!combo.IsDone && combo.ContainsBlock(space)) return combo;
        return null;
    }

    public List<ComboData> GetAllActiveCombos() => ComboPool.FindAll(static c => !c.IsDone);

    public List<ComboData> GetActiveComboList() => GetAllActiveCombos();

    public ComboData? GetAssignedFollowUpCombo(HexSpace? space)
    {
        foreach (var combo in ComboPool)
            if (combo is { IsDone: false, IsFollowUpCombo: true } && combo.ContainsBlock(space)) return combo;
        return null;
    }

    public ComboData? GetAssignedFollowUpCombo(PieceBase? piece)
    {
        foreach (var combo in ComboPool)
            if (piece is not null && combo is { IsDone: false, IsFollowUpCombo: true } && combo.ContainsPiece(piece)) return combo;
        return null;
    }

    /// <summary>Lets the combos of a fever pop one after the other.</summary>
    public void AttackAllFollowUp()
    {
        var start = 0f;
        foreach (var combo in ComboPool)
        {
            if (combo is not { IsDone: false, IsFollowUpCombo: true }) continue;
            combo.Pop.SetPulseTimer(start + 0.01f);
            start += combo.PopScheduler.GetFollowUpPopTime() + stage.Board.PieceList[0].FollowUpPopDelay;
        }
    }

    public void ResetFollowUpCombo(ComboData combo)
    {
        if (combo is { IsDone: false, IsFollowUpCombo: true }) combo.CancelCombo();
    }

    public void ResetFollowUpCombos(IReadOnlyList<ComboData> combos)
    {
        for (var i = 0; i < combos.Count; i++) ResetFollowUpCombo(combos[i]);
    }

    public void ResetAllFollowUpCombos() => ResetFollowUpCombos(ComboPool);

    /// <summary>
    /// Returns whether a column has spaces of a combo. Combos that wait for a fever's end don't count, nor those that a skill or a bomb holds back.
    /// </summary>
    public bool IsNormalComboInRow(int column)
    {
        foreach (var combo in ComboPool)
            if (combo is { IsDone: false, IsFollowUpCombo: false, IsSpecialUse: false } && combo.ContainsSpaceAt(column)) return true;
        return false;
    }

    public void Tick(bool withFollowUp)
    {
        for (var i = 0; i < ComboPool.Count; i++)
            if (withFollowUp || !ComboPool[i].IsFollowUpCombo) ComboPool[i].TickData();
    }

    /// <summary>Updates only the combos that are done, so that their records can be reused even while a skill has stopped time.</summary>
    public void TickFinished()
    {
        foreach (var combo in ComboPool)
            if (combo.IsDone) combo.TickData();
    }

    public void Clear()
    {
        foreach (var combo in ComboPool) combo.Reset();
        ComboPool.Clear();
    }

    // Reserves the bomb that a large combo leaves behind, unless a skill has reserved one already.
    private void ReserveBomb(ComboData combo)
    {
        if (stage.Tutorial is { NoBombs: true } || stage.Rush.IsRushTime || combo.IsFollowUpCombo
            || stage.Clock.IsGameTimeOver || !combo.BombPlacement.CanCreateBomb() || combo.HasPieceWhere(static p => p.IsBombReserve))
            return;
        var touched = combo.ContainsBlock(stage.BoardInput.TouchPiece?.AssignedSpace) ? stage.BoardInput.TouchPiece : null;
        (combo.PopScheduler.MergeToSpace?.AssignedPiece ?? touched ?? combo.PieceList.FirstOrDefault())?.SetBombReserve(true);
    }
}
