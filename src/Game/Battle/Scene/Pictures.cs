using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The battle's pictures of whoever plays.</summary>
internal static class Pictures
{
    /// <summary>A panel's colour as the names of pictures have it.</summary>
    public static string NameOf(EPanelColor panel) => panel.ToString().ToLowerInvariant();

    /// <summary>Shows the picture of that name; without it the old one stays.</summary>
    public static void Show(this Image? image, string name)
    {
        if (image is not null && ResourceManager.LoadAsset<Sprite>(name) is { } picture) image.Sprite = picture;
    }
}
