using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// An effect for a piece that changes. Shows the child node named after the piece's new look, such as "PieceParcel". If there is none, or if the
/// piece hasn't changed yet, shows the first child: the back of the piece, in its present colour.
/// </summary>
public sealed class PieceChangeEffect : EngineBehaviour
{
    public SpriteView? PieceBackImage;

    /// <summary>The pictures for <c>PieceBackImage</c>, in the order of the panel colours.</summary>
    public Sprite?[] PieceBackPictures = [];

    private bool isLookChosen;

    protected override void OnEnabled()
    {
        isLookChosen = false;
        foreach (var way in Node.Children) way.SetActive(false);
    }

    // Chooses the child node to show. OnEnabled would be too early: the piece may change right after the effect has started, in the same frame.
    protected override void LateUpdate()
    {
        if (isLookChosen || GetInParents<PieceBase>() is not { } piece) return;
        isLookChosen = true;
        PieceBackImage?.Sprite = PieceBackPictures.ElementAtOrDefault((int)piece.PieceType.Color);
        // While an ability is still changing the piece, VisualTemplate is the old look.
        var look = piece.IsPlayingPieceEffect ? "" : piece.PieceTypeData?.VisualTemplate;
        (Node.Children.FirstOrDefault(way => way.Name == look) ?? Node.Children[0]).SetActive(true);
    }
}
