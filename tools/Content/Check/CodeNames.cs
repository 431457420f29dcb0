/*
 * Finds calls in the game's code by regular expressions and compares the names in their first
 * arguments with the sets given to the constructor. The static Read methods collect such names
 * from the content, and the caller joins them into those sets before calling Check. For each
 * source file Check looks for four kinds of call, each with its own set, and turns the argument
 * into a pattern that an existing name must fit. The code is read as text and not compiled, so a
 * value the patterns can't resolve matches anything and isn't reported.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Content.Check;

/// <summary>
/// Checks that the names in the game's code exist in the content: texts, assets, states of animations, and parts of templates. Where the code
/// puts a name together, its quoted parts must fit an existing one.
/// </summary>
public sealed partial class CodeNames(
    IReadOnlySet<string> texts, IReadOnlySet<string> assets, IReadOnlySet<string> states, IReadOnlySet<string> parts)
{
    /// <summary>A state that the code plays although the content doesn't have it so far.</summary>
    private const string Unseen = "Loop";

    /// <summary>
    /// The list is filled before the method returns, because the document is disposed then and a
    /// lazy query would read it too late.
    /// </summary>
    public static IEnumerable<(string Key, string Value)> ReadTexts(string file)
    {
        using var texts = JsonDocument.Parse(File.ReadAllBytes(file));
        return [.. texts.RootElement.EnumerateArray().Select(text => (text.GetProperty("key").GetString()!, text.GetProperty("value").GetString()!))];
    }

    /// <summary>
    /// Unseen is added at the end so that code playing this state isn't reported.
    /// </summary>
    public static IEnumerable<string> ReadStates(IEnumerable<string> folders) => folders
        .SelectMany(folder => Directory.EnumerateFiles(folder, "*Motions*.xml", SearchOption.AllDirectories))
        .SelectMany(file => XDocument.Load(file).Descendants("State")).Select(state => state.Attribute("name")?.Value ?? "").Append(Unseen);

    /// <summary>
    /// Searches the text of the templates, so the name attribute of any element counts as a part.
    /// </summary>
    public static IEnumerable<string> ReadParts(IEnumerable<string> folders) => folders
        .SelectMany(folder => Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories))
        .SelectMany(file => PartName().Matches(File.ReadAllText(file))).Select(match => match.Value);

    public IEnumerable<Platform.Assets.ContentMistake> Check(string folder) => CodeFiles.Read(folder).SelectMany(file => Check(file.Name, file.Code));

    private IEnumerable<Platform.Assets.ContentMistake> Check(string file, string code)
    {
        // Constants are known only within their own file. A lookup allows a name to occur twice
        // and gives nothing for an unknown one, which then becomes a wildcard.
        var constants = Constant().Matches(code).ToLookup(match => match.Groups[1].Value, match => match.Groups[2].Value);
        return Find(TextCall(), texts, "there is no such text").Concat(Find(AssetCall(), assets, "there is no such asset"))
            .Concat(Find(StateCall(), states, "there is no such state or movement")).Concat(Find(PartCall(), parts, "no template has such a part"));

        IEnumerable<Platform.Assets.ContentMistake> Find(Regex call, IReadOnlySet<string> known, string expected) =>
            from match in call.Matches(code)
            from choice in CodeFiles.ChoicesAt(code, match.Index + match.Length)
            let pattern = PatternOf(choice, constants)
            where pattern.Split('/').Any(part => part.Any(char.IsLetter) && !known.Any(name => Regex.IsMatch(name, $"^(?:{part})$")))
            select new Platform.Assets.ContentMistake(file, CodeFiles.LineAt(code, match.Index), choice, expected);
    }

    /// <summary>Returns a pattern for a sum like prefix + "_icon": its quoted parts and constants, with anything in place of the rest.</summary>
    private static string PatternOf(string sum, ILookup<string, string> constants) => string.Concat(sum.Split(" + ").Select(part =>
        Quoted().Match(part) is { Success: true } quoted ? Hole().Replace(Regex.Escape(quoted.Groups[1].Value), ".*")
        : constants[part].FirstOrDefault() is { } constant ? Regex.Escape(constant) : ".*"));

    [GeneratedRegex(
        $"""{CodeFiles.TextMethods}\(|\.(?:{nameof(TextDatabase.HasBuiltInText)}|{nameof(TextDatabase.GetBuiltInText)}|"""
        + $"""{nameof(TextDatabase.HasCommonText)}|{nameof(TextDatabase.GetCommonText)})\(""")]
    private static partial Regex TextCall();

    /// <summary>
    /// The first group needs a type argument before the bracket, while OpenWindow is matched
    /// without one.
    /// </summary>
    [GeneratedRegex(
        $"""\b(?:{nameof(AssetStore.Load)}|{nameof(ResourceManager.LoadAsset)}|{nameof(ResourceManager.LoadAssetAsync)}|"""
        + $"""{nameof(ResourceManager.LoadResource)}|OpenCoveringPage)<\w+>\(|\b{nameof(HomeScene)}\.{nameof(HomeScene.OpenWindow)}\(""")]
    private static partial Regex AssetCall();

    [GeneratedRegex($"""\.(?:{nameof(Animator.Play)}|{nameof(PieceVisualModel.PlayAnim)})\(""")]
    private static partial Regex StateCall();

    [GeneratedRegex($"""\.(?:{CodeFiles.PartMethods})\(""")]
    private static partial Regex PartCall();

    /// <summary>
    /// The lookbehind leaves name=" out of the match, so its value is the bare name.
    /// </summary>
    [GeneratedRegex("""(?<=\bname=")[^"]+""")]
    private static partial Regex PartName();

    /// <summary>
    /// Takes constants that are one plain literal; one put together from several isn't found and
    /// acts as a wildcard.
    /// </summary>
    [GeneratedRegex("""const string (\w+) = "([^"]*)";""")]
    private static partial Regex Constant();

    /// <summary>
    /// Must fit the whole piece between plus signs, with or without a leading $.
    /// </summary>
    [GeneratedRegex("""^\$?"([^"]*)"$""")]
    private static partial Regex Quoted();

    /// <summary>
    /// Runs on text that Regex.Escape has treated, which puts a backslash before { but not before
    /// }. So {id} arrives as \{id} and is replaced as a whole.
    /// </summary>
    [GeneratedRegex("""\\\{[^}]*\}""")]
    private static partial Regex Hole();
}
