/*
 * Draws a ghost costume, a clothes peg and a hanging sheet as SVG strings. The ghost is layered
 * from the cloth with its folds up to eyes, mouth and cheeks, and the sheet ends with a peg on
 * top. Ghost and sheet use the same off-white and grey-blue, written out in each place.
 */
using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Sheet's skills: ghosts and linen.</summary>
internal static class Ghosts
{
    /// <summary>A small sheet over a whole piece. `boo` makes the ghost howl.</summary>
    public static string Spook(double lean = 0, bool boo = false)
    {
        // Only two points of the crown follow the lean: 10 moves the top by 10 and the shoulder
        // beside it by 6. The hem, folds and face stay where they are.
        var k = lean;
        var p = SmoothShape([(-42, 33, 1), (-43, 4), (-33, -26), (-12, -43), (12 + k, -43), (34 + k * .6, -24), (43, 6), (43, 32, 1), (31, 26), (21, 35), (8, 27), (-6, 36),
            (-20, 27), (-31, 35)]);
        var folds = Pencil.Strands([[(-30, -18), (-37, 8), (-34, 32)], [(30, -16), (36, 8), (33, 28)], [(-8, 12), (-10, 30)], [(14, 14), (16, 28)]], "#A9B3C0", 2, .6);
        var face = Paper.Flat(Ellipse(-9, -4, 6.4, 9), "#2F282F") + Paper.Flat(Ellipse(15, -5, 5.8, 8.6), "#2F282F")
            + Each(((double X, double Y)[])[(-11, -7), (13, -8)], at => Xml($"""<circle cx="{at.X}" cy="{at.Y}" r="2.2" fill="#fff"/>"""));
        // The mouth is either a filled hole or a thin smile, added after the eyes and outside the
        // cut cloth.
        face += boo ? Paper.Flat(SmoothShape([(-4, 12, 1), (3, 10), (11, 12, 1), (9, 22), (-1, 22)]), "#2F282F") : Pencil.Line([(-1, 12), (4, 14), (9, 11)], "#2F282F", 2.4, 1, .2);
        return Paper.Cut(p, "#FBFAF4", 2, line: "#A9B3C0", lineWidth: 1.3, shadow: (3, 2.8, .42), inside: folds) + face + FaceMarks.Blush(-20, 8, 5, opacity: .3)
            + FaceMarks.Blush(25, 6, 4.6, opacity: .3);
    }

    public static string Peg(string colour = "#5C93C7") =>
        Paper.Cut(RoundBox(-4.6, -10, 9.2, 24, 2.4), colour, 1.4, lineWidth: .9, crayon: .2, shadow: (1.6, 1.4, .35))
            + Xml($"""<path d="M-5 0H5" stroke="{Darker(colour, .35)}" stroke-width="1.8"/>""");

    /// <summary>A sheet with a clothes peg. It hangs from 0, 0.</summary>
    public static string Linen(double width = 76, double height = 62, double lean = 8)
    {
        // The top edge ignores `lean` and stays near y = 0, so the sheet swings from its line.
        // With the defaults the lower corners land at 46, 62 and -30, 67.
        var p = SmoothShape([(-width / 2, 0, 1), (0, 4), (width / 2, 0, 1), (width / 2 + lean, height, 1), (width * .2 + lean, height + 7), (-width * .12 + lean, height - 3),
            (-width / 2 + lean, height + 5, 1)]);
        return Paper.Cut(p, "#FBFAF4", 2, line: "#A9B3C0", shadow: (3, 3, .4),
            inside: Pencil.Strands([[(-width * .22, 4), (-width * .2 + lean, height)], [(width * .16, 4), (width * .2 + lean, height)]], "#A9B3C0", 2, .5)) + Peg();
    }
}
