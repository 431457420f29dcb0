/*
 * Makes the outfits of performers, most of them from many thin layers. As elsewhere in the Tailor,
 * a public method joins a lower and an upper part through Wear and then replaces single
 * properties, while cloth, trim, skin and the measures w, top and leg come from the shared object.
 * Frill and Tulle compute an outline point by point, and their callers stack the results from the
 * lowest layer to the highest. Neckline serves both low-cut bodices. In the jackets the shirt is
 * drawn first, then the open panels, then whatever lies on them.
 */
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Bodies;

/// <summary>Clothes for the stage.</summary>
internal sealed partial class Tailor
{
    public Outfit Gown() => Wear(GownFrills(), GownTop()) with
    {
        Sleeve = skin,
        Forearm = trim,
        Cuff = Cream,
        Glove = trim,
        Shoes = ("shoe", Darker(cloth)),
        LegSpread = .55,
        Swing = .2,
        Drop = leg * .98,
    };

    /// <summary>The frills of the gown's skirt. Each covers the upper edge of the next lower one.</summary>
    private string GownFrills()
    {
        // Must stay at 2 or more, because the mix of colours divides by Frills - 1.
        const int Frills = 5;
        // Gives the lower edge of a frill, and the last one ends at leg - 3. The power below 1
        // makes the upper frills a little deeper: with leg = 63 the edges lie near 13.6, 25.8,
        // 37.5, 48.9 and 60.
        double Low(int i) => (leg - 3) * Math.Pow((i + 1.0) / Frills, .92);
        // Reverse draws the lowest frill first, so that the next higher one can cover its top. A
        // frill starts 8 above the lower edge of the one before it, which leaves no gap between
        // the scallops. Their number grows from 3 to 7 as the skirt widens, and the colour share
        // goes from 0 to 1.
        return Each(Enumerable.Range(0, Frills).Reverse(), i =>
            Cut(Frill(i == 0 ? -4 : Low(i - 1) - 8, Low(i), 3 + i), Mix(trim, cloth, i / (Frills - 1.0)), 1.7, lineWidth: 1, shadow: (2.6, 1.8, .3), crayon: .2));
    }

    private Outline Frill(double above, double below, int scallops)
    {
        // Half the width of the skirt at a height, from 17 * w at the waist to 35 more at leg - 3.
        // The top frill starts at y = -4, and Math.Max is needed there, since a negative number to
        // the power 1.15 is NaN.
        double Half(double y) => 17 * w + 35 * Math.Pow(Math.Max(0, y / (leg - 3)), 1.15);
        double wide = Half(below);
        List<OutlinePoint> points = [(-Half(above), above, 1), (Half(above), above, 1), (wide, below - 3, 1)];
        for (int i = 0; i < scallops; i++)
        {
            // The scallops go from right to left, because the outline arrives at the lower right
            // corner. With wide = 30 and 3 scallops the first runs from 30 to 10 and hangs lowest
            // at 20. The last one ends at -wide, from where the shape closes up the left side.
            double from = wide * (1 - 2.0 * i / scallops), to = wide * (1 - 2.0 * (i + 1) / scallops);
            points.AddRange([((from + to) / 2, below + 5), (to, below - 2, 1)]);
        }
        return SmoothShape(points);
    }

    private string GownTop()
    {
        var bodice = SmoothShape([(-7, top - 3), (8, top - 3), (18, top + 7), (18.5, top * .55), (13.5, -10), (18, 6, 1), (0, 10), (-18, 6, 1), (-14, -10), (-19.5, top * .55),
            (-18, top + 7)]);
        string neck = Neckline([(-22, top + 3), (-9, top + 12), (3, top + 7), (12, top + 12), (22, top + 3)], Darker(trim, .4), 1.6);
        // The seven beads hang in a curve. The middle one, i = 3, is lowest at top + 6.5, and the
        // outer ones are 6.75 higher.
        return Cut(bodice, trim, 1.7, inside: neck, crayon: .2)
            + Repeat(7, i => Cut(Ellipse(-13 + i * 4.7, top + 6.5 - (i - 3) * (i - 3) * .75, 2.7), Cream, .5, lineWidth: .6));
    }

    /// <summary>Draws a neckline, and the skin above it.</summary>
    private string Neckline(OutlinePoint[] line, string colour, double width) =>
        Inside([.. line, (20, top - 9), (-20, top - 9)], skin) + Pencil.Line(line, colour, width);

    public Outfit Tails()
    {
        const string Trousers = "#5C5068";
        // The two tails go into Tail and not into the lower part, so they form a layer of their
        // own. The left one is longer, .56 of leg against .5, and the right one is darker, which
        // tells them apart.
        string coat = Cut(SmoothShape([(-23 * w, -4, 1), (-4, -2, 1), (-14, leg * .5, 1), (-30, leg * .56, 1), (-27 * w, 20)]), cloth, 1.5,
            crayon: .22)
            + Cut(SmoothShape([(23 * w, -4, 1), (6, -2, 1), (18, leg * .44, 1), (32, leg * .5, 1), (27 * w, 20)]), Darker(cloth, .12), 1.5,
                crayon: .22);
        return Wear(Cut(Shorts(19, 21, 26, 18), Trousers, 1.5), TailCoat(), Trousers) with
        {
            Back = Cape(),
            Tail = coat,
            Cuff = White,
            Glove = White,
            Shoes = ("spat", DarkCollar),
        };
    }

    private string Cape()
    {
        var cape = SmoothShape([(-14, top - 6), (16, top - 6), (38 * w, top * .5), (50 * w, leg * .35), (58 * w, leg * .8, 1), (30, leg * .74), (6, leg * .84, 1), (-22, leg * .75),
            (-58 * w, leg * .82, 1), (-50 * w, leg * .35), (-36 * w, top * .5)]);
        // The folds spread from the shoulders: the one that ends at x = -40 starts at -16. The
        // cast gives the list of numbers a type, without which Select could not be called on it.
        string folds = Pencil.Strands(((double[])[-40, -26, -10, 12, 28, 42]).Select(x => new OutlinePoint[] { (x * .4, top * .4), (x, leg * .84) }), "#6E2A44", 2.2, .5);
        return Cut(cape, "#B5465A", 1.9, inside: folds, shadow: (2.4, 1.8, .3), crayon: .25);
    }

    private string TailCoat()
    {
        string shirt = Inside([(-9, top - 6), (12, top - 6), (11, top * .4), (3, -6), (-6, top * .4)], White);
        // The vest dips to a point at (3, top * .3), which leaves the shirt visible above it. It
        // has to come after the shirt when the two are joined.
        string vest = Inside([(-16, top * .62, 1), (3, top * .3, 1), (18, top * .62, 1), (19, 12, 1), (-16, 12, 1)], trim)
            + Pencil.Strands([[(3, top * .3), (4, 8)]], Darker(trim, .4), 1.6, .8);
        var left = SmoothShape([(-9, top - 4), (-22 * w, top + 6), (-25 * w, top * .45), (-23 * w, 9, 1), (-13, 8, 1), (-12, top * .3),
            (-3, top * .42, 1)]);
        var right = SmoothShape([(11, top - 4), (22 * w, top + 6), (25 * w, top * .45), (23 * w, 9, 1), (16, 8, 1), (15, top * .3),
            (9, top * .42, 1)]);
        var bow = SmoothShape([(3, top + 7, 1), (-10, top), (-11, top + 14), (3, top + 8, 1), (16, top + 14), (15, top)]);
        // The studs sit in the open front, so they can be drawn before the panels. The bow covers
        // the inner corners of the panels at the neck, and the small ellipse covers the place
        // where its two wings meet.
        return Cut(Torso(), White, 1.8, inside: shirt + vest) + CommonParts.Stud(5, top * .2, Cotton, 1.8) + CommonParts.Stud(5, -6, Cotton, 1.8)
            + Each([left, right], side => Cut(side, cloth, 1.5, shadow: (1.6, 1.3, .3), crayon: .22))
            + Cut(bow, Danger, 1.3, shadow: (1.4, 1, .3)) + Cut(Ellipse(3, top + 7, 3.4, 4), Danger, .8, lineWidth: .8);
    }

    /// <summary>
    /// One colour for the cuffs, the dots on the jacket and those on the belt.
    /// </summary>
    private const string Rivet = "#F3EEE4";

    public Outfit Leather() => Wear(TartanSkirt(), LeatherJacket(), Cream) with { Cuff = Rivet, Shoes = ("platform", Purple) };

    private string LeatherJacket()
    {
        // The star has its middle at x = 3 and a radius of 9, so it fits between the inner edges
        // of the panels near -8 and 14.
        string shirt = Inside([(-10, top - 4), (13, top - 4), (14, 10, 1), (-8, 10, 1)], trim) + Flat(Star(3, top * .36, 9), "#F7D774");
        var left = SmoothShape([(-9, top - 4), (-21 * w, top + 6), (-25 * w, top * .45), (-25 * w, 8, 1), (-9, 9, 1), (-8, top * .3),
            (-3, top + 6, 1)]);
        var right = SmoothShape([(11, top - 4), (21 * w, top + 6), (25 * w, top * .45), (25 * w, 8, 1), (15, 9, 1), (14, top * .3), (9, top + 6, 1)]);
        var leftLapel = SmoothShape([(-7, top - 2, 1), (-20, top + 12, 1), (-11, top + 14), (-8, top + 24, 1), (-2, top + 8)]);
        var rightLapel = SmoothShape([(12, top - 2, 1), (22, top + 12, 1), (16, top + 14), (14, top + 24, 1), (9, top + 8)]);
        // The lapels lie on the panels, so they come after them, and the rivets come last. The
        // type argument turns the tuples into OutlinePoint values with X and Y.
        return Cut(Torso(), cloth, 1.8, inside: shirt) + Each([left, right], side => Cut(side, cloth, 1.5, shadow: (1.6, 1.3, .3), crayon: .25))
            + Each([leftLapel, rightLapel], lapel => Cut(lapel, Lighter(cloth, .16), 1.1, lineWidth: .9))
            + Each<OutlinePoint>([(-19, top + 9), (-15, top + 4), (18, top + 5), (-20, -2), (-15, -1), (19, -2)],
                p => CommonParts.Dot(p.X, p.Y, 1.9, Rivet));
    }

    private string TartanSkirt()
    {
        var skirt = SmoothShape([(-23 * w, -5), (23 * w, -5), (33 * w, 20), (39 * w, leg * .62, 1), (0, leg * .7), (-39 * w, leg * .62, 1),
            (-33 * w, 20)]);
        var belt = SmoothShape([(-24 * w, -7, 1), (0, -4), (24 * w, -7, 1), (25 * w, 2, 1), (0, 5), (-25 * w, 2, 1)]);
        // The rivets follow the curve of the belt, which is lowest in the middle: the one at x = 4
        // lies at about y = .1 and the one at 18 at about -1.5.
        return Cut(skirt, trim, 1.8, inside: Tartan(), crayon: .2) + Cut(belt, Darker(trim, .2), 1.1, lineWidth: .9)
            + Each([-18, -11, -4, 4, 11, 18], x => CommonParts.Dot(x, .6 - 2.6 * Math.Abs(x) / 22, 1.8, Rivet));
    }

    private string Tartan()
    {
        const string Dark = "#3A2E34", Light = "#F7D774";
        // The upright stripes spread with the skirt: the first goes from x = -18 at the top to
        // -37.5 at y = leg. Even numbers give broad dark stripes and odd ones thin light ones, in
        // both directions. The three cross bands come second and lie over the upright stripes.
        return Repeat(5, i => PlainLines.Plain(Xml($"M{(i - 2) * 9} -10L{(i - 2) * 18.75} {leg}"), i % 2 == 0
            ? Dark : Light, i % 2 == 0 ? 5 : 1.6, .75))
            + Repeat(3, i => Band([(-60, 6 + i * 8), (0, 11 + i * 8), (60, 6 + i * 8)], i % 2 == 0 ? Dark : Light, i % 2 == 0 ? 4.6 : 1.6, .75));
    }

    private const string TulleLine = "#9FB0C0";

    public Outfit Tutu()
    {
        var bottom = RoundPolygon([(-16, 4), (16, 4), (17, 24), (2, 28), (-15, 24)], 6);
        // The layers go from the lowest, at y = 17, to the highest, at 5, so an upper one covers
        // the middle of the next. The layer between them is the widest, 71, and shows beyond both.
        string tulle = Tulle(64, 17, "#DCE4EC") + Tulle(71, 11, "#EDF0F2") + Tulle(66, 5, cloth);
        return Wear(Cut(bottom, cloth, 1.4, TulleLine) + tulle, TutuTop(), "#F6E4DC") with
        {
            Sleeve = trim,
            Forearm = trim,
            Cuff = White,
            Shoes = ("pointe", "#F0B8C0"),
            LegSpread = .85,
        };
    }

    private string TutuTop()
    {
        var bodice = SmoothShape([(-8, top - 3), (9, top - 3), (19, top + 7), (20, top * .5), (15, -8), (18, 8, 1), (0, 11), (-18, 8, 1), (-14, -8), (-20, top * .5), (-19, top + 7)]);
        string neck = Neckline([(-22, top + 4), (-9, top + 15), (3, top + 10), (13, top + 15), (22, top + 4)], TulleLine, 1.8);
        // Two crosses, 9 apart, make the lacing. Their heights count from top, so they move with
        // the bodice's upper edge.
        string lace = Pencil.Strands([[(-4, top + 20), (10, top + 27)], [(10, top + 20), (-4, top + 27)], [(-3, top + 29), (9, top + 36)], [(9, top + 29), (-3, top + 36)]],
            trim, 2, 1);
        return Cut(bodice, cloth, 1.7, TulleLine, inside: neck + lace, crayon: .2);
    }

    /// <summary>One layer of the tutu, seen from the side. Its edge is uneven all round.</summary>
    private static string Tulle(double radius, double y, string colour)
    {
        // Must be even, because long and short points alternate, and the last one has to differ
        // from the first where the edge closes.
        const int Waves = 26;
        var edge = Enumerable.Range(0, Waves).Select(i =>
        {
            var (sin, cos) = Math.SinCos(i * 2 * Math.PI / Waves);
            double reach = i % 2 == 0 ? .965 : 1.045;
            // The points lie on a flat ellipse, 13 high from its middle, that is pushed in or out
            // by reach. The last term tilts it, with the right side up: for radius = 64 and y =
            // 17, point 0 is at about (61.8, 13.8).
            return new OutlinePoint(radius * reach * cos, y + 13 * reach * sin - .05 * radius * cos);
        });
        // Ten angles from 0 to 180 degrees have a sine of zero or more, so the folds fall over the
        // front half of the layer. They start close to the waist, within 12 of the middle, and end
        // near the edge.
        var folds = Enumerable.Range(0, 10).Select(i => Math.SinCos(i * Math.PI / 9)).Select(a => new OutlinePoint[] { (12 * a.Cos, y - 6), (radius * a.Cos, y + 13 * a.Sin) });
        return Cut(SmoothShape(edge), colour, 1.5, TulleLine, 1, inside: Pencil.Strands(folds, "#B9C6D2", 1.4, .7), shadow: (2.4, 1.8, .28));
    }
}
