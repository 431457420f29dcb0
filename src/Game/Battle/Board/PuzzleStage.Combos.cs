/*
 * Holds the records of the combos and answers which combo a space belongs to. Records are taken
 * from comboList again when they are ready. A combo waits until CheckPulseStart or
 * FinishCurrentCombos starts it through StartComboPulse, which also reserves its bomb. The lookups
 * differ in which of the flags IsDone, IsPulsing and IsFollowUpCombo they heed, so choose between
 * them with care.
 */
using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The combos on the board: who is in one, who hears of them, when they start to pop.</summary>
public sealed partial class PuzzleStage
{
    /// <summary>A free record, to be reset and filled.</summary>
    public ComboData GetAvailableComboData()
    {
        foreach (var combo in comboList)
            if (combo.IsReady) return combo;
        // The list grows only when no record is ready.
        var made = new ComboData(this);
        comboList.Add(made);
        return made;
    }

    /// <summary>Starts the waiting combos. True when there was one.</summary>
    public bool CheckPulseStart()
    {
        var hasStarted = false;
        // Goes by index, which stays valid if a combo is added meanwhile; a foreach would throw.
        for (var i = 0; i < comboList.Count; i++)
        {
            if (comboList[i] is not { IsDone: false, IsPulsing: false, IsFollowUpCombo: false, IsSpecialUse: false } combo) continue;
            StartComboPulse(combo);
            hasStarted = true;
        }
        return hasStarted;
    }

    public void StartComboPulse(ComboData combo)
    {
        combo.StartStandardPulse();
        ReserveBomb(combo);
    }

    public void FinishCurrentCombos()
    {
        // Waiting combos have to pulse, and get their bomb, before they are finished. Fever and
        // special use combos are left alone.
        CheckPulseStart();
        for (var i = 0; i < comboList.Count; i++)
            if (comboList[i] is { IsDone: false, IsFollowUpCombo: false, IsSpecialUse: false } combo) combo.FinishComboImmediate();
    }

    public bool IsInComboList(PieceBase? piece) => IsInComboList(piece?.AssignedSpace);

    /// <summary>
    /// Asks the finished records too, unlike IsInNormalComboList and GetAssignedCombo.
    /// </summary>
    public bool IsInComboList(HexSpace? space)
    {
        foreach (var combo in comboList)
            if (combo.ContainsBlock(space)) return true;
        return false;
    }

    public bool IsInNormalComboList(PieceBase? piece) => IsInNormalComboList(piece?.AssignedSpace);

    public bool IsInNormalComboList(HexSpace? space)
    {
        foreach (var combo in comboList)
            if (combo is { IsDone: false, IsFollowUpCombo: false } && combo.ContainsBlock(space)) return true;
        return false;
    }

    /// <summary>
    /// Fever and special use combos are found as well, so callers such as ProcTapEffect test the
    /// flags themselves.
    /// </summary>
    public ComboData? GetAssignedCombo(HexSpace? space)
    {
        foreach (var combo in comboList)
            if (!combo.IsDone && combo.ContainsBlock(space)) return combo;
        return null;
    }

    /// <summary>A group glows on the board.</summary>
    public bool HasLitGroup => comboList.Exists(static c => !c.IsDone && (c.IsPulsing || c.IsFollowUpCombo));

    public List<ComboData> GetAllActiveCombos() => comboList.FindAll(static c => !c.IsDone);

    /// <summary>
    /// Fills the caller's list and drops what was in it; the overload without a parameter makes a
    /// new list each time.
    /// </summary>
    public void GetAllActiveCombos(List<ComboData> result)
    {
        result.Clear();
        foreach (var combo in comboList)
            if (!combo.IsDone) result.Add(combo);
    }

    public List<ComboData> GetActiveComboList() => GetAllActiveCombos();

    public List<ComboData> GetActiveNormalCombos() => comboList.FindAll(IsActiveNormal);

    /// <summary>
    /// Combos that still wait for their pulse aren't included, but those of special use are.
    /// </summary>
    private static bool IsActiveNormal(ComboData combo) => combo is { IsDone: false, IsPulsing: true, IsFollowUpCombo: false };
}
