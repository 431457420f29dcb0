namespace Rokkaku.Rules.Wire;

/// <summary>The names under which the pack step stores what the game server delivers.</summary>
public static class PackedServerContentNames
{
    public const string BundleFolder = "bundles";

    /// <summary>
    /// The archive with the pictures of the server's web pages. No bundle may have this name, because the pack step keeps a list for each archive
    /// under the archive's name.
    /// </summary>
    public const string PagePicturesFile = "page_pictures";
}
