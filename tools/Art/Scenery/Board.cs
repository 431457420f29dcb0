using Rokkaku.Art.Puppets;

namespace Rokkaku.Art.Scenery;

/// <summary>The board of 6 x 6 pieces in its box.</summary>
public static class Board
{
    public const int Side = 6;

    public static readonly Box Field = (0, 300, ScreenWidth, 940);

    private const double Step = 100;
    private static readonly Outline Inside = RoundBox(17, 317, 606, 602, 15);

    /// <summary>The middle of a place; columns from the left, rows from above, parts of them for pieces grown together.</summary>
    public static Spot Place(double column, double row) => new(70 + column * Step, 369 + row * Step);

    /// <summary>The box. While the lamp below it is on, other colours shine through, and `inside` lies on its floor.</summary>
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

    /// <summary>Each letter of the rows is somebody's piece; places with other letters stay free.</summary>
    public static string Pieces(IReadOnlyList<string> rows, IReadOnlyDictionary<char, string> who, string mood = "")
    {
        var pieces = who.ToDictionary(w => w.Key, w => BoardPiece.Draw(Troupe.Characters[w.Value], mood));
        return Each(rows, (row, j) => Each(row, (letter, i) => pieces.TryGetValue(letter, out string? piece) ? Group(piece, Place(i, j).X, Place(i, j).Y) : ""));
    }

    /// <summary>Everything on the board that does not matter now; what glows is drawn after it.</summary>
    public static string SteppedBack(double opacity = .1) => Paper.Flat(Inside, "#4A281E", opacity);

    /// <summary>One warm light under a group of pieces: their middles, and how much they have grown.</summary>
    public static string Glow(IReadOnlyCollection<(Spot Place, double Size)> pieces, double strength = 1)
    {
        string path = Each(pieces, p => Hexagon(p.Size).Move(p.Place.X, p.Place.Y).ToString());
        var box = pieces.Select(p => new Box(p.Place.X, p.Place.Y, p.Place.X, p.Place.Y).Grown(50 * p.Size)).Aggregate((a, b) => a.With(b));
        string Ring(string colour, double width) => Xml($"""<path d="{path}" fill="{colour}" stroke="{colour}" stroke-width="{width}" stroke-linejoin="round"/>""");
        return Light.Blur(Ring("#FFC845", 34 * strength), box, 13) + Light.Blur(Ring("#FFE48A", 22 * strength), box, 5) + Ring("#FFC94A", 15) + Ring("#FFF8DC", 9);
    }

    /// <summary>The hole that a held piece leaves.</summary>
    public static string Hole(Spot place)
    {
        var hole = Hexagon(.93).Move(place.X, place.Y);
        return Paper.Flat(hole, "#4A3026", .6)
            + Xml($"""<path d="{hole}" fill="none" stroke="#FFF3D6" stroke-width="2.2" stroke-dasharray="7 6" stroke-linecap="round" opacity=".8"/>""");
    }

    public static string Sparks(params (double X, double Y, double Size)[] sparks) =>
        Each(sparks, s => Light.Glow(Ellipse(s.X, s.Y, s.Size * .6), "#FFE58A", 4, .9) + Bits.Sparkle(s.X, s.Y, s.Size));

    private static IEnumerable<Spot> Places() => from row in Enumerable.Range(0, Side) from column in Enumerable.Range(0, Side) select Place(column, row);
}
