using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Shows pictures by their names. Also returns the colour words in such names, like "red" in "battle_helper_red".</summary>
internal static class ImageExtensions
{
    /// <summary>Returns the word that stands for a panel colour in the names of pictures.</summary>
    public static string GetColourName(EPanelColor panel) => panel.ToString().ToLowerInvariant();

    /// <summary>Shows the picture with the given name. If there is none, the image stays as it was.</summary>
    public static void ShowPictureIfFound(this Image? image, string name)
    {
        if (image is not null && ResourceManager.LoadAsset<Sprite>(name) is { } picture) image.Sprite = picture;
    }
}
