/*
 * Plays the board out step by step after the battle's time, with TickGameTimeOver running the
 * handler of the current EndCheckState. The usual path is TimeUp, ProcSkills, ProcBombs,
 * ProcMatching, End. During a rush TimeUp goes straight to ProcMatching, and if a rush can still
 * be entered ProcBombs goes straight to End. The handlers wait for IsBoardStill before they move
 * on, so the call has to be repeated, once a frame as the timers subtract the frame's time.
 */
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Once time is over or the enemy beaten, everything on the board plays out before the battle is decided.</summary>
public sealed partial class PuzzleStage
{
    private const float RespawnWait = 0.1f, FeverCutOff = 0.5f;

    /// <summary>
    /// True while a refill is still due before the next search for matches.
    /// </summary>
    private bool checkRespawn;
    private float timeOverWait;

    public EEndCheckState EndCheckState { get; private set; }

    public void TickGameTimeOver()
    {
        // Set again on each call, so the timer doesn't run out and start a refill by itself.
        // TickLastMatches starts the refills instead.
        StopSpawnTimer = 1;
        SetAllDisabled(true);
        if (FollowUpTimer > FeverCutOff) SetFollowUpTime(FeverCutOff);
        switch (EndCheckState)
        {
            case EEndCheckState.TimeUp: TickTimeUp(); break;
            case EEndCheckState.ProcSkills: TickLastSkills(CanEnterRush()); break;
            case EEndCheckState.ProcBombs: TickLastBombs(CanEnterRush()); break;
            case EEndCheckState.ProcMatching: TickLastMatches(); break;
            case EEndCheckState.End: Decide(); break;
        }
    }

    /// <summary>Every special piece that doesn't stay through the rush becomes a plain one.</summary>
    public void AssignAllStandardPieces()
    {
        foreach (var piece in pieceList)
            if (!piece.IsVoid && !piece.IsStandardType && !piece.PieceType.LeaveAtRush) ReAssignPiece(piece, null, null, false);
    }

    private void TickTimeUp()
    {
        timeOverWait = 0;
        // ShowTimeUp clears showTimeUp, so the display starts once and later ticks reach the
        // branches below.
        if (showTimeUp) ShowTimeUp(!CanEnterRush());
        else if (!IsTimeUpShowing && IsRushTime) StartLastMatches();
        else if (!IsTimeUpShowing && !IsWaitFollowUpEnd && !IsFollowUpTime && !IsProcessingPieceEffects)
        {
            Loans.SkillChargeBlocked.Own = true;
            ProcFinalSkills();
            if (IsBoardStill()) EndCheckState = EEndCheckState.ProcSkills;
        }
    }

    private void ShowTimeUp(bool finishesCombos)
    {
        if (finishesCombos) FinishCurrentCombos();
        HideHint(true);
        PlaySound(SoundId.SE_0560_Timeup);
        timeUpBg?.SetActive(true);
        timeUpDisplay?.PlayEffect();
        showTimeUp = false;
    }

    private void StartLastMatches()
    {
        Loans.SkillChargeBlocked.Own = true;
        checkRespawn = true;
        timeOverWait = RespawnWait;
        EndCheckState = EEndCheckState.ProcMatching;
    }

    /// <summary>
    /// More than a query: while attacks are being processed it also calls CheckPulseStart, so call
    /// it once per tick.
    /// </summary>
    private bool IsBoardStill()
    {
        if (!IsProcessingAttacks) return true;
        CheckPulseStart();
        return false;
    }

    private void TickLastSkills(bool makesPlain)
    {
        Loans.SkillChargeBlocked.Own = true;
        if (!IsBoardStill() || BossPortrait.IsNormalBossAttack) return;
        ProcAllBombs();
        if (makesPlain) AssignAllStandardPieces();
        EndCheckState = EEndCheckState.ProcBombs;
    }

    private void TickLastBombs(bool endsHere)
    {
        if (!IsBoardStill()) return;
        if (endsHere) EndCheckState = EEndCheckState.End;
        else StartLastMatches();
    }

    private void TickLastMatches()
    {
        // Activity on the board demands a new refill and restarts the wait. With frames of 0.04
        // the wait of 0.1 goes to 0.06, 0.02 and -0.02, and the fourth quiet tick refills.
        if (!IsBoardStill())
        {
            checkRespawn = true;
            timeOverWait = RespawnWait;
        }
        else if (!checkRespawn) MatchOnceMore();
        else if (timeOverWait > 0) timeOverWait -= Engine.GameDeltaTime;
        else
        {
            // StartSpawnMode returns at once while the timer is above zero, so it has to be
            // cleared first. The next call sets it again, which doesn't halt a fill that has
            // begun.
            StopSpawnTimer = 0;
            StartSpawnMode();
            checkRespawn = false;
        }
    }

    private void MatchOnceMore()
    {
        if (!AllPiecesStable()) return;
        RegisterComboPieces(false);
        // A combo that isn't done keeps the state. Once its attacks make the board busy,
        // TickLastMatches refills and searches again, until a search leaves none open.
        if (!comboList.Exists(static c => !c.IsDone)) EndCheckState = EEndCheckState.End;
    }

    private void Decide()
    {
        if (BossPortrait.Life == 0 || StageInfo.IsForScore) StartWin();
        else StartLost();
    }
}
