using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Spawning;

/// <summary>Adds new pieces to the board, one after the other. They fall from above, and fill the lowest empty spaces first.</summary>
public sealed class Spawner(PuzzleStage stage)
{
    private const float SpawnHeight = 300, PiecesPerSecond = 60;

    private readonly List<PieceBase> reuseList = [];
    private int spawnDelayCounter;
    private float duePieceCount;

    /// <summary>
    /// Whether the first pieces haven't all landed yet, or a further round of a practice is about to begin. Meanwhile the clock is stopped, and no
    /// piece can be touched.
    /// </summary>
    public bool IsFirstSpawn { get; set; } = true;

    public ESpawnState SpawnState { get; private set; }

    public bool IsSpawning => SpawnState == ESpawnState.Spawn;

    /// <summary>Seconds left until the board may start to fill up again.</summary>
    public float StopSpawnTimer { get; private set; }

    public bool IsStoppingSpawn => StopSpawnTimer > 0 || stage.Modifiers.SpawnStopped.Value;

    /// <summary>Whether a piece is stored, ready to fill a space.</summary>
    public bool HasReusable => reuseList.Count > 0;

    public bool IsQueuedSpawnDelay => spawnDelayCounter > 0;

    /// <summary>Replaces all pieces of the board.</summary>
    /// <param name="indices">For each space, the index of its new character in <see cref="SpawnChooser.SpawnCharaList"/>.</param>
    public void SetRespawnList(int[] indices)
    {
        stage.SpawnChooser.QueueBackwards(indices);
        for (var i = 0; i < stage.Combos.ComboPool.Count; i++) stage.Combos.ComboPool[i].CancelCombo();
        foreach (var piece in stage.Board.PieceList) piece.SetPanel(null, null, true);
        foreach (var space in stage.Board.HexList) space.SetPiece(null);
        StartSpawnMode();
    }

    public void SetStopSpawnTimer(float seconds) => StopSpawnTimer = seconds;

    /// <summary>Lets the pieces fall, and starts to fill the empty spaces. Does nothing while filling is stopped or a fever is ending.</summary>
    public void StartSpawnMode()
    {
        if (IsStoppingSpawn || stage.FeverEnd.IsProcessingFollowUpEnd) return;
        SpawnState = ESpawnState.Spawn;
        duePieceCount = 0;
        reuseList.Clear();
        foreach (var piece in stage.Board.PieceList)
            if (!stage.Combos.IsInComboList(piece)) AddIfReusable(piece);
        stage.PieceGravity.ReOrderPieces();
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
            SpawnPiece(space, stage.SpawnChooser.TakeSpawn());
            return true;
        }
        EndSpawnMode();
        return false;
    }

    public void SpawnPiece(HexSpace space, SpawnChara spawn)
    {
        var piece = HasReusable ? TakeReusable() : stage.Board.MakePiece();
        piece.ResetForReuse();
        piece.SetPosition(new Vector3(0, SpawnHeight, piece.Node.WorldPosition.Z));
        space.SetPiece(piece, lockX: true);
        piece.SetPanel(spawn.chara, spawn.type, true);
        piece.StartShow();
        if (IsFirstSpawn) piece.View.SetDisabled(true);
    }

    /// <summary>Stores a piece, ready to fill a space.</summary>
    public void AddReusable(PieceBase piece) => reuseList.Add(piece);

    /// <summary>
    /// Starts to fill the board after a delay, if new pieces may fall then. If <c>waitCombos</c> is set, also waits until no combo is popping.
    /// Combos that a fever still keeps on the board don't count.
    /// </summary>
    public void SetSpawnDelay(float seconds, bool waitCombos) => stage.StartRoutine(CoSpawnLater(seconds, waitCombos));

    /// <summary>Returns a piece that lies on no space, or null.</summary>
    public PieceBase? GetFreePiece() => HasReusable ? TakeReusable() : stage.Board.PieceList.Find(static p => p.AssignedSpace is null);

    /// <summary>Puts an empty piece onto a space without a piece, so that a skill can change it.</summary>
    public void ReassignVoidPiece(HexSpace space)
    {
        if (space.AssignedPiece is null) FillSpace(space, null, null);
    }

    /// <summary>Puts an unused piece, if there is one, onto an empty space.</summary>
    public void FillSpace(HexSpace space, PuzzleChara? chara, PieceTypeData? type)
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

    /// <summary>Adds the new pieces that are due. Returns true once after the filling has ended.</summary>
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

    /// <summary>Adds one piece a frame, or several if frames are long, so that the board fills equally fast on slow computers.</summary>
    private void SpawnDue()
    {
        duePieceCount += PiecesPerSecond * Engine.GameDeltaTime;
        do duePieceCount--;
        while (TrySpawnPiece() && duePieceCount >= 0.5f);
    }

    private void AddIfReusable(PieceBase piece)
    {
        if (piece.AssignedSpace is { } space)
        {
            if (piece.IsVisible && !piece.IsVoid) return;
            space.SetPiece(null);
        }
        else piece.StartHide();
        reuseList.Add(piece);
    }

    private PieceBase TakeReusable()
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
            yield return Wait.Until(() => !stage.Combos.ComboPool.Exists(
                static c => c is { IsDone: false, Pop.IsPulsing: true, IsFollowUpCombo: false }));
        StartSpawnMode();
        spawnDelayCounter--;
    }
}
