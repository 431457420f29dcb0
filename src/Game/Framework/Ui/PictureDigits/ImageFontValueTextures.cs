using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Framework.Ui.PictureDigits;

/// <summary>The fonts for numbers made of pictures. Each has the digits 0 to 9, then plus and minus.</summary>
public sealed class ImageFontValueTextures : EngineSingleton<ImageFontValueTextures>
{
    public SpriteList[] SpriteLists = [];

    /// <summary>Returns the font that has a picture of this name.</summary>
    public Sprite[]? FindFontWithSprite(string? spriteName) => SpriteLists.FirstOrDefault(l => l.Sprites.Any(s => s?.Name == spriteName))?.Sprites;

    public sealed class SpriteList
    {
        public Sprite[] Sprites = [];
    }
}
