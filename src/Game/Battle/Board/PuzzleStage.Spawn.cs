/*
 * Fills empty spaces with pooled pieces, at most one per tick of the spawn state. StartSpawnMode
 * collects the reusable pieces and sets Spawn; TickSpawnState then calls TrySpawnPiece until no
 * space accepts a piece, which sets Drop, and a later tick sets Wait. reuseList is rebuilt at each
 * start and emptied when the round ends, so its content counts only in between. Both the stop
 * timer and CoSpawnLater lead back to StartSpawnMode.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Board;

/// <summary>New pieces: one a frame, into the last empty space, from above.</summary>
public sealed partial class PuzzleStage
{
    private const float SpawnHeight = 300;

    private readonly List<PieceBase> reuseList = [];
    private bool isFirstSpawn = true;
    /// <summary>
    /// A count rather than a flag, since delayed starts can overlap: with two of them running,
    /// IsQueuedSpawnDelay stays true until both have finished.
    /// </summary>
    private int spawnDelayCounter;

    public ESpawnState SpawnState { get; private set; }

    public bool IsSpawning => SpawnState == ESpawnState.Spawn;

    /// <summary>Seconds for which nothing spawns.</summary>
    public float StopSpawnTimer { get; private set; }

    public bool IsStoppingSpawn => StopSpawnTimer > 0 || Loans.SpawnStopped.Value;

    public bool IsQueuedSpawnDelay => spawnDelayCounter > 0;

    public void SetStopSpawnTimer(float seconds) => StopSpawnTimer = seconds;

    /// <summary>Lets the columns settle and starts to fill them.</summary>
    public void StartSpawnMode()
    {
        if (IsStoppingSpawn || IsProcessingFollowUpEnd) return;
        SpawnState = ESpawnState.Spawn;
        reuseList.Clear();
        foreach (var piece in pieceList)
            if (!IsInComboList(piece)) Recycle(piece);
        ReOrderPieces();
    }

    public void EndSpawnMode()
    {
        SpawnState = ESpawnState.Drop;
        reuseList.Clear();
    }

    public bool TrySpawnPiece()
    {
        // A space that is skipped doesn't stop the search. If the only empty spaces left are
        // skipped ones, the round ends just as it does on a full board.
        for (var i = HexList.Length - 1; i >= 0; i--)
        {
            var space = HexList[i];
            if (space.AssignedPiece is not null || IsNormalComboInRow(space.X) || HasBlockSpaceInRow(space)) continue;
            SpawnPiece(space, TakeSpawn());
            return true;
        }
        EndSpawnMode();
        return false;
    }

    public void SpawnPiece(HexSpace space, SpawnChara spawn)
    {
        var piece = reuseList.Count > 0 ? TakeReused() : MakePiece();
        piece.ResetForReuse();
        piece.SetPosition(new Vector3(0, SpawnHeight, piece.Node.Position.Z));
        space.SetPiece(piece, lockX: true);
        piece.SetPanel(spawn.chara, spawn.type, true);
        piece.StartShow();
        if (isFirstSpawn) piece.SetDisabled(true);
    }

    /// <summary>Starts to fill the board later.</summary>
    public void SetSpawnDelay(float seconds, bool waitCombos) => StartRoutine(CoSpawnLater(seconds, waitCombos));

    /// <summary>A piece without a space, or none.</summary>
    public PieceBase? GetFreePiece() => reuseList.Count > 0 ? TakeReused() : pieceList.Find(static p => p.AssignedSpace is null);

    /// <summary>An empty piece, so that the space can be worked on.</summary>
    public void ReassignVoidPiece(HexSpace space)
    {
        if (space.AssignedPiece is null) FillVoid(space, null, null);
    }

    private void TickSpawnState()
    {
        // The first fill stays in Drop until each space reports that its piece has arrived. Later
        // fills leave Drop on the tick after the one that set it.
        if (SpawnState == ESpawnState.Spawn) TrySpawnPiece();
        else if (SpawnState == ESpawnState.Drop && (!isFirstSpawn || Array.TrueForAll(HexList, static s => s.HasPieceReached)))
        {
            IsSettingUpGame = isFirstSpawn = false;
            SpawnState = ESpawnState.Wait;
        }
    }

    private void UpdateStopSpawnTimer()
    {
        // An expired timer returns here, so spawning starts only on the tick that takes the timer
        // from above zero to zero or below, for example from 0.01 by a frame of 0.02.
        if (StopSpawnTimer <= 0) return;
        StopSpawnTimer -= Engine.GameDeltaTime;
        if (StopSpawnTimer <= 0 && !IsAnySkillActive) StartSpawnMode();
    }

    private void Recycle(PieceBase piece)
    {
        if (piece.AssignedSpace is { } space)
        {
            // A visible piece that isn't void keeps its space. Others are detached first, so that
            // TrySpawnPiece finds the space empty.
            if (piece.IsVisible && !piece.IsVoid) return;
            space.SetPiece(null);
        }
        else piece.StartHide();
        reuseList.Add(piece);
    }

    private SpawnChara TakeSpawn()
    {
        if (spawnList.Count == 0) return GetSpawnChara();
        var first = spawnList[0];
        spawnList.RemoveAt(0);
        return first;
    }

    private PieceBase TakeReused()
    {
        var first = reuseList[0];
        reuseList.RemoveAt(0);
        return first;
    }

    private IEnumerator<Wait?> CoSpawnLater(float seconds, bool waitCombos)
    {
        spawnDelayCounter++;
        yield return Wait.Seconds(seconds);
        if (waitCombos) yield return Wait.Until(() => !comboList.Exists(IsActiveNormal));
        StartSpawnMode();
        spawnDelayCounter--;
    }
}
