/*
 * Collects links from the content files and the code, turns each into an address below
 * content/pages, and reports those for which PageFiles finds nothing. Link recognizes the ways to
 * write a link, and AddressOf builds the address from whichever named group matched.
 */
using System.Text.RegularExpressions;
using Rokkaku.GameServer.Files;

namespace Rokkaku.Content.Check;

/// <summary>Checks that the web pages and pictures exist that other pages, rows, texts, windows and the code link to.</summary>
internal static partial class PageLinks
{
    private static readonly string[] Kinds = [".html", ".json", ".xml"];

    /// <summary>
    /// Relative links are resolved from the file that holds them: "../a.css" in
    /// webview/news/detail/5.html becomes webview/news/a.css.
    /// </summary>
    public static IEnumerable<Platform.Assets.ContentMistake> Check(string content, string pictures, string code)
    {
        var pages = Path.Combine(content, "pages");
        var shelf = new PageFiles(pages, pictures);
        return from file in Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories)
                   .Where(static file => Kinds.Contains(Path.GetExtension(file)))
                   .Select(static file => (Name: file, Code: File.ReadAllText(file)))
                   .Concat(CodeFiles.Read(code))
               from link in Link().Matches(file.Code)
               let address = AddressOf(link, Path.GetRelativePath(pages, file.Name))
               where shelf.ReadIfExists(address) is null
               select new Platform.Assets.ContentMistake(
                   file.Name, CodeFiles.LineAt(file.Code, link.Index), address, "there is no such page or picture in content/pages");
    }

    /// <param name="page">The path of the file with the link, seen from the folder of the pages.</param>
    private static string AddressOf(Match link, string page) =>
        link.Groups["help"] is { Success: true } help ? $"webview/help/detail/{help}.html"
        : link.Groups["news"] is { Success: true } news ? $"webview/news/detail/{news}.html"
        : link.Groups["whole"] is { Success: true } whole ? whole.Value
        : new Uri(new Uri($"https://pages/{page}"), link.Groups["near"].Value).AbsolutePath[1..];

    /// <summary>
    /// The group names must match those that AddressOf asks for. Spaces in the pattern are ignored
    /// unless escaped. Links with a scheme, such as https:, are skipped, and so are quoted webview
    /// paths with a brace, whose address is only known at run time.
    /// </summary>
    [GeneratedRegex("""
        (?:help://|HelpPageNumber\ =\ |"BeginnerGuide\w+",\ )(?<help>\d+)
        | (?:"(?:url_scheme|UrlScheme|news_url)":\ |NewsId\ =\ )"(?<news>\d+)"
        | "(?<whole>webview/[^"{]+\.\w+)"
        | (?:href|src)="(?!\w+:)(?<near>[^"]+)"
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Link();
}
