/*
 * Draws the parts of the download screen one by one. Layers gives each fixed part a box and a
 * function that draws it when called, at its place on the screen. Hand and Roll are drawn around
 * 0, 0 instead, so that whoever uses them can move them.
 */
using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.Screens;

/// <summary>The layers of the download screen: a closed curtain, and a red carpet that is rolled out as the data arrives.</summary>
internal static class DownloadParts
{
    private const double CarpetTop = 918;
    private const double CurtainHeight = 894;
    private const string CarpetRed = "#CF4A42";
    private const string DarkFold = "#7E2F30";

    /// <summary>
    /// The boxes are left, top, right, bottom. Those of the curtain halves overlap between 240 and
    /// 400, since each half reaches past the middle with its shadow.
    /// </summary>
    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["curtain_left"] = ((0, 0, 400, 930), () => CurtainHalf(true)),
        ["curtain_right"] = ((240, 0, ScreenWidth, 930), () => CurtainHalf(false)),
        ["boards"] = ((0, 880, ScreenWidth, ScreenHeight), () => Landscape.Boards(896)),
        ["tower"] = ((540, 770, ScreenWidth, 960), () => Group(SmallTower(), 592, CarpetTop + 16, 1.15)),
    };

    /// <summary>Half of the curtain. The halves meet in the middle, but the villain pulls them apart a little, to look out.</summary>
    private static string CurtainHalf(bool left)
    {
        // Measures are given for the left half and mirrored for the right one: 322 becomes 318, so
        // the closed halves overlap by 4. At height 318 the edges lie at 258 and 382, a gap of
        // 124. Only places are mirrored; the shadow falls the same way on both.
        double X(double x) => left ? x : ScreenWidth - x;
        OutlinePoint[] rim = [(322, 20, 1), (318, 190), (284, 262), (258, 318), (282, 372), (316, 430), (323, 520), (322, CurtainHeight, 1)];
        (double Y, double Pull)[] line = [(10, 0), (190, 4), (262, 36), (318, 60), (372, 38), (430, 6), (520, 0), (CurtainHeight, 0)];
        string folds = Repeat(15, i =>
        {
            // The cube keeps the pull near the opening: fold 0 does not move, fold 7 takes an
            // eighth of it and fold 14 all, 318 - 60 = 258, just on the edge.
            double x = 10 + i * 22, near = Math.Pow(i / 14.0, 3);
            string Fold(double shift, string colour, double width) => Pencil.Line(line.Select(l => new OutlinePoint(X(x + shift - near * l.Pull), l.Y)), colour, width, .38, .05);
            return Fold(0, DarkFold, 5) + Fold(9, "#E58E7C", 4.4);
        });
        string Hem(double up, double width) => Pencil.Line([(X(-10), CurtainHeight - up), (X(330), CurtainHeight - up)], Gold, width, 1, .01);
        return Paper.Cut(SmoothShape([(X(-14), 20, 1), .. rim.Select(p => p with { X = X(p.X) }), (X(-14), CurtainHeight, 1)]), Curtain, 2.6,
            inside: folds + Hem(20, 7) + Hem(32, 2.6), shadow: (4, 6, .5), step: 8);
    }

    /// <summary>The villain's hand, which holds the curtain open.</summary>
    internal static string Hand()
    {
        var (hand, shape) = Crumpling.Crumple(0, 0, 20, 18, 5, "#E2DBE2", false);
        return Light.DropShadow(shape, 3, 2.4, .45) + hand;
    }

    /// <summary>The small tower at the end of the carpet.</summary>
    private static string SmallTower()
    {
        (string Wall, string Floor)[] floors = [("#C9745F", "#B5694E"), ("#EFCB77", Teal), ("#A9C98F", "#D9A24A")];
        // The tower grows upwards from 0 in steps of 30. Walls are 31 high, so each overlaps the
        // one below by 1, and a slab covers the seam.
        static string Slab(double y, string colour) => Paper.Cut(RoundBox(-30, y - 4, 60, 8, 4), colour, 1.6, shadow: (1.6, 1.3, .35), lineWidth: .8);
        return Each(floors, (f, i) => Paper.Cut(RoundBox(-25, -i * 30 - 30, 50, 31, 2), f.Wall, 1.6, lineWidth: .9, crayon: .2)
                + Each([-14, 0, 14], x => Paper.Flat(RoundBox(x - 5, -i * 30 - 21, 10, 13, 3), "#FFE08A")) + Slab(-i * 30, f.Floor))
            + Slab(-90, "#C9607A") + Pencil.EdgedStrip([(0, -94), (0, -120)], "#B98050", 2.6)
            + Paper.Cut(RoundPolygon([(2, -121), (24, -114), (2, -106)], 1.6), Red, 1.4, lineWidth: .8) + Paper.Cut(RoundBox(-8, -20, 16, 24, 7), DarkFold, 1.6, lineWidth: .8);
    }

    /// <summary>The part of the carpet that is still rolled up.</summary>
    internal static string Roll()
    {
        const double Radius = 40;
        // A spiral of nearly three turns, 43 * .42 = 18.06 radians. It shrinks from 37 to about
        // 2.4; dividing by 46 rather than 43 keeps it from closing to a point.
        OutlinePoint[] curl = [.. Enumerable.Range(0, 44).Select(i =>
        {
            var (sin, cos) = Math.SinCos(i * .42);
            double r = (Radius - 3) * (1 - i / 46.0);
            return new OutlinePoint(r * cos, r * sin);
        })];
        // The light line follows the first 30 points, 2 higher, and so leaves the innermost turn
        // dark.
        return Paper.Cut(Ellipse(0, 0, Radius), CarpetRed, 2.4, shadow: (3, 3, .4), crayon: .2) + Pencil.Firm(curl, DarkFold, 2.4, .8)
            + Pencil.Firm(curl.Take(30).Select(p => p - (0, 2)), "#F09A8A", 1.3, .7);
    }
}
