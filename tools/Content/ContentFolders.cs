namespace Rokkaku.Content;

/// <summary>Where the files of the game's content lie, seen from a tool that was built inside the project.</summary>
internal static class ContentFolders
{
    public static string Root { get; } = Find();

    /// <summary>The sources of assets, the built-in one first.</summary>
    public static IEnumerable<string> All()
    {
        yield return Path.Combine(Root, "builtin");
        var bundles = Path.Combine(Root, "bundles");
        if (!Directory.Exists(bundles)) yield break;
        foreach (var bundle in Directory.EnumerateDirectories(bundles).Order(StringComparer.Ordinal)) yield return bundle;
    }

    private static string Find()
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, "content", "builtin"))) return Path.Combine(folder, "content");
        throw new DirectoryNotFoundException("No folder above this program holds the game's content.");
    }
}
