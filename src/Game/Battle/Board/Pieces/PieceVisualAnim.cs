namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Hears from the clip that turns a piece round.</summary>
public sealed class PieceVisualAnim : EngineBehaviour
{
    public PieceVisual? Piece { get; private set; }

    /// <summary>Seen from the edge: now the other side comes.</summary>
    public void FlipAnimCallback()
    {
        if (Piece is { IsTotemState: true }) Piece.ShowFever();
    }

    protected override void Created() => Piece = GetInParents<PieceVisual>(true);
}
