namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Receives the method calls of the clip that turns a piece over.</summary>
public sealed class PieceVisualAnim : EngineBehaviour
{
    public PieceVisual? Piece { get; private set; }

    /// <summary>Shows the piece's look in the fever. Called at the moment when the turning piece is seen from its edge.</summary>
    public void FlipAnimCallback()
    {
        if (Piece is { IsTotemState: true }) Piece.ShowFever();
    }

    protected override void OnCreated() => Piece = GetInParents<PieceVisual>(true);
}
