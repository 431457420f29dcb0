using System.Text;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Pack;

/// <summary>Where the packed content lies: one archive for what is built in, and one for each bundle.</summary>
public sealed record PackedContent(string Folder)
{
    internal const string BuiltInName = "builtin";

    public string BuiltIn => FileOf(BuiltInName);

    /// <summary>The folder of the bundles, which the game server hands out.</summary>
    public string BundleFolder => Path.Combine(Folder, PackedServerContentNames.BundleFolder);

    /// <summary>The archive with the pictures of the game server's pages.</summary>
    public string PagePictures => Path.Combine(Folder, PackedServerContentNames.PagePicturesFile);

    public IEnumerable<string> Bundles => Directory.EnumerateFiles(BundleFolder).Order(StringComparer.Ordinal);

    /// <summary>The archives that the game loads, the built-in one first.</summary>
    public IEnumerable<string> Archives => Bundles.Prepend(BuiltIn);

    /// <summary>The mistakes in the lists of pictures, figures and sounds, and what couldn't be made.</summary>
    public IReadOnlyList<ContentMistake> Mistakes { get; init; } = [];

    /// <summary>Returns the folder in the user's data for the packed content. Each copy of the game has its own.</summary>
    public static string FolderFor(string content) => Path.Combine(
        Rules.UserFolder.Root, "packed", Key.Of(Encoding.UTF8.GetBytes(Path.GetFullPath(content)))[..8]);

    /// <summary>Returns the path of the list that says what the files of an archive were made from.</summary>
    internal string ListOf(string archive) => Path.Combine(Folder, Path.GetFileName(archive) + ".list");

    internal string FileOf(string source) => source == BuiltInName ? Path.Combine(Folder, source) : Path.Combine(BundleFolder, source);
}
