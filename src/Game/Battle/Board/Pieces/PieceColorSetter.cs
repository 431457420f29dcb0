using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Gives a part of a piece's look the colour of the piece's character.</summary>
public sealed class PieceColorSetter : EngineBehaviour
{
    /// <summary>The tints, by panel colour. If team members share a colour, all but the first use the second list.</summary>
    public Colour[] ColorList = [], ColorList2 = [];
    public Drawable? Sprite;

    protected override void OnEnabled() => Apply();

    protected override void OnStarted() => Apply();

    private void Apply()
    {
        if (Sprite is null || GetInParents<PieceType>(true) is not { } piece) return;
        var colours = piece.MatchChara is { UseSecondaryColor: true } ? ColorList2 : ColorList;
        var index = piece.MatchChara is null ? 0 : (int)piece.Color;
        if (index < colours.Length) Sprite.Tint = colours[index];
    }
}
