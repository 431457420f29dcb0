namespace Rokkaku.Rules.Wire;

/// <summary>The names under which the pack step stores what the game server delivers.</summary>
public static class PackedServerContentNames
{
    public const string BundleFolder = "bundles";

    /// <summary>The pictures of the server's web pages. No bundle may have this name, or their lists of files would overwrite each other.</summary>
    public const string PagePicturesFile = "page_pictures";
}
