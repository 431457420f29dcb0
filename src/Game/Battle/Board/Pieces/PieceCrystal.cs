using System.Globalization;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>
/// A crystal in its character's colour. If it only joins groups that contain a square of pieces, a counter can show how large this square must be.
/// </summary>
public sealed class PieceCrystal : EngineBehaviour
{
    public SpriteView? SpriteImage, TextSpriteImage;

    /// <summary>The pictures for each panel colour. The secondary ones, if set, are for characters whose colour an earlier team member has.</summary>
    public Sprite?[] SpriteList = [], SpriteListSecondary = [], TextSpriteList = [], TextSpriteListSecondary = [];
    public Label? Counter;
    public PieceVisualModel? VisualModel;

    private PuzzleChara? charaCache;

    protected override void Update()
    {
        if (VisualModel is not { } model || SpriteImage is null || model.CharaInfo == charaCache) return;
        charaCache = model.CharaInfo;
        if (charaCache is not { } chara) return;
        SpriteImage.Sprite = GetSpriteByColour(chara, SpriteList, SpriteListSecondary);
        TextSpriteImage?.Sprite = GetSpriteByColour(chara, TextSpriteList, TextSpriteListSecondary);
        Counter?.Text = (model.ParentOrb?.PieceType.GetReqTotemSize ?? 0).ToString(CultureInfo.InvariantCulture);
    }

    private static Sprite? GetSpriteByColour(PuzzleChara chara, Sprite?[] first, Sprite?[] second) =>
        (chara.UseSecondaryColor && second.Length > 0 ? second : first).ElementAtOrDefault((int)chara.ColorType);
}
