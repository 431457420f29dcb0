namespace Rokkaku.Art.Pages;

/// <summary>Draws things for the shops.</summary>
internal static class Wares
{
    /// <summary>A note of the shops' play money, with the King's face.</summary>
    public static string ToyMoney(double width = 60)
    {
        double k = width / 60;
        string inside = """<rect x="-26" y="-12.8" width="52" height="25.6" fill="none" stroke="#7FA06A" stroke-width="1.3"/>""";
        return Group(Paper.SmallPiece(RoundBox(-30, -16.8, 60, 33.6, 3), "#DCE8C6", Paper.Low, line: "#7FA06A", inside: inside)
            + Paper.Cut(SmoothShape([(0, -10), (9, -7), (11, 1), (7, 9), (-5, 10), (-11, 3), (-9, -6)]), "#EDE6EE", 1, "#8E8098", .8)
            + Paper.Flat(RoundPolygon([(-6, -8), (-7, -14), (-3, -11), (0, -15.4), (3, -11), (7, -14), (6, -8)], .6), Gold) + CommonParts.Dot(-3.4, -1, 1.4, Ink) + CommonParts.Dot(3.8, -1, 1.4, Ink)
            + Pencil.Line([(-3, 4.6), (0, 3.4), (3.4, 4.8)], Ink, 1.2) + Text.Write("6", -21, 5, 13, "#5F8A4C") + Text.Write("6", 21, 5, 13, "#5F8A4C"), scale: k);
    }

    /// <summary>A boat folded from one sheet of paper, 200 wide, floating at the height 0: the part behind its load, and the part in front.</summary>
    public static (string Behind, string Before) PaperBoat()
    {
        const string Pencils = "#A9B7C0", White = "#FFFDF4";
        var hull = Polygon([(-100, -58), (-46, -34), (46, -34), (100, -58), (66, 12), (-66, 12)]);
        return (Paper.Cut(Polygon([(-46, -30), (0, -118), (46, -30)]), Darker(White, .08), 2.6, Pencils, crayon: .2, shadow: (4, 4, .35),
                inside: Pencil.Line([(0, -118), (0, -30)], Pencils, 1.6, .7)),
            Paper.Cut(hull, White, 3, Pencils, 1.5, 3, crayon: .2, shadow: (5, 5, .4), inside: Paper.Flat(Polygon([(-92, -40), (92, -40), (84, -22), (-84, -22)]), Blue)
                + Patterns.Of("sea", hull.Box, "#C9DDE8", 16, .6) + Paper.Flat(Polygon([(0, -34), (46, -34), (100, -58), (66, 12), (0, 12)]), "#8FA6B4", .16)));
    }
}
