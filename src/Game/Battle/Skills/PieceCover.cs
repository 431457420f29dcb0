using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>The picture on a piece that a skill has covered. Moves and grows with the piece, and disappears when the piece changes or pops.</summary>
internal sealed class PieceCover : EngineBehaviour
{
    private const int PieceSortingOrder = 60;

    public required PieceBase Piece;
    public required Sprite CoverSprite;

    private SpriteView picture = null!;

    protected override void OnCreated()
    {
        picture = Node.Add(new SpriteView { Sprite = CoverSprite, SortingOrder = PieceSortingOrder });
        MoveToShownPiece();
    }

    protected override void LateUpdate()
    {
        if (Piece.PanelDuration <= 0) Node.Destroy();
        else MoveToShownPiece();
    }

    // In a fever, a large piece can be shown in place of the covered one and others. It shows only one of their covers.
    private void MoveToShownPiece()
    {
        var group = Piece.IsVisible ? null : Piece.PieceType.Stage.Combos.GetAssignedFollowUpCombo(Piece.AssignedSpace);
        var shown = group?.LargePieceMaker.FindCoveringPiece(Piece) ?? Piece;
        var parent = shown.View.PieceVisual?.CoverImage?.Node ?? shown.Node;
        if (Node.Parent != parent) Node.SetParent(parent);
        picture.Tint = Colour.White with { A = parent.GetInChildren<PieceCover>() == this ? 1 : 0 };
    }
}
