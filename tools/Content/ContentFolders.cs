using Rokkaku.Art;
using Rokkaku.Pack;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Content;

/// <summary>Finds the game's content for tools that were built inside the project.</summary>
internal static class ContentFolders
{
    public static string Root { get; } = ContentFolder.PathOf();

    /// <summary>Returns the folders that hold assets, the built-in one first.</summary>
    public static IEnumerable<string> All()
    {
        yield return Path.Combine(Root, "builtin");
        var bundles = Path.Combine(Root, "bundles");
        if (!Directory.Exists(bundles)) yield break;
        foreach (var bundle in Directory.EnumerateDirectories(bundles).Order(StringComparer.Ordinal)) yield return bundle;
    }

    /// <summary>Adds all of the content to a world. The folders come before the packed archives, so that mistakes name the file to change.</summary>
    public static void AddTo(AssetStore assets)
    {
        foreach (var folder in All()) assets.AddSource(Read(folder));
        foreach (var archive in PackCommand.Run(Console.Error.WriteLine).Archives) assets.AddSource(AssetSource.FromArchive(archive));
    }

    public static AssetSource Read(string folder) => MarkedFile.ReadFolder(Root, folder);
}
