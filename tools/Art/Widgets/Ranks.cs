namespace Rokkaku.Art.Widgets;

/// <summary>Draws the ranks 1 to 6: as the coloured fields of a hexagon, and as the pattern of a paper.</summary>
public static class Ranks
{
    public const int Highest = 6;

    private static readonly string[] Rainbow = ["#E0604F", "#EC8B41", "#F2C54E", "#7DB05C", "#5C93C7", "#9A78C0"];
    private static readonly string[][] Fields = [["#EFE7DA"], ["#8DBB6A"], ["#66A0D2"], ["#9A78C0"], ["#F0B93E"], Rainbow];
    private static readonly string[] Patterned = ["", "check", "sea", "flower", "hemp", "hemp"];

    /// <summary>The colour that stands for a rank.</summary>
    public static string ColourOf(int rank) => Fields[rank - 1][^1];

    /// <summary>A hexagon around 0, 0, of whose six fields as many are coloured as the rank says.</summary>
    public static string RankHexagon(int rank)
    {
        const double Small = .43;
        var shape = Hexagon(Small, 6);
        string fields = Repeat(6, i => Paper.Flat(Polygon([(0, 0), HexagonCorners[i] * Small, HexagonCorners[(i + 1) % 6] * Small]), FieldColour(rank, i)))
            + Each(HexagonCorners, p => Xml($"""<path d="M0 0L{p.X * Small} {p.Y * Small}" stroke="{Edge}" stroke-width="1.3"/>"""));
        return Group((rank == Highest ? Light.Glow(shape, "#FFD65C", 4, .95, 2) : "") + Light.DropShadow(shape, 2, 1.6, .4)
            + Paper.Bordered(shape, Edge, 4)
            + Clip(shape, fields) + Pencil.Inside(shape, Ink, 1, .5, .45, 3)
            + (rank >= 5 ? Paper.Cut(Star(0, 0, 7.4), "#FFF8DC", .8, DarkGold, .6) : ""), scale: .85);
    }

    private static string FieldColour(int rank, int field)
    {
        string colour = Fields[rank - 1][field % Fields[rank - 1].Length];
        if (field >= rank) return "#63545A";
        return field switch { 0 or 5 => Lighter(colour, .2), 2 or 3 => Darker(colour, .12), _ => colour };
    }

    /// <summary>The pattern for a rank, to lie over a colour: none, checks, sea, flowers, hemp leaves in gold, hemp leaves in all colours.</summary>
    public static string PaperPattern(int rank, Box box, string colour, double size = 14, double opacity = .7, double width = 1.3)
    {
        string kind = Patterned[rank - 1];
        if (kind == "") return "";
        if (rank < Highest) return Patterns.Of(kind, box, rank < 5 ? Lighter(colour, .55) : "#F7DC8A", size, opacity, width);
        string id = DrawingState.NewId("g");
        string stops = Each(Rainbow, (c, i) => Xml($"""<stop offset="{i / 5.0}" stop-color="{Lighter(c)}"/>"""));
        return $"""<linearGradient id="{id}" x1="0" y1="0" x2="1" y2="1">{stops}</linearGradient>""" + Patterns.Of(kind, box, $"url(#{id})", size, opacity, width);
    }

    /// <summary>A sample sheet of a rank's paper, with a folded corner.</summary>
    public static string Sample(int rank)
    {
        const double Size = 46;
        double fold = Size * .42;
        string colour = ColourOf(rank), pattern = PaperPattern(rank, (0, 0, Size, Size), rank == 5 ? DarkGold : colour, Size * .32, .9);
        return Paper.Cut(RoundBox(0, 0, Size, Size, 3), rank < Highest ? colour : "#5B4F93", 2.3, shadow: (3, 2.6, .4), lit: .4, inside: pattern)
            + Paper.Cut(Polygon([(Size, fold), (Size, Size), (fold, Size)]), "#FFF6E2", 0, BrownPencil, shadow: (-1, 1.5, .3));
    }
}
