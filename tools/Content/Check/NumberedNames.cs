using System.Text.RegularExpressions;

namespace Rokkaku.Content.Check;

/// <summary>Rows name kinds by their numbers. A name between numbered ones has one, too: it would take that of whoever is put before it.</summary>
internal static partial class NumberedNames
{
    public static IEnumerable<Platform.Assets.Mistake> Check(string folder) =>
        from file in CodeFiles.Read(folder)
        from kind in Enumeration().Matches(file.Code)
        where kind.Value.Contains(" = ")
        from name in Unnumbered().Matches(Comment().Replace(kind.Value, static comment => new string(' ', comment.Length)))
        select new Platform.Assets.Mistake(
            file.Name, CodeFiles.LineAt(file.Code, kind.Index + name.Index),
            $"{kind.Groups[1].Value}.{name.Value}", "a number of its own, written out");

    [GeneratedRegex("""enum (\w+)[\w\s:]*\{[^}]*\}""")]
    private static partial Regex Enumeration();

    [GeneratedRegex("""//.*""")]
    private static partial Regex Comment();

    [GeneratedRegex("""(?<=[{,]\s*)\w+(?=\s*[,}])""")]
    private static partial Regex Unnumbered();
}
