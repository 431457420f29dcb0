namespace Rokkaku.Rules.Wire;

/// <summary>What the pack step calls the things that the game server hands out.</summary>
public static class PackedNames
{
    public const string Bundles = "bundles";

    /// <summary>No bundle has this name: their lists would overwrite one another.</summary>
    public const string PagePictures = "page_pictures";
}
