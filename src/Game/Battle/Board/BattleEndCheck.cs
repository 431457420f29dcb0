/*
 * Leads from the end of play to the win or loss, one step for each call of TickGameTimeOver, with
 * EndCheckState holding the step. A step that can't finish yet leaves the state alone and is tried
 * again in the next call. During a rush, the first step jumps to the last matches; with a rush
 * still to come, these are left out. Only Reset leads out of End, so it has to come before another
 * round.
 */
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Skills;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Once the time is up or the enemy beaten, lets the last combos pop. Then decides whether the battle is won or lost.</summary>
public sealed class BattleEndCheck(PuzzleStage stage)
{
    /// <summary>The end of a battle, or of a round of practice, shortens the rest of a fever to this many seconds.</summary>
    public const float MaxFeverTimeAtTimeUp = 0.5f;

    private const float SecondsBeforeRefill = 0.1f;

    private bool checkRespawn;
    private float secondsUntilRefill;
    private ComboData? finalSkillCombo;

    public EEndCheckState EndCheckState { get; private set; }

    /// <summary>Goes back to the first step.</summary>
    public void Reset() => EndCheckState = EEndCheckState.TimeUp;

    public void TickGameTimeOver()
    {
        // Renewed in each call before the step runs, because TickLastMatches sets it to 0 when it
        // wants new pieces.
        stage.Spawner.SetStopSpawnTimer(1);
        foreach (var piece in stage.Board.PieceList) piece.View.SetDisabled(!FinalSkillComboContains(piece));
        // TickTimeUp waits for the fever to end, so this keeps the wait short: 4 seconds left
        // become 0.5, while 0.3 stay.
        if (stage.Fever.FollowUpTimer > MaxFeverTimeAtTimeUp) stage.Fever.SetFollowUpTime(MaxFeverTimeAtTimeUp);
        switch (EndCheckState)
        {
            case EEndCheckState.TimeUp: TickTimeUp(); break;
            case EEndCheckState.ProcSkills: TickWaitForLastSkills(); break;
            case EEndCheckState.ProcBombs: TickWaitForLastBombs(); break;
            case EEndCheckState.ProcMatching: TickLastMatches(); break;
            case EEndCheckState.End: StartWinOrLoss(); break;
        }
    }

    public void ShowTimeUp(bool finishesCombos)
    {
        if (finishesCombos) stage.Combos.FinishCurrentCombos();
        stage.Hint.HideHint(true);
        stage.View.ClockView.ShowTimeUp();
    }

    /// <summary>
    /// Returns true only if no attacks were being processed at the time of the call. Otherwise it
    /// prods the combos and the caller has to ask again.
    /// </summary>
    public bool TryFinishCombos()
    {
        if (!stage.Combos.IsProcessingAttacks) return true;
        stage.Combos.CheckPulseStart();
        return false;
    }

    /// <summary>
    /// If the enemy is beaten with time left, ConsumeTimeUp returns false and the time-up display
    /// is skipped.
    /// </summary>
    private void TickTimeUp()
    {
        if (stage.Clock.ConsumeTimeUp()) ShowTimeUp(!stage.Rush.CanEnterRush());
        else if (stage.View.ClockView.IsTimeUpShowing) return;
        else if (stage.Rush.IsRushTime) StartLastMatches();
        else if (!stage.FeverEnd.IsWaitFollowUpEnd && !stage.Fever.IsFollowUpTime && !stage.Board.IsProcessingPieceEffects)
        {
            stage.Modifiers.SkillChargeBlocked.BaseValue = true;
            // Called again until the combos are finished, and before that check, so that a second
            // full gauge gets its turn once the first combo is done.
            ProcFinalSkills();
            if (TryFinishCombos()) EndCheckState = EEndCheckState.ProcSkills;
        }
    }

    /// <summary>
    /// Uses up a full skill gauge before the battle ends or the rush begins. As a bonus, pieces of its character pop as one combo. If there are none,
    /// the other gauge has its turn at once.
    /// </summary>
    private void ProcFinalSkills()
    {
        if (finalSkillCombo is { IsDone: false }) return;
        for (var index = 0; index < SkillManager.SlotCount; index++)
            if (stage.Gauges.CanUseSkill(index) && PopPiecesOfCharacter(index)) return;
    }

    private bool PopPiecesOfCharacter(int index)
    {
        finalSkillCombo = stage.Combos.GetAvailableComboData();
        finalSkillCombo.Reset();
        stage.Board.AddCharaPiecesToCombo(finalSkillCombo, stage.CharaList[index], PieceType.StandardBombId);
        // If the combo is still done after Reset and the search, no piece has joined it.
        var hasPieces = !finalSkillCombo.IsDone;
        if (hasPieces)
        {
            stage.Matcher.RegisterCombo(finalSkillCombo, false);
            finalSkillCombo.Pop.StartStandardPulse();
            finalSkillCombo.Pop.SetProjectileCombo((stage.View.Models.ElementAtOrDefault(index)?.Node ?? stage.Node).WorldPosition);
            stage.View.AnnounceFinalSkillCombo(index);
        }
        // Emptied even if no pieces were found. A gauge left full could be picked again in the
        // next call.
        stage.Gauges.SetSkillGauge((ECharaRank)index, 0);
        stage.PlaySound(SoundId.SE_1070_LastBonus);
        return hasPieces;
    }

    private bool FinalSkillComboContains(PieceBase piece) => finalSkillCombo is { IsDone: false } bonus && bonus.ContainsPiece(piece);

    private void StartLastMatches()
    {
        // Needed here too, since TickTimeUp comes here in a rush without blocking the charge.
        stage.Modifiers.SkillChargeBlocked.BaseValue = true;
        checkRespawn = true;
        secondsUntilRefill = SecondsBeforeRefill;
        EndCheckState = EEndCheckState.ProcMatching;
    }

    private void TickWaitForLastSkills()
    {
        stage.Modifiers.SkillChargeBlocked.BaseValue = true;
        if (!TryFinishCombos() || stage.BossPortrait.Attacks.IsNormalBossAttack) return;
        ProcAllBombs();
        if (stage.Rush.CanEnterRush()) stage.Board.AssignAllStandardPieces();
        EndCheckState = EEndCheckState.ProcBombs;
    }

    private void ProcAllBombs()
    {
        // FindAll returns a new list, so a tap may change PieceList without upsetting the loop.
        foreach (var piece in stage.Board.PieceList.FindAll(static p => p.IsBoxType))
        {
            stage.BoardInput.ProcTapEffect(piece);
            stage.PlaySound(SoundId.SE_1070_LastBonus);
        }
    }

    private void TickWaitForLastBombs()
    {
        if (!TryFinishCombos()) return;
        if (stage.Rush.CanEnterRush()) EndCheckState = EEndCheckState.End;
        else StartLastMatches();
    }

    /// <summary>
    /// Repeats refill and match until a match finds nothing. Unfinished combos restart the delay:
    /// in frames of 0.04 seconds, 0.1 then falls to 0.06, 0.02 and -0.02, and the fourth call
    /// refills.
    /// </summary>
    private void TickLastMatches()
    {
        if (!TryFinishCombos())
        {
            checkRespawn = true;
            secondsUntilRefill = SecondsBeforeRefill;
        }
        else if (!checkRespawn) MatchOnceMore();
        else if (secondsUntilRefill > 0) secondsUntilRefill -= Engine.GameDeltaTime;
        else
        {
            stage.Spawner.SetStopSpawnTimer(0);
            stage.Spawner.StartSpawnMode();
            checkRespawn = false;
        }
    }

    private void MatchOnceMore()
    {
        if (!stage.Board.AllPiecesStable()) return;
        stage.Matcher.RegisterComboPieces(false);
        if (!stage.Combos.ComboPool.Exists(static c => !c.IsDone)) EndCheckState = EEndCheckState.End;
    }

    /// <summary>
    /// StartLost can decline, for example during an enemy's attack animation. The state stays at
    /// End, so the next call asks again.
    /// </summary>
    private void StartWinOrLoss()
    {
        if (stage.End.CountsAsWon) stage.End.StartWin();
        else stage.End.StartLost();
    }
}
