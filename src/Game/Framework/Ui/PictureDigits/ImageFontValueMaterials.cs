using Rokkaku.Platform;

namespace Rokkaku.Game.Framework.Ui.PictureDigits;

/// <summary>The colours that numbers can take, in the order of EFontValueColor.</summary>
public sealed class ImageFontValueMaterials : EngineSingleton<ImageFontValueMaterials>
{
    public Colour[] Materials = [];
}
