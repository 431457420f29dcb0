using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// An effect that plays on a piece. The piece becomes a little smaller to make room for it. If the piece disappears or changes, the effect ends.
/// </summary>
public sealed class PieceWrapEffect : EngineBehaviour
{
    private const float PieceSearchRadius = 40;

    public float WrappedPieceScale = 0.78f;

    /// <summary>What the piece wears during the effect, with one picture for each panel colour.</summary>
    public SpriteView? WrappingImage;
    public Sprite?[] WrappingPictures = [];

    private PieceBase? piece;
    private int initialChangeCount;

    protected override void OnEnabled()
    {
        piece = FindPiece();
        initialChangeCount = piece?.ChangeCount ?? 0;
        piece?.View.SetPieceScale(WrappedPieceScale);
        if (WrappingImage is not null) WrappingImage.Sprite = piece is null ? null : WrappingPictures.ElementAtOrDefault((int)piece.PieceType.Color);
    }

    protected override void OnDisabled()
    {
        if (piece is { IsGone: false, PictureLayout.IsHighlighted: false }) piece.View.SetPieceScale(1);
        piece = null;
    }

    protected override void LateUpdate()
    {
        if (piece is not null && (!piece.IsVisible || piece.ChangeCount != initialChangeCount)) Node.SetActive(false);
    }

    private PieceBase? FindPiece()
    {
        if (GetInParents<PuzzleStage>() is not { } stage) return null;
        var here = Node.WorldPosition;
        return Array.Find(stage.Board.HexList,
            s => Math.Abs(s.Node.WorldPosition.X - here.X) < PieceSearchRadius
                && Math.Abs(s.Node.WorldPosition.Y - here.Y) < PieceSearchRadius)?.AssignedPiece;
    }
}
