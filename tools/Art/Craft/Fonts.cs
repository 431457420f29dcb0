namespace Rokkaku.Art.Craft;

/// <summary>The font of all texts.</summary>
public static class Fonts
{
    public const string Family = "M PLUS 1";
}
