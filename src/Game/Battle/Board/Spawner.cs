using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>New pieces: one after the other, into the last empty space, from above.</summary>
public sealed class Spawner(PuzzleStage stage)
{
    private const float SpawnHeight = 300, PiecesPerSecond = 60;

    private readonly List<PieceBase> reuseList = [];
    private int spawnDelayCounter;
    private float due;

    /// <summary>The board fills for the first time: the clock stands, and no piece may be touched.</summary>
    public bool IsFirstSpawn { get; set; } = true;

    public ESpawnState SpawnState { get; private set; }

    public bool IsSpawning => SpawnState == ESpawnState.Spawn;

    /// <summary>Seconds for which nothing spawns.</summary>
    public float StopSpawnTimer { get; private set; }

    public bool IsStoppingSpawn => StopSpawnTimer > 0 || stage.Loans.SpawnStopped.Value;

    /// <summary>Pieces wait to come again.</summary>
    public bool HasReused => reuseList.Count > 0;

    public bool IsQueuedSpawnDelay => spawnDelayCounter > 0;

    /// <summary>Refills the whole board: entry by entry, space by space.</summary>
    public void SetRespawnList(int[] indices)
    {
        stage.Queue.QueueBackwards(indices);
        for (var i = 0; i < stage.Combos.ComboList.Count; i++) stage.Combos.ComboList[i].CancelCombo();
        foreach (var piece in stage.Board.PieceList) piece.SetPanel(null, null, true);
        foreach (var space in stage.Board.HexList) space.SetPiece(null);
        StartSpawnMode();
    }

    public void SetStopSpawnTimer(float seconds) => StopSpawnTimer = seconds;

    /// <summary>Lets the columns settle and starts to fill them.</summary>
    public void StartSpawnMode()
    {
        if (IsStoppingSpawn || stage.FeverEnd.IsProcessingFollowUpEnd) return;
        SpawnState = ESpawnState.Spawn;
        due = 0;
        reuseList.Clear();
        foreach (var piece in stage.Board.PieceList)
            if (!stage.Combos.IsInComboList(piece)) Recycle(piece);
        stage.Gravity.ReOrderPieces();
    }

    public void EndSpawnMode()
    {
        SpawnState = ESpawnState.Drop;
        reuseList.Clear();
    }

    public bool TrySpawnPiece()
    {
        for (var i = stage.Board.HexList.Length - 1; i >= 0; i--)
        {
            var space = stage.Board.HexList[i];
            if (space.AssignedPiece is not null || stage.Combos.IsNormalComboInRow(space.X) || HasBlockSpaceInRow(space)) continue;
            SpawnPiece(space, stage.Queue.TakeSpawn());
            return true;
        }
        EndSpawnMode();
        return false;
    }

    public void SpawnPiece(HexSpace space, SpawnChara spawn)
    {
        var piece = HasReused ? TakeReused() : stage.Board.MakePiece();
        piece.ResetForReuse();
        piece.SetPosition(new Vector3(0, SpawnHeight, piece.Node.Position.Z));
        space.SetPiece(piece, lockX: true);
        piece.SetPanel(spawn.chara, spawn.type, true);
        piece.StartShow();
        if (IsFirstSpawn) piece.Look.SetDisabled(true);
    }

    /// <summary>A piece that is to come again.</summary>
    public void Reuse(PieceBase piece) => reuseList.Add(piece);

    /// <summary>Starts to fill the board later.</summary>
    public void SetSpawnDelay(float seconds, bool waitCombos) => stage.StartRoutine(CoSpawnLater(seconds, waitCombos));

    /// <summary>A piece without a space, or none.</summary>
    public PieceBase? GetFreePiece() => HasReused ? TakeReused() : stage.Board.PieceList.Find(static p => p.AssignedSpace is null);

    /// <summary>An empty piece, so that the space can be worked on.</summary>
    public void ReassignVoidPiece(HexSpace space)
    {
        if (space.AssignedPiece is null) FillVoid(space, null, null);
    }

    /// <summary>Lays a free piece onto an empty space.</summary>
    public void FillVoid(HexSpace space, PuzzleChara? chara, PieceTypeData? type)
    {
        if (GetFreePiece() is not { } piece) return;
        piece.SetPanel(chara, type, true);
        space.SetPiece(piece, true, true);
        piece.StartShow();
    }

    private bool HasBlockSpaceInRow(HexSpace space)
    {
        foreach (var other in stage.Board.HexList)
            if (other.X == space.X && other.Y < space.Y
                && other.AssignedPiece?.PieceType is { HasGravity: false, BlocksGravity: true }) return true;
        return false;
    }

    /// <summary>True in the frame in which the board has filled.</summary>
    public bool TickSpawnState()
    {
        if (SpawnState == ESpawnState.Spawn) SpawnDue();
        else if (SpawnState == ESpawnState.Drop && (!IsFirstSpawn || Array.TrueForAll(stage.Board.HexList, static s => s.HasPieceReached)))
        {
            IsFirstSpawn = false;
            SpawnState = ESpawnState.Wait;
            return true;
        }
        return false;
    }

    public void UpdateStopSpawnTimer()
    {
        if (StopSpawnTimer <= 0) return;
        StopSpawnTimer -= Engine.GameDeltaTime;
        if (StopSpawnTimer <= 0 && !stage.Skills.IsAnySkillActive) StartSpawnMode();
    }

    /// <summary>One a frame, and more in a long one: whoever plays at fewer frames has his board filled as soon.</summary>
    private void SpawnDue()
    {
        due += PiecesPerSecond * Engine.GameDeltaTime;
        do due--;
        while (TrySpawnPiece() && due >= 0.5f);
    }

    private void Recycle(PieceBase piece)
    {
        if (piece.AssignedSpace is { } space)
        {
            if (piece.IsVisible && !piece.IsVoid) return;
            space.SetPiece(null);
        }
        else piece.StartHide();
        reuseList.Add(piece);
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
        if (waitCombos)
            yield return Wait.Until(() => !stage.Combos.ComboList.Exists(
                static c => c is { IsDone: false, Pulse.IsPulsing: true, IsFollowUpCombo: false }));
        StartSpawnMode();
        spawnDelayCounter--;
    }
}
