using System.Text.Json;
using System.Text.RegularExpressions;
using Rokkaku.Platform.Storage;

namespace Rokkaku.Pack.Lists;

/// <summary>Reads the rows of master tables, and fills in marks with their fields.</summary>
internal static partial class MasterRows
{
    public static JsonElement[] Read(string folder, string table)
    {
        var file = Path.Combine(folder, table + ".json");
        if (!RetryingFile.ExistsWithoutRetry(file)) return [];
        using var rows = JsonDocument.Parse(RetryingFile.ReadBytes(file));
        return [.. rows.RootElement.Clone().EnumerateArray()];
    }

    /// <summary>
    /// Returns the values of all marks for one row: of the mark in a line's name, and of {Draw}, {DrawBoard} … in its text.
    /// Returns null if the row lacks one of these fields.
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
