namespace Rokkaku.Art.Scenery;

/// <summary>Draws the battle's board: a box with 6 x 6 spaces for pieces.</summary>
public static class Board
{
    public const int Side = 6;

    public static readonly Box Field = (0, 300, ScreenWidth, 940);

    private const double Step = 100;
    private static readonly Outline Inside = RoundBox(17, 317, 606, 602, 15);

    /// <summary>The middle of a space. Columns count from the left and rows from above.</summary>
    private static OutlinePoint Place(double column, double row) => new(70 + column * Step, 369 + row * Step);

    /// <summary>The box of the board, with `inside` on its floor. If the lamp below it is `lit`, its wood has other colours.</summary>
    public static string Tray(string colour = Palette.Tray, bool lit = false, string inside = "")
    {
        string rim = lit ? "#7A3A16" : "#2B1712";
        string places = Each(Places(), p => Hexagon().Move(p.X, p.Y).ToString());
        string pins = Repeat(25, i => Paper.Flat(Star(120 + i % 5 * Step, 419 + i / 5 * Step, 5, .42, .8, 4), Lighter(colour), .7));
        string shade = Light.Blur($"""<path d="M0 290H640V326H0ZM0 300H22V940H0ZM618 300H640V940H618Z" fill="{rim}"/>""", (0, 290, 640, 940), 7);
        return Paper.Cut(RoundBox(8, 308, 624, 620, 20), lit ? "#F0C46A" : Wood, 2.6, shadow: (4, 4, .4), crayon: .25, step: 8)
            + Xml($"""<path d="{Inside}" fill="{colour}" stroke="{Edge}" stroke-width="2.4"/>""")
            + Clip(Inside, Pencil.Hatch(Inside, colour, .1, 3, 5) + inside + $"""<path d="{places}" fill="{Darker(colour)}" opacity="{(lit ? .34 : .55)}"/>""" + pins + shade);
    }

    /// <summary>The warm light below a piece, for example when it belongs to a group.</summary>
    public static string Glow()
    {
        string Ring(string colour, double width) => Xml($"""<path d="{Hexagon()}" fill="{colour}" stroke="{colour}" stroke-width="{width}" stroke-linejoin="round"/>""");
        return Light.Blur(Ring("#FFC845", 34), (-50, -50, 50, 50), 13) + Light.Blur(Ring("#FFE48A", 22), (-50, -50, 50, 50), 5) + Ring("#FFC94A", 15) + Ring("#FFF8DC", 9);
    }

    /// <summary>A hole on the board, for example where the player has picked up a piece.</summary>
    public static string Hole() => Paper.Flat(Hexagon(.93), "#4A3026", .6)
        + Xml($"""<path d="{Hexagon(.93)}" fill="none" stroke="#FFF3D6" stroke-width="2.2" stroke-dasharray="7 6" stroke-linecap="round" opacity=".8"/>""");

    public static string Spark() => Light.Glow(Ellipse(0, 0, 8.4), "#FFE58A", 4, .9) + CommonParts.Sparkle(0, 0, 14);

    private static IEnumerable<OutlinePoint> Places() => from row in Enumerable.Range(0, Side) from column in Enumerable.Range(0, Side) select Place(column, row);
}
