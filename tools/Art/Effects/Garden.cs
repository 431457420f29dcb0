/*
 * Builds SVG markup for plants, thorns and a sticking plaster, each method returning a string that
 * stands on its own. Shapes are laid out around 0, 0 with y running downwards, so a caller only
 * has to move or turn them. Parts are joined from back to front, because later markup covers
 * earlier markup. The methods neither call one another nor share state.
 */
using static Rokkaku.Art.Effects.EffectParts;

namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Moegi's and Harry's skills: plants, and a duel with cactus spines.</summary>
internal static class Garden
{
    /// <summary>A sprout that grows from 0, 0.</summary>
    public static string Sprout(double height = 34)
    {
        const string Leaves = "#94C26B", Vein = "#4F7F34";
        // Minus 90 degrees points up, so a height of 34 puts the tip at 0, -34 and the bend of the
        // stem at y = -20.4.
        var tip = At(height, -90);
        OutlinePoint[] stem = [(0, 4), (tip.X * .25, tip.Y * .6), tip];
        // Both leaves start at 0, 0, so one Group can set them on the tip; their size does not
        // follow the height.
        string leaves = Paper.Cut(SmoothShape([(0, 0, 1), (-15, -17), (-33, -11, 1), (-19, 5)]), Leaves, 1.8, crayon: .3, shadow: (2, 1.8, .35),
                inside: Pencil.Line([(0, 0), (-14, -6), (-28, -9)], Vein, 1.5, .8))
            + Paper.Cut(SmoothShape([(0, 0, 1), (11, -20), (30, -18, 1), (20, 0)]), Leaves, 1.8, crayon: .3, shadow: (2, 1.8, .35),
                inside: Pencil.Line([(0, 0), (12, -9), (26, -15)], Vein, 1.5, .8));
        // The wider dark line goes first and leaves a rim of 2 on both sides of the green one.
        return Pencil.Line(stem, Edge, 9, 1, .1, ends: (.8, .7)) + Pencil.Line(stem, "#6E9A48", 5, 1, .1, ends: (.8, .7)) + Group(leaves, tip.X, tip.Y);
    }

    /// <summary>Half a bud, which stands to the right of a piece and closes in front of it.</summary>
    public static string Leaf()
    {
        const string Vein = "#4F7F34";
        string veins = Pencil.Line([(2, 44), (20, 6), (4, -52)], Vein, 2, .8) + Each([30, 12, -6, -24], y => Pencil.Line([(14, y), (34, y - 14)], Vein, 1.4, .6));
        return Paper.Cut(SmoothShape([(0, 46, 1), (40, 28), (50, -14), (26, -46), (0, -58, 1), (-6, -20), (-4, 20)]), "#8DBE64", 2.2, crayon: .35, shadow: (3, 2.8, .42),
            inside: veins, lineWidth: 1.3);
    }

    /// <summary>A cactus spine of paper. Its tip is at 0, 0 and points right.</summary>
    public static string Spine(double length = 52) =>
        Paper.Cut(RoundPolygon([(0, 0), (-length, -6.4), (-length - 6, 0), (-length, 6.4)], 1), "#FFF6E4", 1.7, lineWidth: 1, line: "#8A9A5A", shadow: (2.6, 2.2, .42),
            inside: Xml($"""<path d="M0 0L{-length - 9} 0V9H0Z" fill="#A8B878" opacity=".6"/>"""));

    /// <summary>The flower of a cactus.</summary>
    public static string Bloom(double radius = 16, string colour = "#F0A0B4") =>
        Repeat(6, i => Paper.Cut(Ellipse(radius * .62, 0, radius * .56, radius * .4).Turn(18 + i * 60), colour, 1.5, lineWidth: .9, crayon: .25))
            + Paper.Cut(Ellipse(0, 0, radius * .34), "#F7D774", 1.2, lineWidth: .8);

    public static string Tumbleweed(double radius = 46)
    {
        string[] straws = ["#C9A05A", "#A9803F", "#DDBB78"];
        // The fixed seed gives the same tangle on every call. Adding or reordering draws from it
        // changes the straws that follow.
        var chance = new SeededRandom(7);
        return Light.DropShadow(Ellipse(0, 0, radius * .9), 5, 4, .35) + Repeat(15, k =>
        {
            double angle = chance.Between(0, 360), reach = radius * chance.Between(.5, 1);
            // Six points, 46 degrees apart, bend each straw through 230 degrees, while odd points
            // lie 12 % nearer the middle.
            OutlinePoint[] way = [.. Enumerable.Range(0, 6).Select(t => At(reach * (1 - .12 * (t % 2)), angle + t * 46))];
            return Pencil.Line(way, Edge, 5.4, 1, .2) + Pencil.Line(way, straws[k % 3], 3.2, 1, .2);
        });
    }

    public static string Plaster()
    {
        // The pad below is turned by the same -18 degrees; change both together.
        var p = RoundBox(-11, -5, 22, 10, 5).Turn(-18);
        return Paper.Cut(p, "#F3D6A6", 1.2, lineWidth: 1, shadow: (1, .8, .3))
            + Group("""<rect x="-4" y="-3.6" width="8" height="7.2" rx="1.6" fill="#E2B678"/>""", turn: -18);
    }
}
