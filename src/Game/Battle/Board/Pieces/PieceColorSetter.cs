using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Colours a part of a look like the piece's owner.</summary>
public sealed class PieceColorSetter : EngineBehaviour
{
    /// <summary>By colour of the owner; the second for those who use the other set.</summary>
    public Colour[] ColorList = [], ColorList2 = [];
    public Drawable? Sprite;

    protected override void Enabled() => Apply();

    protected override void Started() => Apply();

    private void Apply()
    {
        if (Sprite is null || GetInParents<PieceType>(true) is not { } piece) return;
        var colours = piece.MatchChara is { UseSecondaryColor: true } ? ColorList2 : ColorList;
        var index = piece.MatchChara is null ? 0 : (int)piece.Color;
        if (index < colours.Length) Sprite.Tint = colours[index];
    }
}
