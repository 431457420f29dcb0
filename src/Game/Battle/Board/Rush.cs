namespace Rokkaku.Game.Battle.Board;

/// <summary>The extra time after a win: damage is higher, combos pay coins, and no gauge fills.</summary>
public sealed class Rush(PuzzleStage stage)
{
    /// <summary>Index in <c>CharaList</c> of the character whose pieces leave the board when the rush begins.</summary>
    private const int RemovedPiecesCharaIndex = 3;

    private const int NoPieceType = -1;

    public bool IsRushTime { get; private set; }

    public bool CanEnterRush()
    {
        if (IsRushTime || stage.Tutorial is { AllowRush: false } || stage.Rules.RuleFixedRushTime < 0) return false;
        return stage.Rules.RuleFixedRushTime > 0
            || stage.Clock.RemainingTime >= ResourceManager.GlobalDatabase.GetGlobalSettings().fBattleOverKillCutOffTime;
    }

    public void Start()
    {
        stage.Clock.SetRushTime(GetRushLength());
        IsRushTime = true;
        stage.View.StartRush(stage.Clock.RemainingTime);
    }

    /// <summary>Pops the pieces of the team's second helper as one combo, and takes this helper out of the draw for new pieces.</summary>
    public void RemoveCharaFromBoard()
    {
        if (stage.CharaList.ElementAtOrDefault(RemovedPiecesCharaIndex) is not { } chara) return;
        var combo = stage.Combos.GetAvailableComboData();
        combo.Reset();
        stage.Board.AddCharaPiecesToCombo(combo, chara, NoPieceType);
        if (!combo.IsDone)
        {
            stage.Matcher.RegisterCombo(combo, false);
            combo.Pop.StartStandardPulse();
        }
        stage.Combos.FinishCurrentCombos();
        stage.SpawnChooser.BanCharaSpawn(chara);
    }

    /// <summary>Ends the rush early. In a lesson, the player can't do that before the teacher has explained the rush.</summary>
    public void SkipRush()
    {
        if (!IsRushTime) return;
        if (stage.Tutorial is { ShowResult: false })
        {
            stage.PlaySound(SoundId.SE_0040_Buzzer);
            return;
        }
        stage.PlaySound(SoundId.SE_0010_OK);
        stage.Clock.SetBattleTime(0);
    }

    private float GetRushLength()
    {
        if (stage.Tutorial is { } lesson) return lesson.OverrideRushTime;
        if (stage.Rules.RuleFixedRushTime > 0) return stage.Rules.RuleFixedRushTime;
        var lengths = ResourceManager.BattleDatabase.GetScoreConfig().OverKillTime;
        return lengths.Length == 0 ? 0 : lengths[Math.Min((int)MathF.Ceiling(stage.Clock.RemainingTime), lengths.Length - 1)] / 100f;
    }
}
