using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// How a piece becomes something else: the object below that is named after its new look, "PieceParcel", or else the first one, which
/// shows the back in the new colour.
/// </summary>
public sealed class BecomesSomething : EngineBehaviour
{
    public SpriteView? Back;

    /// <summary>In the order of the panel colours.</summary>
    public Sprite?[] Backs = [];

    private bool isChosen;

    protected override void Enabled()
    {
        isChosen = false;
        foreach (var way in Node.Children) way.SetActive(false);
    }

    // The effect starts a moment before the piece changes.
    protected override void LateUpdate()
    {
        if (isChosen || GetInParents<PieceBase>() is not { } piece) return;
        isChosen = true;
        Back?.Sprite = Backs.ElementAtOrDefault((int)piece.PieceType.Color);
        var look = piece.PieceTypeData?.VisualTemplate ?? "";
        (Node.Children.FirstOrDefault(way => way.Name == look) ?? Node.Children[0]).SetActive(true);
    }
}
