/*
 * Builds hands from separate fingers, a fist or palm, a face and a cuff, joined in painting order.
 * What comes later covers what came before, so the order decides which finger lies in front and
 * hides the joins. `Rock` adds a face to `Closed`, while `Scissors` and `Palm` lay out their own
 * fingers. `Looking` draws a single eye and also serves the ball in `Batting`.
 */
using Rokkaku.Art.Faces;
using static Rokkaku.Art.Bodies.Gloves;

namespace Rokkaku.Art.Games;

/// <summary>Draws the hands for rock, paper and scissors, each with a face of its own.</summary>
internal static class PlayingHands
{
    private const string Brow = "#6A3A28", Rim = "#B9805A";

    /// <summary>A round eye. The larger `lid` is, the more of the eye is covered.</summary>
    public static string Looking(double x, double y, double radius, double right = 0, double lid = 0)
    {
        // This outline is used twice, to cast the shadow and to clip the lid.
        var white = Ellipse(x, y, radius);
        // The lid's lower edge slants. With radius 8.4 and lid .5 it lies 5.04 above the middle on
        // the left and 1.68 above it on the right. Lid 0 needs its own case, because the formula
        // would still cover a strip at the top.
        return Light.DropShadow(white, 1.4, 1.2, .35, 1.2) + CommonParts.Dot(x, y, radius + 1.4, Rim) + CommonParts.Dot(x, y, radius, "#FFFFFF")
            + Eyes.Bead(x + right, y + radius * .1, radius * .62, radius * .7)
            + (lid == 0 ? "" : Clip(white, Paper.Flat(Polygon([(x - radius - 1, y - radius - 1), (x + radius + 1, y - radius - 1),
                (x + radius + 1, y - radius * (.7 - lid)), (x - radius - 1, y - radius * (1.1 - lid))]), "#F1CDA8")));
    }

    /// <summary>
    /// The brows drop from about -62 outside to -55 inside, which gives the fist its stern look.
    /// </summary>
    public static string Rock(string sleeve) => Closed(sleeve) + Looking(-11, -49, 8.4, 1.4, .5) + Looking(10, -49, 8.4, 1.4, .5)
        + Pencil.Line([(-22, -62), (-12, -60), (-3, -55)], Brow, 4.4, 1, .2) + Pencil.Line([(20, -63), (10, -60), (2, -55)], Brow, 4.4, 1, .2);

    /// <summary>The closed hand without a face, for hands that hold something.</summary>
    public static string Closed(string sleeve = "#D8574A") => Cloth(Fist(), 2, (3, 2.6, .38)) + Each([-25, 25, -8.6, 8.6], x => Finger(x, -38 + Math.Abs(x) * .1, 30, 17.4))
        + Finger(-27, -21, 41, 18, 82, (2.4, 2, .36)) + Cuff(sleeve);

    /// <summary>
    /// The two raised fingers come before the fist so that it covers their roots, and the bent ones
    /// come after it. The eyes sit near the fingertips and look towards each other, hence 2.4 and
    /// -2.4.
    /// </summary>
    public static string Scissors(string sleeve) => Finger(-12, -44, 56, 18.4, -18) + Finger(11, -44, 56, 18.4, 18) + Cloth(Fist(-58), 1.8) + Finger(25, -28, 24, 17)
        + Finger(8.6, -27, 24, 17) + Finger(-26, -18, 41, 18, 82, (2.4, 2, .36)) + Looking(-28.6, -92, 8.4, 2.4) + Looking(27.6, -92, 8.4, -2.4)
        + Pencil.Line([(-22, -44), (-15.6, -39.4), (-9, -43)], Ink, 2.8, 1, .2) + FaceMarks.Blush(-26, -37, 4.6) + Cuff(sleeve);

    public static string Palm(string sleeve)
    {
        // Kept in a variable because it also clips the tongue, which reaches from -20 to -10 while
        // the mouth ends near -17.
        var mouth = SmoothShape([(-11, -29, 1), (0, -27), (11, -29, 1), (6, -17), (-6, -17)]);
        // All five fingers come before the palm, which then hides where they begin.
        return Finger(26, -20, 42, 17.4, 58) + Finger(-25, -42, 38, 17, -25) + Finger(-9, -50, 48, 17, -8) + Finger(8.6, -50, 48, 17, 7) + Finger(24, -44, 40, 17, 23)
            + Cloth(SmoothShape([(-26, -8), (-34, -30), (-31, -52), (-14, -61), (14, -61), (31, -52), (34, -30), (25, -8), (0, -3)]), 1.5)
            + Each([-13, 13], x => Pencil.Line([(x - 6, -36), (x, -43), (x + 6, -36)], Ink, 3.4, 1, .2, ends: (.5, .5)) + FaceMarks.Blush(x * 1.77, -29, 6))
            + Paper.Flat(mouth, "#7A2F3A") + Clip(mouth, CommonParts.Oval(0, -15, 7, 5, "#E8776A")) + Cuff(sleeve);
    }
}
