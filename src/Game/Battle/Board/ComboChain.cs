using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Counts new and growing combos that follow one another quickly enough. Such a chain raises their damage.</summary>
public sealed class ComboChain(PuzzleStage stage)
{
    private static readonly ComboBonusData NoBonusData = new() { ComboScoreBonus = 100 };

    public int ComboCount { get; private set; }

    /// <summary>Seconds until the chain breaks.</summary>
    public float ComboTimer { get; private set; }

    /// <summary>Whether the chain's timer is stopped, as during a fever or the rush.</summary>
    public bool IsTimerStopped => stage.Fever.IsFollowUpTime || stage.FeverEnd.IsProcessingFollowUpEnd || stage.Skills.IsAnySkillActive
        || stage.Rush.IsRushTime || stage.Clock.PauseGameTime || stage.Spawner.IsStoppingSpawn;

    private ComboBonusData CurrentBonusData
    {
        get
        {
            var table = ResourceManager.BattleDatabase.GetScoreConfig().ComboBonusTable;
            return table.Length == 0 ? NoBonusData : table[Math.Min(ComboCount, table.Length - 1)];
        }
    }

    public void AddComboCount(int count, Vector3 position)
    {
        ComboCount += count;
        stage.BattleResult.TotalCobmo += count;
        stage.BattleResult.MaxCombo = Math.Max(stage.BattleResult.MaxCombo, ComboCount);
        stage.View.ScoreAndLifeDisplay.ShowChain(ComboCount, position);
        ResetComboTimer(false);
    }

    /// <param name="checkTime">If set, a chain whose time has run out is ended first.</param>
    public void ResetComboTimer(bool checkTime)
    {
        if (checkTime && ComboTimer <= 0) BreakChain();
        ComboTimer = CurrentBonusData.ComboEndTime / 100f;
    }

    public float GetCurrentComboBonus()
    {
        if (ComboTimer > 0) return CurrentBonusData.ComboScoreBonus / 100f;
        BreakChain();
        return 1;
    }

    public void Tick()
    {
        if (IsTimerStopped) return;
        if (ComboTimer <= 0) BreakChain();
        else ComboTimer -= Engine.GameDeltaTime;
    }

    public void Reset() => (ComboCount, ComboTimer) = (0, 0);

    private void BreakChain()
    {
        if (ComboCount > 0) stage.Events.ConditionCheckComboBreak();
        ComboCount = 0;
    }
}
