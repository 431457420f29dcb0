using Rokkaku.Platform;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Tints a set of pictures with one colour of a palette.</summary>
public sealed class ImageColorSetter : EngineBehaviour
{
    public List<Image> ImageList = [];
    public List<Colour> ColorList = [];

    public void SetColor(int index)
    {
        if (!Utils.IsValidIndex(ColorList, index)) return;
        foreach (var image in ImageList) image.Tint = ColorList[index];
    }
}
