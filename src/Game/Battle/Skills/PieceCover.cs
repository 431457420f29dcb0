using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>A picture over a piece that a skill has covered. It disappears when the piece changes or pops, or when the piece's timer ends.</summary>
internal sealed class PieceCover : EngineBehaviour
{
    private const int CanvasPriority = 69;

    public required PieceBase Piece;
    public required Sprite CoverSprite;

    protected override void OnCreated() => Node.Add(new SpriteView { Sprite = CoverSprite, SortingOrder = CanvasPriority });

    protected override void LateUpdate()
    {
        if (Piece.PanelDuration <= 0) Node.Destroy();
    }
}
