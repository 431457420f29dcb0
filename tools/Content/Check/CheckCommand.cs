using Rokkaku.Art.Puppets;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Content.Check;

/// <summary>Checks all content and lists every mistake.</summary>
internal static class CheckCommand
{
    private static string Code => Path.Combine(ContentFolders.Root, "../src/Game");

    private static string Rules => Path.Combine(ContentFolders.Root, "../src/Rules");

    public static int Run()
    {
        var packed = PackCommand.Make(Console.Error.WriteLine);
        var folders = ContentFolders.All().ToArray();
        var assets = packed.Archives.SelectMany(archive => AssetSource.FromArchive(archive).Files).Select(file => file.Name).ToHashSet();
        string[] mistakes =
        [
            // What could not be made comes first: templates and rows that show it are often wrong for that alone.
            .. Sort(packed.Mistakes),
            .. Sort(TextFiles.Check(folders).Concat(TemplateFiles.Check(folders, packed.Archives, new PartNames(Code))).Concat(CheckCode(folders, assets))),
            .. MasterCheck.Run(Path.Combine(ContentFolders.Root, "master"), assets).Select(m => m.ToString()),
        ];
        Array.ForEach(mistakes, Console.WriteLine);
        Console.WriteLine(mistakes.Length == 0 ? "No mistakes." : $"{mistakes.Length} mistakes.");
        return mistakes.Length == 0 ? 0 : 1;
    }

    private static IEnumerable<Platform.Assets.Mistake> CheckCode(string[] folders, HashSet<string> assets)
    {
        var texts = Directory.EnumerateFiles(ContentFolders.Root, "Text*JPN.json", SearchOption.AllDirectories).SelectMany(CodeNames.ReadTexts);
        var states = CodeNames.ReadStates(folders).Concat(Troupe.Movements.Clips.Keys).Concat(assets);
        return new CodeNames(texts.ToHashSet(), assets, states.ToHashSet()).Check(Code).Concat(NumberedNames.Check(Rules));
    }

    private static IEnumerable<string> Sort(IEnumerable<Platform.Assets.Mistake> mistakes) =>
        mistakes.Select(InProject).OrderBy(m => m.File, StringComparer.Ordinal).ThenBy(m => m.Line).Select(m => m.ToString());

    private static Platform.Assets.Mistake InProject(Platform.Assets.Mistake mistake) =>
        Path.IsPathRooted(mistake.File) ? mistake with { File = Path.GetRelativePath(Path.Combine(ContentFolders.Root, ".."), mistake.File) } : mistake;
}
