using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Spawning;

/// <summary>A small piece in the display of a <c>PieceUIList</c>.</summary>
public sealed class PieceUIVisualData : EngineBehaviour
{
    public Image? ColorOverrideImage, FaceOverideImage;

    /// <summary>The backgrounds by panel colour. The second list, if set, is for characters that share an earlier team member's colour.</summary>
    public Sprite?[] ColorImageList = [], ColorImage2List = [];

    public void SetPieceInfo(PuzzleChara? chara, PieceTypeData? piece)
    {
        if (FaceOverideImage is { } face)
        {
            face.Node.SetActive(chara is not null);
            if (chara is not null) face.OverrideSprite = chara.CharaSprite;
        }
        if (ColorOverrideImage is null || chara is null || ColorImageList.Length == 0 || piece is { IsNormalPiece: false, HasColor: false }) return;
        var pictures = chara.UseSecondaryColor && ColorImage2List.Length > 0 ? ColorImage2List : ColorImageList;
        ColorOverrideImage.OverrideSprite = pictures.ElementAtOrDefault((int)chara.ColorType);
    }
}
