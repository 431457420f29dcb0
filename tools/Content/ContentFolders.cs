using Rokkaku.Art;
using Rokkaku.Pack;
using Rokkaku.Platform.Assets;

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

    /// <summary>Lets a world find all of the content. Texts come from their own folders, so that mistakes name the file to mend.</summary>
    public static void AddTo(AssetStore assets)
    {
        foreach (var folder in All()) assets.Add(Read(folder));
        foreach (var archive in PackCommand.Run(Console.Error.WriteLine).Archives) assets.Add(AssetSource.FromArchive(archive));
    }

    public static AssetSource Read(string folder) => MarkedFile.ReadFolder(Root, folder);
}
