/*
 * Builds hats as SVG text and returns each in a HeadPart, with the drawing in Front and the
 * outlines that cast its shadow in Shapes. `Hats.Of` reaches Captain, Mikan, Diver and Sheet
 * through its table. Markup is joined from back to front, because later SVG covers earlier SVG.
 * Diver and Sheet share Opening, which leaves the face visible through a hole. The hats read
 * DrawingState.IsBoardPiece while they draw, so it must be set before the call.
 */
namespace Rokkaku.Art.Heads;

/// <summary>Hats that look home-made: a paper boat, an orange, a sheet and a diving helmet.</summary>
public static partial class Hats
{
    private const string Fold = "#3E5F86";

    /// <summary>A folded paper boat, worn low on the brow, of a paper with printed waves.</summary>
    private static HeadPart Captain(string colour, string accent)
    {
        var sail = Polygon([(-34, -40), (2, -112), (38, -42)]);
        var hull = RoundPolygon([(-70, -66), (-30, -48), (2, -42), (34, -48), (74, -66), (51, -9), (24, -19), (0, -22), (-24, -19), (-49, -9)], 3);
        var flag = SmoothShape([(3, -133, 1), (17, -130), (27, -125, 1), (16, -119), (3, -118, 1)]);
        // The pole starts at y = -104, below the sail's tip at -112, and is drawn before the sail,
        // which therefore hides its foot.
        string pole = DrawingState.IsBoardPiece ? "" : Stick(2, -104, 2, -134, 6, 2.8, "#A8703F") + Paper.Cut(flag, "#DB5A4B", 1.4);
        string onTheSail = WavePaper(accent, at => Math.Abs(at.X) < 40 && at.Y < -34) + Paper.Flat(Polygon([(2, -112), (38, -42), (4, -40)]), Fold, .22);
        // WavePaper's rows start at -112 and lie 7.6 apart, so `at.Y > -70` keeps row 6 (-66.4)
        // and the rows below it.
        string onTheHull = WavePaper(accent, at => at.Y > -70)
            + Paper.Flat(Polygon([(-49, -9), (-30, -48), (-70, -66)]), Fold, .16) + Paper.Flat(Polygon([(51, -9), (34, -48), (74, -66)]), Fold, .3)
            + Pencil.Line([(-49, -9), (-30, -48)], "#4E769E", 1.5, smooth: false) + Pencil.Line([(51, -9), (34, -48)], "#4E769E", 1.5, smooth: false);
        string front = pole + Paper.Cut(sail, colour, 2, inside: onTheSail, shadow: OnTheHead)
            + Paper.Cut(hull, Lighter(colour, .2), 1.7, inside: onTheHull, shadow: (2.6, 1.7, .36));
        // The outlines must match what is drawn: without its flag, a board piece would otherwise
        // still cast the flag's shadow and count as higher.
        return DrawingState.IsBoardPiece ? new("", front, sail, hull) : new("", front, sail, hull, flag);
    }

    /// <summary>A pattern of waves in rows, drawn at the wanted places. Small pictures have fewer waves.</summary>
    private static string WavePaper(string colour, Func<OutlinePoint, bool> wanted)
    {
        double[] sizes = DrawingState.IsBoardPiece ? [6.6] : [6.6, 3.1];
        // Odd rows are shifted by half a column of 14, so that the waves interlock: row 1, column
        // 0 lies at (7, -104.4). The grid is wider than the hat, and `wanted` picks the places.
        var places = from row in Enumerable.Range(0, 15)
                     from column in Enumerable.Range(-6, 13)
                     let at = new OutlinePoint(column * 14 + (row % 2 == 0 ? 0 : 7), -112 + row * 7.6)
                     where wanted(at)
                     select at;
        string waves = Each(places, at => Each(sizes,
            r => SmoothShape([(at.X - r, at.Y, 1), (at.X, at.Y - r), (at.X + r, at.Y, 1)], false).ToString()));
        return Xml($"""<path d="{waves}" stroke="{colour}" stroke-width="1.5" stroke-linecap="round" fill="none" opacity="{(DrawingState.IsBoardPiece ? .38 : .58)}"/>""");
    }

    /// <summary>
    /// Strokes one line twice, first wide in the edge colour and then narrower in its own, which
    /// leaves a rim of (edge - width) / 2 on both sides: 6 and 2.8 give 1.6. `width` must stay
    /// below `edge`, or no rim is left.
    /// </summary>
    private static string Stick(double x, double y, double toX, double toY, double edge, double width, string colour)
    {
        string path = Xml($"M{x} {y}L{toX} {toY}");
        return Xml($"""<path d="{path}" stroke="{Edge}" stroke-width="{edge}" stroke-linecap="round"/><path d="{path}" stroke="{colour}" stroke-width="{width}" stroke-linecap="round"/>""");
    }

    /// <summary>A large orange on a folded paper, as people put up at New Year.</summary>
    private static HeadPart Mikan(string colour, string accent)
    {
        var cloth = RoundPolygon([(-50, -38), (4, -48), (56, -37), (30, -12), (2, -20), (-28, -13)], 3);
        var orange = SmoothShape([(-52, -44), (-58, -66), (-42, -90), (-14, -99), (2, -95), (18, -99), (46, -90), (62, -66), (56, -43), (34, -28), (2, -24), (-30, -28)]);
        string pore = Darker(colour, .3);
        // The constant seed puts the pores at the same places in each drawing. Numbers are taken
        // in the order x, y, size, so an extra call would move the pores after it.
        var chance = new SeededRandom(5);
        string peel = Paper.Flat(Ellipse(-28, -76, 15, 8, -32), "#fff", .42) + Repeat(44, _ =>
        {
            var at = Bend((chance.Between(-50, 54), chance.Between(-92, -30)));
            return CommonParts.Dot(at.X, at.Y, chance.Between(.8, 1.5), pore, .45);
        });
        // The star and the leaf are both placed from this one bent point, so they stay joined. The
        // star's 6.66 on a board piece is 9 x .74, the scale of the leaf.
        var stalk = Bend((2, -96));
        var (leaf, vein) = MikanLeaf(stalk);
        return new("", Paper.Cut(cloth, "#FFFDF6", 1.5, "#D8574A", lineWidth: 2.4, inset: 3.4, shadow: (2.2, 1.4, .35))
            + Paper.Cut(orange, colour, inside: peel, shadow: (2.4, 1.6, .35), crayon: .35)
            + Paper.Cut(Star(stalk.X, stalk.Y + 2, DrawingState.IsBoardPiece ? 6.66 : 9, .5, 1), "#6E9A48", 1.1, lineWidth: .8)
            + Paper.Cut(leaf, "#94C26B", 1.5, inside: vein, crayon: .3, shadow: (1.6, 1.2, .3)), orange, leaf);
    }

    /// <summary>The leaf on the orange, and its vein. On a board piece the leaf lies flat.</summary>
    private static (Outline Leaf, string Vein) MikanLeaf(OutlinePoint stalk) => DrawingState.Unwarped(() =>
    {
        // The leaf is drawn with its root near 0, 0, so it is scaled and turned there and moved to
        // the stalk last. The vein takes the same steps, which keeps it on the leaf.
        Outline Placed(Outline part) => part.Resize(DrawingState.IsBoardPiece ? .74 : 1).Turn(DrawingState.IsBoardPiece ? 30 : 0)
            .Move(stalk.X, stalk.Y);
        return (Placed(SmoothShape([(2, 0, 1), (12, -20), (34, -24), (50, -14, 1), (30, 2), (14, 5)])),
            Pencil.Line(Placed(SmoothShape([(3, 0), (24, -10), (44, -14)], false)), "#4F7F34", 1.5, .8));
    });

    /// <summary>A diving helmet with a hose.</summary>
    private static HeadPart Diver(string colour, string accent)
    {
        Outline ball = Ellipse(2, -3, 63, 61), hole = Ellipse(9, 9, 42, 35);
        // The hose and its socket come first, so that the ball covers their inner ends: the socket
        // reaches x = -68 and the ball -61, so about 7 units show.
        string hose = DrawingState.IsBoardPiece ? "" : AirHose(colour) + Paper.Cut(Ellipse(-58, -2, 10, 16), accent, 1.6, lineWidth: 1);
        string shine = Paper.Flat(Ellipse(-26, -40, 18, 8, -34), "#fff", .5) + Pencil.Line([(2, -64), (4, -40), (6, -30)], Darker(colour, .3), 2, .5);
        string glass = Clip(hole, """<path d="M-40 26L2 -30H14L-30 34ZM-22 40L30 -30H35L-15 44Z" fill="#fff" opacity=".26"/>""");
        return new("", hose + Paper.Cut(RoundBox(-12, -76, 28, 18, 6), accent, 1.6, lineWidth: 1, crayon: .3) + Opening(ball, hole, colour, shine, .25)
            + Porthole(accent) + glass, ball);
    }

    /// <summary>
    /// The ring positions are typed in by hand along the curve, so they must be changed with it.
    /// Each ring is a slanting stroke 10 long across a hose 12 wide.
    /// </summary>
    private static string AirHose(string colour)
    {
        OutlinePoint[] hose = [(-18, -62), (-40, -92), (-74, -86), (-96, -108)], rings = [(-28, -78), (-36, -88), (-46, -92), (-57, -89), (-68, -87), (-79, -91), (-88, -100)];
        string light = Lighter(colour, .4);
        return Pencil.Line(hose, Edge, 12, 1, .05) + Pencil.Line(hose, Darker(colour, .3), 8, 1, .05)
            + Each(rings, r => Pencil.Line([r - (3, 4), r + (3, 4)], light, 1.6, .7));
    }

    /// <summary>The brass ring around the face of the diving helmet, with ten bolts.</summary>
    private static string Porthole(string colour)
    {
        const double X = 9, Y = 9, RadiusX = 45, RadiusY = 38;
        // `ring` is an unclosed tag, and each use adds a stroke and closes it. A stroke of 12.6
        // around radius 45 covers 38.7 to 51.3, which hides the edge of Diver's hole at 42. The
        // centre must match that hole's centre.
        string dark = Darker(colour, .5), ring = Xml($"""<path d="{Ellipse(X, Y, RadiusX, RadiusY)}" fill="none" """);
        return $"""{ring}stroke="{Edge}" stroke-width="12.6"/>{ring}stroke="{colour}" stroke-width="9.4"/>"""
            + Pencil.Inside(Ellipse(X, Y, 49.6, 42.6), dark, 1.3, .3, .8, 3) + Pencil.Inside(Ellipse(X, Y, 41, 34), dark, 1.2, -.6, .8, 3) + Repeat(10, i =>
            {
                // Starting at 18 degrees puts bolts at the very top and bottom, but none at the
                // far left or right. Bolt 0 lies at about (51.8, 20.7).
                var (sin, cos) = Math.SinCos(double.DegreesToRadians(i * 36 + 18));
                var (x, y) = (X + RadiusX * cos, Y + RadiusY * sin);
                return CommonParts.Dot(x, y + .6, 2.6, Darker(colour, .45), .7) + CommonParts.Dot(x, y, 2.2, Lighter(colour, .6));
            });
    }

    /// <summary>A sheet over the head, with a hole for the face.</summary>
    private static HeadPart Sheet(string colour, string accent)
    {
        var sheet = SmoothShape([(-50, 56, 1), (-57, 36), (-57, -2), (-47, -42), (-16, -68), (20, -68), (47, -44), (56, -4), (57, 36), (51, 55, 1), (36, 50), (16, 57),
            (-8, 51), (-30, 58)]);
        var hole = SmoothShape([(-29, 8), (-25, -7), (-8, -14), (12, -16), (34, -11), (44, 4), (43, 22), (30, 36), (8, 41), (-14, 36), (-26, 24)]);
        string folds = Pencil.Strands([[(-42, -30), (-50, 6), (-48, 50)], [(-34, 30), (-40, 40), (-38, 54)], [(45, -26), (50, 10), (49, 48)], [(36, 38), (41, 44), (39, 52)],
            [(-4, 45), (-7, 54)], [(18, 44), (20, 54)]], "#A9B3C0", 2, .6);
        var patch = SmoothShape([(40, -60, 1), (56, -54, 1), (52, -38, 1), (36, -44, 1)]);
        // The patch is added after Opening, outside its clip, so that its corner at (56, -54) can
        // stick out past the sheet.
        string mended = DrawingState.IsBoardPiece ? "" : Paper.Cut(patch, "#9CC3DA", 1, lineWidth: .9)
            + Pencil.Strands([[(41, -56), (45, -58)], [(49, -40), (53, -42)]], Edge, 1.8, 1);
        return new("", Opening(sheet, hole, colour, folds + OfficialEye(-7, 1, accent) + OfficialEye(20, .86, accent), .2) + mended, sheet);
    }

    /// <summary>One of the two black eyes that are painted on the sheet, above the real face.</summary>
    private static string OfficialEye(double x, double size, string colour) => Paper.Flat(Ellipse(x, -39, 7.6 * size, 10.4), colour)
        + Pencil.Line([(x - 4 * size, -45), (x, -48)], "#8A93A4", 2, .8);

    /// <summary>A piece of paper with a hole in it, which throws a shadow on what lies behind it.</summary>
    private static string Opening(Outline sheet, Outline hole, string colour, string inside, double crayon)
    {
        const double Depth = 3, Margin = 14, EdgeWidth = 1.9;
        var box = hole.Box;
        // The shade fills the space between this box and the hole, moves down by Depth and is
        // blurred. Clipping it to the hole leaves only a soft shadow under the upper edge. Margin
        // must stay well above Depth, or the box's own top edge would come into view.
        var ring = RoundBox(box.Left - Margin, box.Top - Margin, box.Width + 2 * Margin, box.Height + 2 * Margin, 2);
        string shade = Light.Blur(Xml($"""<path d="{ring}{hole}" fill="{Shade}" fill-rule="evenodd" transform="translate(0 {Depth})"/>"""),
            (box.Left - Margin, box.Top - Margin, box.Right + Margin, box.Bottom + Margin + 4), Depth * .8);
        const string Rule = " fill-rule=\"evenodd\"";
        // Both outlines go into one path, and the even-odd rule leaves the hole empty, provided
        // that it lies within the sheet.
        string cut = Xml($"{sheet}{hole}"), paper = Paper.Lit(cut, colour, .18, Darker(colour, .1), Rule), clip = DrawingState.NewId("c");
        // The edge stroke is 3.8 wide and centred on the outline; the paper then covers its inner
        // half, leaving a rim of 1.9. The hatching and `inside` are clipped by the same even-odd
        // rule, so that they do not cover the face.
        return Clip(hole, shade)
            + $"""<path d="{cut}" fill="{Edge}"{Rule} stroke="{Edge}" stroke-width="{2 * EdgeWidth}" stroke-linejoin="round"/>"""
            + $"""{paper}<clipPath id="{clip}"><path d="{cut}" clip-rule="evenodd"/></clipPath>"""
            + $"""<g clip-path="url(#{clip})">{Pencil.Hatch(sheet, colour, crayon)}{inside}</g>"""
            + Pencil.Inside(sheet, PencilOf(colour), 1.2, 1.6, .75, 3);
    }
}
