/*
 * Packs the content, runs the checks on the result and prints what they find, ending with a count.
 * Run first looks for a failure that would cause many others and, if there is one, reports it
 * alone; otherwise FindAll gathers the mistakes of packing, texts, templates, code, page links and
 * tables. The asset names are read from the packed archives, so packing must come before the
 * checks that look names up. Mistakes in files are given paths relative to the project and sorted,
 * while those of the tables follow in the order MasterCheck returns them.
 */
using System.Diagnostics;
using Rokkaku.Art;
using Rokkaku.Art.Puppets;
using Rokkaku.GameServer.Master;
using Rokkaku.Pack;
using Rokkaku.Platform.Assets;
using Rokkaku.Rules.Json;

namespace Rokkaku.Content.Check;

/// <summary>Checks all content and lists the mistakes.</summary>
internal static class CheckCommand
{
    private static string Code => Path.Combine(ContentFolders.Root, "../src/Game");

    private static string Rules => Path.Combine(ContentFolders.Root, "../src/Rules");

    /// <summary>
    /// Returns the exit code: 0 without mistakes, otherwise 1, so that a script can stop on it.
    /// </summary>
    public static int Run()
    {
        var packed = PackCommand.Make(Console.Error.WriteLine);
        // The cause is searched for only when packing reported something, and finding one skips
        // FindAll altogether.
        string[] mistakes = packed.Mistakes.Count > 0 && FindCause() is { } cause ? [InProject(cause).ToString()] : [.. FindAll(packed)];
        Array.ForEach(mistakes, Console.WriteLine);
        Console.WriteLine(mistakes.Length == 0 ? "No mistakes." : $"{mistakes.Length} mistakes.");
        return mistakes.Length == 0 ? 0 : 1;
    }

    /// <summary>Finds the mistake that keeps everything from being drawn. It is reported alone, as many others follow from it.</summary>
    private static Platform.Assets.ContentMistake? FindCause()
    {
        try
        {
            // Reading the property runs the static initializers behind it; the value itself isn't
            // needed. The runtime remembers a failed initializer and throws again at later uses,
            // so the failure shows here even if packing has already met it.
            _ = Catalogue.Names;
            return null;
        }
        catch (TypeInitializationException failure)
        {
            // Initializers that use one another wrap the exception several times, and the
            // innermost one holds the useful message.
            var cause = failure.GetBaseException();
            // Frames run from the place of the throw outwards, so the first type of the art
            // assembly is the one closest to the failure. Frames of libraries are passed over.
            var place = new StackTrace(cause).GetFrames().Select(static frame => frame.GetMethod()?.DeclaringType)
                .FirstOrDefault(static type => type?.Assembly == typeof(Catalogue).Assembly);
            return new("tools/Art", 1, place?.Name ?? nameof(Catalogue), $"{cause.Message} Until this is corrected, nothing can be drawn");
        }
    }

    private static IEnumerable<string> FindAll(PackedContent packed)
    {
        var folders = ContentFolders.All().ToArray();
        // Names from the finished archives, so an asset that could not be packed counts as missing
        // in the checks below.
        var assets = packed.Archives.SelectMany(archive => AssetSource.FromArchive(archive).Files).Select(file => file.AssetName).ToHashSet();
        return
        [
            // What could not be made comes first, because it often causes the mistakes in templates and rows.
            .. Sort(packed.Mistakes),
            .. Sort(TextFiles.Check(folders)
                .Concat(TemplateFiles.Check(folders, packed.Archives, new PartNames(Code)))
                .Concat(CheckCode(folders, assets))
                .Concat(PageLinks.Check(ContentFolders.Root, packed.PagePictures, Code))),
            .. MasterCheck.Run(Path.Combine(ContentFolders.Root, "master"), assets).Select(m => m.ToString()),
        ];
    }

    private static IEnumerable<Platform.Assets.ContentMistake> CheckCode(string[] folders, HashSet<string> assets)
    {
        string[] files = [.. Directory.EnumerateFiles(ContentFolders.Root, "Text*JPN.json", SearchOption.AllDirectories)];
        var texts = files.SelectMany(CodeNames.ReadTexts).Select(static text => text.Key);
        // Names of movements and assets are accepted as states too, so a name that exists only as
        // one of those isn't reported.
        var states = CodeNames.ReadStates(folders).Concat(CharacterData.Movements.Clips.Keys).Concat(assets);
        // Unless it has a name of its own, the root of a template is named after the template.
        var parts = CodeNames.ReadParts(folders).Concat(assets);
        return new CodeNames(texts.ToHashSet(), assets, states.ToHashSet(), parts.ToHashSet()).Check(Code)
            .Concat(TextPlaceholders.Check(files, Code)).Concat(NumberedNames.Check(Rules)).Concat(CheckSeasons(assets));
    }

    /// <summary>Checks that every season has all its landscapes. In place of a missing one, the game would show the usual one.</summary>
    private static IEnumerable<Platform.Assets.ContentMistake> CheckSeasons(HashSet<string> assets)
    {
        var file = Path.Combine(ContentFolders.Root, ServerSettings.RelativeFilePath);
        var text = File.ReadAllText(file);
        // A season whose bg_template_dn is "snow" needs near_lawn_snow, market_snow and so on, one
        // for each usual name. A missing one is reported at the first place in the file where the
        // season's value stands in quotes.
        return from season in RecordSerializer.Read<ServerSettings>(text)!.seasons
               from usual in new[] { "MansionSceneRoot_BG", "near_lawn", "near_roof", "cottage_lawn", "friend_ground", "market" }
               let land = $"{usual}_{season.bg_template_dn}"
               where !assets.Contains(land)
               select new Platform.Assets.ContentMistake(
                   file, CodeFiles.LineAt(text, $"\"{season.bg_template_dn}\""), season.bg_template_dn, $"there is no {land}");
    }

    /// <summary>
    /// Paths are shortened before sorting, so that full and relative ones fall into one order.
    /// Mistakes on the same line keep the order in which they were found.
    /// </summary>
    private static IEnumerable<string> Sort(IEnumerable<Platform.Assets.ContentMistake> mistakes) =>
        mistakes.Select(InProject).OrderBy(m => m.File, StringComparer.Ordinal).ThenBy(m => m.Line).Select(m => m.ToString());

    /// <summary>
    /// A path that is already relative, such as the one FindCause gives, is left as it is.
    /// </summary>
    private static Platform.Assets.ContentMistake InProject(Platform.Assets.ContentMistake mistake) =>
        Path.IsPathRooted(mistake.File)
            ? mistake with { File = Path.GetRelativePath(Path.Combine(ContentFolders.Root, ".."), mistake.File) }
            : mistake;
}
