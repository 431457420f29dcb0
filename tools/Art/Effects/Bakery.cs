/*
 * Builds SVG text for dough, steam, flour and a bitten roll from wavy outlines and pencil lines.
 * Circular parts are placed with `At`, whose angles run clockwise on the screen because y points
 * down, so 270 degrees is the top. The drawings lie around 0, 0, and their order in the text
 * decides what covers what.
 */
using static Rokkaku.Art.Effects.EffectParts;

namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Komugi's skills, in which pieces are baked.</summary>
internal static class Bakery
{
    /// <summary>A ring of dough around the face of a piece; `baked` goes from 0 (pale) to 1 (golden).</summary>
    public static string Dough(double baked = 1, double radius = 60)
    {
        // Cuts appear only above .5, one every 45 degrees. They start 4 outside the dough and end
        // at .56 of the radius, within the hole of .58; `Holed` clips them, so they reach both
        // rims cleanly.
        string cuts = baked <= .5 ? "" : Repeat(8, i => Group(Pencil.Line([(0, -radius - 4), (5, -radius * .8), (2, -radius * .56)], "#FFF0CC", 6, 1, .4, ends: (.3, .3))
            + Pencil.Line([(3, -radius - 2), (8, -radius * .8), (5, -radius * .58)], "#A86428", 1.6, .7), turn: 12 + i * 45));
        string shine = Pencil.Line(((double[])[212, 235, 258, 281]).Select(a => At(radius * .8, a)), "#FFF6DC", 5, .6 * baked + .2, .4);
        return Holed(SmoothShape(Wavy(16, radius, .975)), Ellipse(0, 1, radius * .58), Mix("#F6E6C6", "#DD9A4A", baked), cuts + shine);
    }

    public static string Steam() =>
        Each(((double X, double W)[])[(-16, 5), (2, 7), (18, 5)],
            at => Pencil.Line([(at.X, 0), (at.X + 7, -12), (at.X - 4, -24), (at.X + 5, -38)], "#FFFDF6", at.W, .85, .5, ends: (.2, .1)));

    /// <summary>
    /// The specks lie on an ellipse, 39 by 33 for radius 30, to suit the flattened puff. Their own
    /// size stays 2.6 at any radius.
    /// </summary>
    public static string Flour(double radius = 30) =>
        $"""<g opacity=".92">{Paper.Cut(SmoothShape(Wavy(14, radius, .76, .8)), "#FFFBF0", 1.4, line: "#DCC9A8", shadow: (2, 2, .25))}</g>"""
            + Each([17, 69, 137, 200, 252, 315], a => Group(Paper.Flat(Ellipse(0, 0, 2.6), "#FFFBF0"), At(radius * 1.3, a).X, At(radius * 1.1, a).Y));

    /// <summary>A roll that has been bitten into.</summary>
    public static string Roll()
    {
        Outline[] bites = [Ellipse(30, -20, 10), Ellipse(27, -10, 10), Ellipse(24, 0, 10)];
        // The borders of all bites come before their fillings, so that the fillings hide the
        // borders inside the overlapping circles and one bitten edge remains. The bites are
        // painted in a darker tray colour; the outline of the roll stays whole.
        return Paper.Cut(SmoothShape([(-36, 14, 1), (-38, -4), (-24, -21), (0, -26), (24, -21), (38, -4), (36, 14, 1), (0, 20)]), "#DD9A4A", 2, crayon: .35, shadow: (3, 2.6, .42),
            inside: Each([-18, 0, 18], x => Pencil.Line([(x - 4, 4), (x + 5, -22)], "#FFF0CC", 6.4, 1, .4)) + Each(bites, b => Paper.Bordered(b, "#FFF0CC", 4))
                + Each(bites, b => Paper.Flat(b, Darker(Tray, .2))));
    }
}
