using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Shows which pieces are only lent: it goes as soon as its piece is dealt anew.</summary>
internal sealed class PieceCover : EngineBehaviour
{
    private const int BeforePieces = 69;

    public required PieceBase Piece;
    public required Sprite Texture;

    protected override void Created() => Node.Add(new SpriteView { Sprite = Texture, SortingOrder = BeforePieces });

    protected override void LateUpdate()
    {
        if (Piece.PanelDuration <= 0) Node.Destroy();
    }
}
