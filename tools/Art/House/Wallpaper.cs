namespace Rokkaku.Art.House;

/// <summary>A wall as wide as it is told, with its skirting board at the foot.</summary>
public sealed record Wallpaper(string Colour, string Pattern = "", string Board = "#F6E7C8")
{
    /// <summary>Any other name is a plain wall.</summary>
    public static readonly IReadOnlyList<string> Patterns = ["plain", "stripes", "dots", "stars", "waves", "tiles", "hex", "leaves"];

    private const int Height = (int)Tower.FloorHeight;
    private const int BoardHeight = 11;

    public string Draw(double width) => Bar(0, 0, width, Height, Colour) + Patterned((int)width, width) + Bar(0, Height - BoardHeight, width, BoardHeight, Board)
        + Xml($"""<path d="M0 {Height - BoardHeight}H{width}" stroke="{SoftInk}" stroke-width="1.1" opacity=".55"/>""");

    private string Patterned(int room, double width) => Pattern switch
    {
        "stripes" => Each(Steps(4, room, 20), x => Bar(x, 0, 9, Height, Lighter(Colour, .38))),
        "dots" => Bits.Dots((4, 6, width, Height), Lighter(Colour, .5), 2.6, 20),
        "stars" => Repeat(15, i => Paper.Flat(Star(8 + i * 80 % (room - 6), 8 + i * 10, 4 + i % 3), "#F7D774", .9)),
        "waves" => Each(Steps(14, Height, 17), y => Each(Steps(-14 + y % 2 * 9, room, 18),
            x => Pencil.Firm([(x, y), (x + 7, y - 5), (x + 14, y)], Lighter(Colour, .45), 1.8, .8))),
        "tiles" => Each(Steps(10, Height, 19), y => Bar(0, y - 1, width, 2, Lighter(Colour, .5))) + Each(Steps(8, room, 19), x => Bar(x - 1, 0, 2, Height, Lighter(Colour, .5))),
        "hex" => Each(Steps(8, Height, 17), y => Each(Steps(0, room + 12, 22),
            x => Xml($"""<path d="{Hexagon(.19).Move(x + y / 17 % 2 * 11, y)}" fill="none" stroke="{Lighter(Colour, .42)}" stroke-width="1.8"/>"""))),
        "leaves" => Each(Steps(12, Height, 21), y => Each(Steps(2, room + 8, 24), x => Group(Signs.Of("leaf", Darker(Colour, .12), 9), x + y / 21 % 2 * 12, y, turn: y * 3))),
        _ => "",
    };

    private static string Bar(double x, double y, double width, double height, string colour) =>
        Xml($"""<rect x="{x}" y="{y}" width="{width}" height="{height}" fill="{colour}"/>""");

    private static IEnumerable<int> Steps(int from, int to, int step)
    {
        for (int i = from; i < to; i += step)
            yield return i;
    }
}
