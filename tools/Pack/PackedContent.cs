using System.Text;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Pack;

/// <summary>Where the packed content lies: one archive for what is built in, and one for each bundle.</summary>
public sealed record PackedContent(string Folder)
{
    internal const string BuiltInName = "builtin";

    public string BuiltIn => FileOf(BuiltInName);

    /// <summary>Holds the bundles as the game server hands them out.</summary>
    public string BundleFolder => Path.Combine(Folder, PackedNames.Bundles);

    /// <summary>Holds the pictures of the game server's pages.</summary>
    public string PagePictures => Path.Combine(Folder, PackedNames.PagePictures);

    public IEnumerable<string> Bundles => Directory.EnumerateFiles(BundleFolder).Order(StringComparer.Ordinal);

    /// <summary>All of them, what is built in first.</summary>
    public IEnumerable<string> Archives => Bundles.Prepend(BuiltIn);

    /// <summary>What is wrong with the lists of things to make.</summary>
    public IReadOnlyList<Mistake> Mistakes { get; init; } = [];

    /// <summary>The folder in the user's data for the content of one copy of the game: several don't disturb each other.</summary>
    public static string FolderFor(string content) => Path.Combine(
        Rules.UserFolder.Root, "packed", Key.Of(Encoding.UTF8.GetBytes(Path.GetFullPath(content)))[..8]);

    /// <summary>Says what the files of an archive were made from.</summary>
    internal string ListOf(string archive) => Path.Combine(Folder, Path.GetFileName(archive) + ".list");

    internal string FileOf(string source) => source == BuiltInName ? Path.Combine(Folder, source) : Path.Combine(BundleFolder, source);
}
