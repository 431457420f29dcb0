using Rokkaku.Art;

namespace Rokkaku.Content;

/// <summary>Where the files of the game's content lie, seen from a tool that was built inside the project.</summary>
internal static class ContentFolders
{
    public static string Root { get; } = ContentFolder.PathOf();

    /// <summary>The sources of assets, the built-in one first.</summary>
    public static IEnumerable<string> All()
    {
        yield return Path.Combine(Root, "builtin");
        var bundles = Path.Combine(Root, "bundles");
        if (!Directory.Exists(bundles)) yield break;
        foreach (var bundle in Directory.EnumerateDirectories(bundles).Order(StringComparer.Ordinal)) yield return bundle;
    }
}
