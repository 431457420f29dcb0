using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// An effect that wraps the piece on which it plays. The piece becomes a little smaller, so that the paper around it is visible. The effect ends
/// when the piece leaves or changes.
/// </summary>
public sealed class PieceWrapEffect : EngineBehaviour
{
    private const float MaxPieceDistance = 40;

    public float Size = 0.78f;

    /// <summary>What the piece wears during the effect, with one picture for each panel colour.</summary>
    public SpriteView? Wrapping;
    public Sprite?[] Wrappings = [];

    private PieceBase? piece;
    private int changeCount;

    protected override void Enabled()
    {
        piece = FindPiece();
        changeCount = piece?.ChangeCount ?? 0;
        piece?.Look.SetPieceScale(Size);
        if (Wrapping is not null) Wrapping.Sprite = piece is null ? null : Wrappings.ElementAtOrDefault((int)piece.PieceType.Color);
    }

    protected override void Disabled()
    {
        if (piece is { IsGone: false, Layout.IsHighlighted: false }) piece.Look.SetPieceScale(1);
        piece = null;
    }

    protected override void LateUpdate()
    {
        if (piece is not null && (!piece.IsVisible || piece.ChangeCount != changeCount)) Node.SetActive(false);
    }

    private PieceBase? FindPiece()
    {
        if (GetInParents<PuzzleStage>() is not { } stage) return null;
        var here = Node.Position;
        return Array.Find(stage.Board.HexList,
            s => Math.Abs(s.Node.Position.X - here.X) < MaxPieceDistance && Math.Abs(s.Node.Position.Y - here.Y) < MaxPieceDistance)?.AssignedPiece;
    }
}
