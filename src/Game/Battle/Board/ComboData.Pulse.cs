/*
 * Drives a combo from its first glow to its payout. StartStandardPulse computes the damage and
 * sets PulseTimer, TickData counts the timer down, and EndPulse then clears the combo, which deals
 * the damage through DealScore. A fever combo passes through EndPulse twice: first it begins to
 * pop and is paid, then it is cleared. CancelCombo leaves this path early, while
 * FinishComboImmediate and SetProjectileCombo set a new timer.
 */
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The pulse: pieces light up, fold together and pop; then the combo pays.</summary>
public sealed partial class ComboData
{
    private const float PayoutDelay = 0.25f, RearmTime = 0.25f, ClearedPause = 0.1f, FinishTime = 0.15f, FinishPopTime = 0.1f;

    private readonly List<PieceBase> matchingList = [];

    public void StartStandardPulse()
    {
        stage.News.CheckComboPoolData(this);
        // An effect may take pieces out of the combo.
        matchingList.Clear();
        stage.Board.HexToPieceList(matchingList, blockList);
        foreach (var piece in matchingList)
        {
            piece.RegisterPieceData();
            piece.ProcMatchEff(this);
        }
        // The effects may have emptied the combo. If not, pieceList is rebuilt by force, because
        // it can still hold what was listed before them.
        if (IsDone) return;
        CommitPieceList(true);
        if (!ContainsBlock(MergeToSpace) || MergeToSpace!.AssignedPiece is null) MergeToSpace = pieceList.FirstOrDefault()?.AssignedSpace;
        var lastPop = SetupTiming();
        MergeVisualPieces();
        IsFixedPulseTimer = false;
        // The payout waits 0.25 seconds after the last pop: if that comes at 0.6, the timer starts
        // at 0.85.
        PulseTimer = lastPop + PayoutDelay;
        IsPulsing = true;
        ProcessScoreAndCoins(1);
    }

    /// <summary>Lights the pieces of a fever combo, which stay.</summary>
    public void StartFollowUpPulse()
    {
        foreach (var space in blockList) space.AssignedPiece?.ShowPulse(true, 0, false, false);
        MergeVisualPieces();
    }

    public void ProcessScoreAndCoins(float scale) => ProcessScoreAndCoins(stage.BossPortrait.GetDisplayPos(), scale);

    /// <summary>
    /// Coins are credited at once, while the damage waits in CalculatedScore for DealScore. During
    /// the rush, a second call would add coins and count the combo again.
    /// </summary>
    public void ProcessScoreAndCoins(System.Numerics.Vector3 position, float scale)
    {
        CommitPieceList(false);
        var coins = CalculateCoins();
        if (coins != 0) stage.Score.AddCoins(coins);
        ShowCoin(coins, scale);
        CalculatedScore = CalculateScore();
        (scorePos, scoreScale) = (position, scale);
    }

    public void TickData()
    {
        var seconds = Engine.GameDeltaTime;
        if (resetTime > 0) resetTime -= seconds;
        if (PulseTimer > 0)
        {
            PulseTimer -= seconds;
            // If the folding isn't done when the timer runs out, the next tick sets the timer to
            // RearmTime, so this check is repeated about 0.25 seconds later.
            if (PulseTimer <= 0 && IsAllFoldingDone) EndPulse(seconds);
        }
        else if (!IsDone) PulseTimer = RearmTime;
    }

    /// <summary>Pays what was computed, once.</summary>
    public void DealScore()
    {
        if (CalculatedScore == 0) return;
        CalculatedScore = stage.Score.AddTotalDamage(CalculatedScore, IsFollowUpCombo, false, IsSkillCombo);
        if (IsFollowUpCombo) stage.News.ConditionCheckTotemSize(this);
        else
        {
            ShowDamage(CalculatedScore, scorePos, scoreScale);
            stage.News.ConditionCheckNormalPlayerAtk(this);
        }
        stage.Fever.TryStartFollowUp(false);
        CalculatedScore = 0;
    }

    public void ClearCombo()
    {
        PulseTimer = 0;
        // Comes before the lists are cleared, since ShowDamage shows nothing while pieceList is
        // empty.
        DealScore();
        foreach (var space in blockList)
            if (space.AssignedPiece is { BombCanceled: true } piece) piece.SetBombCancel(false);
        blockList.Clear();
        pieceList.Clear();
        resetTime = ClearedPause;
        prevShapeData = new ShapeData();
        if (!stage.Skills.IsAnySkillActive && !WasCanceled) stage.Board.RePopulateBlocks();
    }

    /// <summary>Lets the pieces go. A normal combo still pays what its pulse has earned.</summary>
    public void CancelCombo()
    {
        CommitPieceList(true);
        foreach (var space in blockList) space.SetPieceToFollowUpCombo(false);
        foreach (var piece in pieceList)
        {
            piece.SetToFollowUpCombo(false);
            piece.Stay();
        }
        PulseTimer = 0;
        // Needs IsFollowUpCombo and pieceList as they were, so both are reset afterwards. Damage
        // of a fever combo is dropped instead: CalculatedScore is 0 by the time ClearCombo calls
        // DealScore.
        if (!IsFollowUpCombo) DealScore();
        pieceList.Clear();
        IsFollowUpCombo = false;
        // Set before ClearCombo, which then doesn't refill the board.
        WasCanceled = true;
        CalculatedScore = 0;
        ClearCombo();
    }

    public void FinishComboImmediate()
    {
        CommitPieceList(false);
        foreach (var piece in pieceList)
        {
            if (!piece.IsPulsing || piece.IsFolding) continue;
            piece.SetFoldToPos(piece.AssignedSpace);
            piece.OverridePulseTime(FinishPopTime);
        }
        IsFixedPulseTimer = false;
        // Runs 0.05 seconds longer than the pop time given to the pieces, so that they can finish
        // before TickData ends the pulse.
        PulseTimer = FinishTime;
    }

    /// <summary>Something flies to each piece and takes it along.</summary>
    public void SetProjectileCombo(System.Numerics.Vector3 start)
    {
        CommitPieceList(false);
        EnemyAttackProjectile? projectile = null;
        foreach (var piece in pieceList)
        {
            if (piece.AssignedSpace is not { } space) continue;
            projectile = stage.View.GetRushAttackProjectile();
            piece.SetFoldToPos(space);
            piece.OverridePulseTime(projectile.TravelTime);
            projectile.StartFlyTo(start, space);
        }
        stage.PlaySound(SoundId.SE_1000_TotemShoot);
        IsFixedPulseTimer = false;
        // Goes by the last projectile: with a travel time of 0.4 and 0.2 after arrival, the timer
        // is 1.1. Without pieces it is 0.5.
        PulseTimer = (projectile is null ? 0 : projectile.TravelTime + projectile.PostArriveTime) + 0.5f;
    }

    private void EndPulse(float seconds)
    {
        if (IsEnemyCombo)
            foreach (var model in stage.View.Models.Take(2)) model?.PlayShake();
        if (IsFollowUpCombo)
        {
            // The fever flag stays set until the payout is over, so that the fever formula is
            // used. DealScore leaves CalculatedScore at 0, so the pulse started here ends in
            // ClearCombo without paying again.
            StartStandardPulse();
            DealScore();
            IsFollowUpCombo = false;
        }
        else if (IsDone || IsEnemyCombo || processedScore)
        {
            ClearCombo();
            stage.Hint.HideHint(true);
        }
        else ErrorTime -= seconds;
    }
}
