/*
 * Searches code files for enumerations that number at least one value and reports each value that
 * has no number of its own. Enumerations without any " = " are left alone.
 */
using System.Text.RegularExpressions;

namespace Rokkaku.Content.Check;

/// <summary>Checks that a numbered enumeration numbers each value. Otherwise a new value could change the numbers of those after it.</summary>
internal static partial class NumberedNames
{
    /// <summary>
    /// Comments become spaces of the same length, so their words don't count as values and the
    /// positions still give the right line.
    /// </summary>
    public static IEnumerable<Platform.Assets.ContentMistake> Check(string folder) =>
        from file in CodeFiles.Read(folder)
        from kind in Enumeration().Matches(file.Code)
        where kind.Value.Contains(" = ")
        from name in Unnumbered().Matches(Comment().Replace(kind.Value, static comment => new string(' ', comment.Length)))
        select new Platform.Assets.ContentMistake(
            file.Name, CodeFiles.LineAt(file.Code, kind.Index + name.Index),
            $"{kind.Groups[1].Value}.{name.Value}", "needs a number that is written out");

    [GeneratedRegex("""enum (\w+)[\w\s:]*\{[^}]*\}""")]
    private static partial Regex Enumeration();

    [GeneratedRegex("""//.*""")]
    private static partial Regex Comment();

    /// <summary>
    /// In "{ A = 1, B }" only B stands directly between a separator and the closing brace, so only
    /// B is reported.
    /// </summary>
    [GeneratedRegex("""(?<=[{,]\s*)\w+(?=\s*[,}])""")]
    private static partial Regex Unnumbered();
}
