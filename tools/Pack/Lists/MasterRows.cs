using System.Text.Json;
using System.Text.RegularExpressions;
using Rokkaku.Platform.Storage;

namespace Rokkaku.Pack.Lists;

/// <summary>Rows of the master tables, as far as files are made from them.</summary>
internal static partial class MasterRows
{
    public static JsonElement[] Read(string folder, string table)
    {
        var file = Path.Combine(folder, table + ".json");
        if (!ReliableFile.Exists(file)) return [];
        using var rows = JsonDocument.Parse(File.ReadAllBytes(file));
        return [.. rows.RootElement.Clone().EnumerateArray()];
    }

    /// <summary>
    /// What the marks of a line stand for: its number in the row, and the drawings that the line wants.
    /// Null when the row has none.
    /// </summary>
    public static (string Mark, string Value)[]? Fill(JsonElement row, string mark, string field, string digits, string text)
    {
        if (!row.TryGetProperty(field, out var number)) return null;
        var values = new List<(string, string)> { (mark, number.GetInt64().ToString(digits, CultureInfo.InvariantCulture)) };
        foreach (Match wanted in Drawing().Matches(text))
        {
            if (!row.TryGetProperty(wanted.Groups[1].Value, out var drawing)) return null;
            values.Add((wanted.Groups[1].Value, drawing.GetString()!));
        }
        return [.. values];
    }

    [GeneratedRegex(@"\{(Draw\w*)\}")]
    private static partial Regex Drawing();
}
