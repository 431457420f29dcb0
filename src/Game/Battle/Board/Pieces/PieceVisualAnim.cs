namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Receives the method calls of the clip that turns a piece over.</summary>
public sealed class PieceVisualAnim : EngineBehaviour
{
    public PieceVisual? Piece { get; private set; }

    /// <summary>
    /// Called when the turning piece is seen edge-on. Changes its background, if it shows one, to that of the fever. Does nothing if the piece has
    /// got its usual look back meanwhile.
    /// </summary>
    public void FlipAnimCallback()
    {
        if (Piece is { IsTotemState: true }) Piece.ShowFever();
    }

    protected override void OnCreated() => Piece = GetInParents<PieceVisual>(true);
}
