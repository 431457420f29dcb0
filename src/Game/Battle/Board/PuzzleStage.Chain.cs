/*
 * Holds the length of the current chain and the time left to continue it, and derives the score
 * bonus from both. AddComboCount lengthens the chain and restarts the timer, UpdateCombo runs it
 * down, and BreakChain sets the count back to 0. The popup follows these steps.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Combos that follow one another in time make a chain, which raises their scores.</summary>
public sealed partial class PuzzleStage
{
    private static readonly ComboBonusData NoBonus = new() { ComboScoreBonus = 100 };

    private readonly Vector3 comboOffset = new(0, 0, -1150);
    private ComboPopup? comboPopup;

    public int ComboCount { get; private set; }

    /// <summary>Seconds until the chain breaks.</summary>
    public float ComboTimer { get; private set; }

    public Vector3 ComboPos => (comboPopup?.Node.Position ?? Vector3.Zero) - comboOffset;

    /// <summary>
    /// Counts past the end of the table use its last entry: with 10 entries, a count of 25 reads
    /// entry 9.
    /// </summary>
    private ComboBonusData ChainEntry
    {
        get
        {
            var table = ResourceManager.BattleDatabase.GetScoreConfig().ComboBonusTable;
            return table.Length == 0 ? NoBonus : table[Math.Min(ComboCount, table.Length - 1)];
        }
    }

    public void AddComboCount(int count, Vector3 position)
    {
        ComboCount += count;
        BattleResult.TotalCobmo += count;
        BattleResult.MaxCombo = Math.Max(BattleResult.MaxCombo, ComboCount);
        updateMission = true;
        comboPopup?.ShowCombo(ComboCount, position + comboOffset);
        // Comes after the count is raised, so the new entry sets the time. Passing true here could
        // wipe out the combos just added.
        ResetComboTimer(false);
    }

    /// <param name="checkTime">A chain whose time has run out breaks first.</param>
    public void ResetComboTimer(bool checkTime)
    {
        if (checkTime && ComboTimer <= 0) BreakChain();
        ComboTimer = ChainEntry.ComboEndTime / 100f;
    }

    /// <summary>
    /// Reading the bonus can change state: once the time is up it breaks the chain. A
    /// ComboScoreBonus of 150 gives 1.5.
    /// </summary>
    public float GetCurrentComboBonus()
    {
        if (ComboTimer > 0) return ChainEntry.ComboScoreBonus / 100f;
        BreakChain();
        return 1;
    }

    private void UpdateCombo()
    {
        // The timer stands here, and a popup that had begun to hide is shown again.
        if (IsFollowUpTime || IsProcessingFollowUpEnd || IsAnySkillActive || IsRushTime || PauseGameTime || IsStoppingSpawn)
        {
            if (comboPopup is { IsPlayingHide: true } popup && ComboCount > 0) popup.ShowCombo(ComboCount, popup.Node.Position);
        }
        else if (ComboTimer <= 0)
        {
            BreakChain();
            HideChain(0);
        }
        else
        {
            ComboTimer -= Engine.GameDeltaTime;
            // Hiding starts early, so that the animation ends together with the chain.
            if (ComboTimer < comboPopup?.HideAnimDuration) HideChain(ComboTimer);
        }
    }

    private void BreakChain()
    {
        // Told before the count is cleared, so listeners can still read it; the test keeps
        // repeated calls silent.
        if (ComboCount > 0) ConditionCheckComboBreak();
        ComboCount = 0;
    }

    private void HideChain(float secondsLeft)
    {
        if (comboPopup is { IsPlayingHide: false } popup) popup.StartHide(secondsLeft);
    }
}
