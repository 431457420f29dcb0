using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Villain;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Lets the pieces of a combo light up and pop, deals the combo's damage, and clears the combo.</summary>
public sealed class ComboPopping(PuzzleStage stage, ComboData combo)
{
    private const float DamageDelay = 0.25f, RetryInterval = 0.25f, FinishTime = 0.15f, FinishPopTime = 0.1f;

    private readonly List<PieceBase> poppingPieces = [];

    public bool IsPulsing { get; private set; }

    /// <summary>Seconds until an ordinary combo can deal its damage, or until a fever's combo can begin to pop.</summary>
    public float PulseTimer { get; private set; }

    public bool IsFixedPulseTimer { get; private set; }

    public bool Activate => PulseTimer <= 0;

    public bool IsAllPulsingDone => combo.IsDone || !combo.HasPieceWhere(static p => p.Pop.IsPulseWaiting);

    public bool IsAllFoldingDone => combo.IsDone
        || (IsAllPulsingDone
            && (stage.Fever.IsFollowUpTime || stage.FeverEnd.IsWaitFollowUpEnd || !combo.HasPieceWhere(static p => p.Pop.IsFolding)));

    public void ResetPulse()
    {
        IsPulsing = IsFixedPulseTimer = false;
        PulseTimer = 0;
    }

    public void SetPulsing(bool set) => IsPulsing = set;

    public void SetFixedPulseTimer(bool set) => IsFixedPulseTimer = set;

    public void SetPulseTimer(float seconds) => PulseTimer = IsFixedPulseTimer ? PulseTimer : seconds;

    /// <summary>Sets the timer to 0, even while <see cref="SetPulseTimer"/> can't change it.</summary>
    public void ClearPulseTimer() => PulseTimer = 0;

    public void StartStandardPulse()
    {
        stage.Events.CheckComboPoolData(combo);
        StartMatchAbilities();
        if (combo.IsDone) return;
        combo.CommitPieceList(true);
        var lastPop = combo.PopScheduler.StartPiecePops();
        combo.LargePieceMaker.MergeVisualPieces();
        RestartPulseTimer(lastPop + DamageDelay);
        IsPulsing = true;
        combo.DamageCalculator.ProcessScoreAndCoins(1);
    }

    /// <summary>Marks the pieces of a fever combo as pulsing, though they don't pop yet, and shows squares of them as large pieces.</summary>
    public void StartFollowUpPulse()
    {
        foreach (var space in combo.BlockList) space.AssignedPiece?.Pop.ShowPulse(true, 0, false, false);
        combo.LargePieceMaker.MergeVisualPieces();
    }

    public void TickPulse(float seconds)
    {
        if (PulseTimer > 0)
        {
            PulseTimer -= seconds;
            if (PulseTimer <= 0 && IsAllFoldingDone) HandlePulseEnd();
        }
        else if (!combo.IsDone) PulseTimer = RetryInterval;
    }

    public void FinishComboImmediate()
    {
        combo.CommitPieceList(false);
        foreach (var piece in combo.PieceList)
        {
            if (!piece.Pop.IsPulsing || piece.Pop.IsFolding) continue;
            piece.Pop.SetFoldToPos(piece.AssignedSpace);
            piece.Pop.OverridePulseTime(FinishPopTime);
        }
        RestartPulseTimer(FinishTime);
    }

    /// <summary>Sends a projectile to each piece. The piece pops when it is hit.</summary>
    public void SetProjectileCombo(System.Numerics.Vector3 start)
    {
        combo.CommitPieceList(false);
        EnemyAttackProjectile? projectile = null;
        foreach (var piece in combo.PieceList)
        {
            if (piece.AssignedSpace is not { } space) continue;
            projectile = stage.View.GetRushAttackProjectile();
            piece.Pop.SetFoldToPos(space);
            piece.Pop.OverridePulseTime(projectile.TravelTime);
            projectile.StartFlyTo(start, space);
        }
        stage.PlaySound(SoundId.SE_1000_TotemShoot);
        RestartPulseTimer((projectile is null ? 0 : projectile.TravelTime + projectile.PostArriveTime) + 0.5f);
    }

    private void RestartPulseTimer(float seconds) => (IsFixedPulseTimer, PulseTimer) = (false, seconds);

    // Starts the match abilities of all pieces. These may remove pieces from the combo, so the loop uses a list of its own.
    private void StartMatchAbilities()
    {
        poppingPieces.Clear();
        stage.Board.HexToPieceList(poppingPieces, combo.BlockList);
        foreach (var piece in poppingPieces)
        {
            piece.Pop.RegisterPieceData();
            piece.ProcMatchEff(combo);
        }
    }

    private void HandlePulseEnd()
    {
        if (combo.IsEnemyCombo)
            foreach (var model in stage.View.Models.Take(2)) model?.PlayShake();
        if (combo.IsFollowUpCombo)
        {
            StartStandardPulse();
            combo.DamageCalculator.DealScore();
            combo.SetFollowUpCombo(false);
        }
        else if (combo.IsDone || combo.IsEnemyCombo || combo.DamageCalculator.IsCalculated)
        {
            combo.ClearCombo();
            stage.Hint.HideHint(true);
        }
    }
}
