using System.Globalization;
using System.Text.RegularExpressions;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Villains;

namespace Rokkaku.Pack.Lists;

/// <summary>
/// One line of a list can stand for many: {who} for all characters, {villain} and {panel} for all of these, {1-7} or {001-012}
/// for numbers, {a,b} for the words themselves. The same mark on the other side of the line takes the same value.
/// </summary>
internal static partial class Names
{
    /// <summary>The line once for each value of its marks.</summary>
    public static IEnumerable<(string Name, string Meaning)> Expand(string name, string meaning)
    {
        var mark = Mark().Match(name);
        return mark.Success
            ? ValuesOf(mark.Groups[1].Value).SelectMany(value => Expand(name.Replace(mark.Value, value), meaning.Replace(mark.Value, value)))
            : [(name, meaning)];
    }

    private static IEnumerable<string> ValuesOf(string mark) => mark switch
    {
        "who" => Troupe.Characters.Keys,
        "villain" => Villain.All.Keys,
        "panel" => Art.Craft.Palette.Panels.Keys,
        _ when Range().Match(mark) is { Success: true } range => Numbers(range.Groups[1].Value, range.Groups[2].Value),
        _ => mark.Split(','),
    };

    private static IEnumerable<string> Numbers(string first, string last)
    {
        int start = int.Parse(first, CultureInfo.InvariantCulture), end = int.Parse(last, CultureInfo.InvariantCulture);
        return Enumerable.Range(start, Math.Max(0, end - start + 1)).Select(number => number.ToString("D" + first.Length, CultureInfo.InvariantCulture));
    }

    [GeneratedRegex(@"\{([^{}]+)\}")]
    private static partial Regex Mark();

    [GeneratedRegex("^([0-9]+)-([0-9]+)$")]
    private static partial Regex Range();
}
