using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board;

/// <summary>One space of the board. It pulls its piece towards itself. Space and piece always refer to each other.</summary>
public sealed class HexSpace : EngineBehaviour
{
    public const float MaxMoveSpeed = 60000;
    public const float MoveSpeedAcceleration = 7800;

    private const float PieceNearDistance = 150;

    /// <summary>The approximate speed of a piece that has fallen the whole height of the board, outside the rush.</summary>
    private const float SpeedAfterFullFall = 3000;

    internal static readonly Vector2[] NeighbourOffsets = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1)];

    /// <summary>The column, counted from the left, and the row, counted from the top.</summary>
    public Vector2 Position;

    /// <summary>The area where falling pieces are visible lies higher than the touch area by this distance, or lower if it is negative.</summary>
    public float AppearCheckOffset = -60;

    private PuzzleStage stage = null!;
    private float currentMoveSpeed;
    private bool playSound, checkSound;
    private Node? effectObj;

    public PieceBase? AssignedPiece { get; private set; }

    /// <summary>Whether the piece has arrived on this space. Also true while the player drags the piece, so that it isn't pulled back.</summary>
    public bool HasPieceReached { get; set; }

    public int X { get => (int)Position.X; set => Position.X = value; }

    public int Y { get => (int)Position.Y; set => Position.Y = value; }

    public void Setup(PuzzleStage owner) => stage = owner;

    /// <summary>Assigns a piece to this space. The piece glides here from where it is, but on a locked axis it moves at once.</summary>
    public void SetPiece(PieceBase? piece, bool lockX = false, bool lockY = false)
    {
        AssignedPiece?.SetAssignedSpace(null);
        // A piece can only lie on one space.
        if (piece?.AssignedSpace is { } left && left != this) left.AssignedPiece = null;
        AssignedPiece = piece;
        currentMoveSpeed = 0;
        HasPieceReached = lockX && lockY;
        checkSound = piece is not null && !HasPieceReached;
        if (piece is null) return;
        piece.SetAssignedSpace(this);
        var (at, own) = (piece.Node.WorldPosition, Node.WorldPosition);
        piece.SetPosition(new Vector3(lockX ? own.X : at.X, lockY ? own.Y : at.Y, at.Z));
    }

    public void SetMoveSpeed(float speed) => currentMoveSpeed = speed;

    public void SetPieceToFollowUpCombo(bool set)
    {
        if (AssignedPiece is not { } piece) return;
        piece.SetToFollowUpCombo(set);
        if (set) SnapPiece(piece);
    }

    public bool IsPieceNearSpace() => HasPieceReached || (AssignedPiece is { } piece && TouchDistance(piece.Node.WorldPosition) < PieceNearDistance);

    public void ShowHexEffect(Template? template, float depthOffset)
    {
        effectObj?.Destroy();
        effectObj = InstantiateTemplate(template, Node);
        effectObj?.LocalPosition = effectObj.LocalPosition with { Z = depthOffset };
    }

    public Node? GetEffectObject() => effectObj.OrNull();

    public float TouchDistance(Vector3 point) => DistanceInPlane(point, Node.WorldPosition);

    internal static float DistanceInPlane(Vector3 a, Vector3 b) => Vector2.Distance(new Vector2(a.X, a.Y), new Vector2(b.X, b.Y));

    public bool IsNextTo(HexSpace other) => Math.Abs(X - other.X) + Math.Abs(Y - other.Y) == 1;

    protected override void Update()
    {
        if (AssignedPiece is not { } piece) return;
        if (!HasPieceReached) GlidePiece(piece, Engine.GameDeltaTime);
        piece.View.SetModelVisible(HasPieceReached || IsPieceInSight(piece));
    }

    private void GlidePiece(PieceBase piece, float seconds)
    {
        var gain = MoveSpeedAcceleration * seconds * (stage.Rush.IsRushTime ? 2 : 1);
        currentMoveSpeed = Math.Min(MaxMoveSpeed, currentMoveSpeed + gain);
        Vector3 at = piece.Node.WorldPosition, own = Node.WorldPosition;
        var way = new Vector3(own.X - at.X, own.Y - at.Y, 0);
        var distance = way.Length();
        if (distance < currentMoveSpeed * seconds || distance == 0) LandPiece(piece);
        else
        {
            (playSound, checkSound) = (playSound || checkSound, false);
            piece.SetPosition(at + way / distance * currentMoveSpeed * seconds);
        }
    }

    private void LandPiece(PieceBase piece)
    {
        piece.View.Land(currentMoveSpeed / SpeedAfterFullFall);
        currentMoveSpeed = 0;
        HasPieceReached = true;
        if (playSound) stage.Board.PlayLandingSound();
        playSound = checkSound = false;
        SnapPiece(piece);
    }

    private void SnapPiece(PieceBase piece)
    {
        var own = Node.WorldPosition;
        piece.SetPosition(own with { Z = piece.Node.WorldPosition.Z });
    }

    private bool IsPieceInSight(PieceBase piece)
    {
        var at = piece.Node.WorldPosition;
        return stage.Board.TouchRect.Contains(new Vector2(at.X, at.Y - AppearCheckOffset * Node.WorldScale.Y));
    }
}
