/*
 * Builds the markup of a wall in layers: a coloured ground, the pattern, then the board with a
 * thin line on its upper edge. Draw calls Paper, which calls Patterned to choose the pattern by
 * name, while Scattered and Steps supply staggered places. Signed must stay above Patterns, since
 * the list reads its keys while the static fields are set in the order of the text.
 */
namespace Rokkaku.Art.House;

/// <summary>Draws a wall of any width, with its skirting board at the foot.</summary>
public sealed record Wallpaper(string Colour, string Pattern = "", string Board = "#F6E7C8")
{
    /// <summary>The patterns that repeat one small sign, each with the name of its sign.</summary>
    private static readonly Dictionary<string, string> Signed = new()
    {
        ["leaves"] = "leaf",
        ["snow"] = "snow",
        ["moons"] = "moon",
        ["suns"] = "sun",
        ["drops"] = "drop",
    };

    /// <summary>The names of all patterns. A wall with any other name is plain.</summary>
    public static readonly IReadOnlyList<string> Patterns = ["plain", "stripes", "dots", "stars", "waves", "tiles", "hex", "flowers", "notes", .. Signed.Keys];

    private const double BoardHeight = 11;

    public string Draw(double width)
    {
        const double height = HouseGeometry.FloorHeight;
        // The paper fills the whole height and the board is painted over its last 11 units, so a
        // pattern may run on behind it.
        return Paper(width, height) + Bar(0, height - BoardHeight, width, BoardHeight, Board)
            + Xml($"""<path d="M0 {height - BoardHeight}H{width}" stroke="{SoftInk}" stroke-width="1.1" opacity=".55"/>""");
    }

    /// <summary>Draws only the paper, without the skirting board.</summary>
    public string Paper(double width, double height) => Bar(0, 0, width, height, Colour) + Patterned((int)width, width, (int)height);

    /// <summary>
    /// The whole-number room drives loops and remainders, while width keeps its fraction so that
    /// bars reach the edge. Stars need a room wider than 6, as room - 6 is a divisor. Craft is
    /// spelled out because the record's own Paper and Patterns hide those names.
    /// </summary>
    private string Patterned(int room, double width, int height) => Pattern switch
    {
        "stripes" => Each(Steps(4, room, 20), x => Bar(x, 0, 9, height, Lighter(Colour, .38))),
        "dots" => CommonParts.Dots((4, 6, width, height), Lighter(Colour, .5), 2.6, 20),
        "stars" => Repeat(height / 11, i => Craft.Paper.Flat(Star(8 + i * 37 % (room - 6), 8 + i * 10, 4 + i % 3), "#F7D774", .9)),
        "waves" => Each(Steps(14, height, 17), y => Each(Steps(-14 + y % 2 * 9, room, 18),
            x => Pencil.Firm([(x, y), (x + 7, y - 5), (x + 14, y)], Lighter(Colour, .45), 1.8, .8))),
        "tiles" => Each(Steps(10, height, 19), y => Bar(0, y - 1, width, 2, Lighter(Colour, .5))) + Each(Steps(8, room, 19), x => Bar(x - 1, 0, 2, height, Lighter(Colour, .5))),
        "hex" => Each(Steps(8, height, 17), y => Each(Steps(0, room + 12, 22),
            x => Xml($"""<path d="{Hexagon(.19).Move(x + y / 17 % 2 * 11, y)}" fill="none" stroke="{Lighter(Colour, .42)}" stroke-width="1.8"/>"""))),
        "flowers" => Craft.Patterns.Of("flower", (4, 4, width, height), Lighter(Colour, .5), 11, .9),
        "notes" => Scattered(room, height, (x, y) => Xml($"""<path d="M{x - 2} {y + 5}V{y - 5}l6 -1.6V{y + 3}" stroke="{Darker(Colour, .3)}" stroke-width="1.4" fill="none"/>""")
            + CommonParts.Oval(x - 3.6, y + 5, 2.4, 1.8, Darker(Colour, .3)) + CommonParts.Oval(x + 2.4, y + 3.4, 2.4, 1.8, Darker(Colour, .3))),
        _ when Signed.TryGetValue(Pattern, out var sign) => Scattered(room, height, (x, y) => Group(Signs.Of(sign, Darker(Colour, .2), 9), x, y, turn: y * 3 % 40 - 20)),
        _ => "",
    };

    /// <summary>
    /// Whole-number division finds the row: y = 12 gives 0, y = 33 gives 1 and y = 54 gives 2, so
    /// every other row moves by 12, half the spacing.
    /// </summary>
    private static string Scattered(int width, int height, Func<int, int, string> draw) =>
        Each(Steps(12, height, 21), y => Each(Steps(2, width + 8, 24), x => draw(x + y / 21 % 2 * 12, y)));

    private static string Bar(double x, double y, double width, double height, string colour) =>
        Xml($"""<rect x="{x}" y="{y}" width="{width}" height="{height}" fill="{colour}"/>""");

    /// <summary>
    /// Leaves out the end: from 10 to 48 by 19 gives 10 and 29. It yields nothing when from is not
    /// below to, and step must be positive or the loop would not end as meant.
    /// </summary>
    private static IEnumerable<int> Steps(int from, int to, int step)
    {
        for (int i = from; i < to; i += step) yield return i;
    }
}
