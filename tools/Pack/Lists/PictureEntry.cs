using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;

namespace Rokkaku.Pack.Lists;

/// <summary>
/// An entry of pictures.json, which says how a picture is made:
/// <code>
/// "ui_close": "close"                                                  the drawing "close" of the art kit
/// "ui_window": { "draw": "sheet_200x200", "border": 80 }               stretched in nine slices
/// "{who}_0001_chara_icon": { "draw": "{who}_chara_icon", "scale": 4 }  one for every character
/// "ui_map": { "draw": "map.svg", "pivot": [0.5, 0] }                   a file beside the list
/// "ui_bed": { "draw": "bed", "pivot": "origin" }                       its pivot is the point 0, 0 of the drawing
/// </code>
/// </summary>
internal sealed partial record PictureEntry
{
    private const float UsualScale = 2;

    private static readonly JsonSerializerOptions Form = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
    };

    public required string Draw { get; init; }

    [JsonIgnore]
    public bool IsFile => Draw.EndsWith(".svg", StringComparison.Ordinal);

    /// <summary>Pixels per unit.</summary>
    public float Scale { get; init; } = UsualScale;

    /// <summary>
    /// The widths of the edges that are never stretched, in units and including the margin around the drawing:
    /// one width for all, or left, top, right, bottom.
    /// </summary>
    public JsonElement? Border { get; init; }

    /// <summary>The pivot: two shares of the picture's size, from its lower left corner, or "origin" for the point 0, 0 of the drawing.</summary>
    public JsonElement? Pivot { get; init; }

    private bool IsAtOrigin => Pivot is { ValueKind: JsonValueKind.String } word && word.GetString() == "origin";

    [JsonIgnore]
    public float[] Borders => Border switch
    {
        null => [0, 0, 0, 0],
        { ValueKind: JsonValueKind.Number } all => [.. Enumerable.Repeat(all.GetSingle(), 4)],
        { } each => each.Deserialize<float[]>()!,
    };

    /// <summary>Returns the pivot as shares of the picture's size, from its lower left corner.</summary>
    public Vector2 PlaceIn(string vectors) => Pivot is null ? new(.5f)
        : IsAtOrigin ? OriginOf(vectors)
        : Pivot.Value.Deserialize<float[]>() is [var x, var y] ? new(x, y)
        : throw new JsonException();

    private static Vector2 OriginOf(string vectors)
    {
        float[] box = [.. ViewBox().Match(vectors).Groups[1].Value.Split(' ').Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
        return new(-box[0] / box[2], 1 + (box[1] / box[3]));
    }

    [GeneratedRegex("viewBox=\"([^\"]+)\"")]
    private static partial Regex ViewBox();

    /// <exception cref="JsonException">The entry has another form.</exception>
    public static PictureEntry Read(JsonElement value)
    {
        if (value.ValueKind == JsonValueKind.String) return new() { Draw = value.GetString()! };
        var entry = value.Deserialize<PictureEntry>(Form) ?? throw new JsonException("a drawing is missing");
        if (entry.Borders.Length != 4 || !(entry.Pivot is null or { ValueKind: JsonValueKind.Array } || entry.IsAtOrigin) || entry.Scale <= 0)
            throw new JsonException("border must have 1 or 4 numbers, pivot 2 numbers or \"origin\", and scale must be above 0");
        return entry;
    }
}
