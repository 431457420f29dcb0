using System.Text.RegularExpressions;
using Rokkaku.Art.Craft;
using Rokkaku.Art.House;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Villains;

namespace Rokkaku.Pack.Lists;

/// <summary>
/// Fills in marks. A line or file whose name holds a mark stands for many: one for each value, which also replaces the mark in the text.
/// <code>
/// {who}                     all characters of the art kit; {villain}, {panel} and the {series} of furniture work likewise
/// {unit} or {unitId}        all units that players can have: "hinoko_0001" and its id; {who} is then the unit's character
/// {foe}                     all units of villains; {who} is then the villain
/// {wrapping}                colour and rank of the papers that units are wrapped in: "red_3"
/// {item}                    what can be placed in rooms: all of it, or only its {paper} or its {furniture}
/// {m_badge.RankId:000}      a field of all rows of a master table; {Draw}, {DrawBoard} … are then the fields of the same row
/// {1-7}, {001-012}, {a,b}   a range of numbers, and a choice of words
/// </code>
/// </summary>
internal sealed partial class Marks(string content)
{
    private readonly Lazy<MasterUnit[]> units = new(() => MasterUnit.Read(Path.Combine(content, "master")));

    private readonly Lazy<string[]> items = new(() => MasterUnit.ReadItems(Path.Combine(content, "master")));

    /// <summary>Returns the name and the text once for each value of the marks in the name.</summary>
    public IEnumerable<(string Name, string Text)> Expand(string name, string text = "")
    {
        var mark = Mark().Match(name);
        return mark.Success
            ? ValuesOf(mark.Groups[1].Value, text).SelectMany(values => Expand(Fill(name, values), Fill(text, values)))
            : [(name, text)];
    }

    public MasterUnit? FindUnit(string id) => units.Value.FirstOrDefault(unit => unit.Id == id);

    private static bool IsPaper(string item) => item.StartsWith("wallpaper_", StringComparison.Ordinal);

    private static bool IsFoe(MasterUnit unit) => Villain.All.ContainsKey(unit.Who);

    private static string Fill(string text, (string Mark, string Value)[] values)
    {
        foreach (var (mark, value) in values) text = text.Replace($"{{{mark}}}", value);
        return text;
    }

    private IEnumerable<(string Mark, string Value)[]> ValuesOf(string mark, string text) => mark switch
    {
        "unit" or "unitId" => units.Value.Where(unit => !IsFoe(unit))
            .Select(unit => ((string, string)[])[("unit", unit.Name), ("unitId", unit.Id), ("who", unit.Who)]),
        "foe" => units.Value.Where(IsFoe).Select(unit => ((string, string)[])[("foe", unit.Name), ("who", unit.Who)]),
        "item" => Each(mark, items.Value),
        "paper" => Each(mark, items.Value.Where(IsPaper)),
        "furniture" => Each(mark, items.Value.Where(item => !IsPaper(item))),
        "wrapping" => Each(mark, MasterUnit.ReadWrappings(Path.Combine(content, "master"))),
        "who" => Each(mark, CharacterData.Characters.Keys),
        "villain" => Each(mark, Villain.All.Keys),
        "panel" => Each(mark, Palette.Panels.Keys),
        "series" => Each(mark, Shelves.Papers.Keys.Select(static number => $"{number}")),
        _ when Field().Match(mark) is { Success: true } field => MasterRows.Read(Path.Combine(content, "master"), field.Groups[1].Value)
            .Select(row => MasterRows.Fill(row, mark, field.Groups[2].Value, field.Groups[3].Value, text)).OfType<(string, string)[]>(),
        _ when Range().Match(mark) is { Success: true } range => Each(mark, Numbers(range.Groups[1].Value, range.Groups[2].Value)),
        _ => Each(mark, mark.Split(',')),
    };

    private static IEnumerable<(string, string)[]> Each(string mark, IEnumerable<string> values) =>
        values.Select(value => ((string, string)[])[(mark, value)]);

    private static IEnumerable<string> Numbers(string first, string last)
    {
        int start = int.Parse(first, CultureInfo.InvariantCulture), end = int.Parse(last, CultureInfo.InvariantCulture);
        return Enumerable.Range(start, Math.Max(0, end - start + 1))
            .Select(number => number.ToString("D" + first.Length, CultureInfo.InvariantCulture));
    }

    [GeneratedRegex(@"\{([^{}]+)\}")]
    private static partial Regex Mark();

    [GeneratedRegex(@"^(m_\w+)\.(\w+):?(0*)$")]
    private static partial Regex Field();

    [GeneratedRegex("^([0-9]+)-([0-9]+)$")]
    private static partial Regex Range();
}
