/*
 * Draws the glasses of a face as markup, with one method for each kind behind the switch in `Of`.
 * Lenses are placed by an `EyePlace`, which gives a middle and a size, and the lens on the far eye
 * is made smaller. Bridges and arms use fixed x values instead, so a change to the eye positions
 * must be matched there by hand. Later strings paint over earlier ones, so the order is glass,
 * then rim, then shine.
 */
namespace Rokkaku.Art.Faces;

public static class Glasses
{
    private const double Height = EyePlace.Height;
    private const string Glass = "#DDF1F6";

    /// <summary>
    /// Only the star glasses use the mood. An unknown kind, the empty one included, throws, so a
    /// face without glasses must not call this.
    /// </summary>
    public static string Of(string kind, string colour, string mood) => kind switch
    {
        "star" => Stars(colour, mood),
        "monocle" => Monocle(colour),
        "half" => Half(colour),
        "round" => Round(colour),
        _ => throw new ArgumentException($"no glasses are called '{kind}'"),
    };

    /// <summary>Star-shaped sunglasses. They hide the eyes, but a mood shows as a reflection on them.</summary>
    private static string Stars(string colour, string mood) =>
        Pencil.Line([(6, Height), (11, Height - 2), (16, Height)], Edge, 5, 1, .1) + Pencil.Line([(6, Height), (11, Height - 2), (16, Height)], colour, 2.6, 1, .1)
        + Pencil.Line([(-27, Height - 3), (-38, Height - 1)], colour, 3, 1, .1)
        + StarGlass(new(EyePlace.NearX - 1, 1, 1), colour, mood) + StarGlass(new(EyePlace.FarX + 1, .88, -1), colour, mood);

    private static string StarGlass(EyePlace eye, string colour, string mood)
    {
        var glass = Star(eye.X, Height + 1, 19 * eye.Size, .62, 3.4 * eye.Size);
        // The slanted band of light is wider than the star at its notches, so it is clipped to the
        // glass.
        string shine = Clip(glass, Paper.Flat(Polygon([(eye.X - 16 * eye.Size, Height + 8), (eye.X + 4 * eye.Size, Height - 18), (eye.X + 11 * eye.Size, Height - 18),
            (eye.X - 9 * eye.Size, Height + 18)]), "#fff", .2));
        return Paper.Cut(glass, colour, 1.5, shadow: (1.8, 1.3, .35)) + shine + Reflection(eye, mood);
    }

    /// <summary>
    /// A mood without an entry of its own gets a round eye with a pupil, while the empty mood
    /// leaves the glass dark. `eye.Dot` works in the eye's own scale, but `CommonParts.Dot` takes
    /// face coordinates, so the pupil's radius is multiplied by hand: 1.8 * .88 = 1.584 on the far
    /// glass.
    /// </summary>
    private static string Reflection(EyePlace eye, string mood) => mood switch
    {
        "" => "",
        "joy" => eye.Line([(-7, 5), (-3, -2.4), (3, -2.4), (7, 5)], "#FFE48A", 3, 1, .3, (.5, .5)),
        "hurt" or "strain" => eye.Line([(-5, -4), (5, 6)], "#FFE48A", 2.8) + eye.Line([(5, -4), (-5, 6)], "#FFE48A", 2.8),
        _ => eye.Dot(0, 1, 4.6, "#FFF8DC") + CommonParts.Dot(eye.X + 1, Height + 1, 1.8 * eye.Size, "#3A241F"),
    };

    /// <summary>
    /// The chain starts 13 left of and 7 below the middle of the glass, which is almost exactly on
    /// its rim, and hangs to the fixed point (-30, 50).
    /// </summary>
    private static string Monocle(string colour)
    {
        var glass = Ellipse(EyePlace.NearX, Height + 1, 14.4, 15);
        return Paper.Flat(glass, Glass, .2) + Frame(glass, colour, 5.4, -.6, 3, .6) + Shine(EyePlace.NearX - 8, EyePlace.NearX - 2, 2.6, Height - 10)
            + Xml($"""<path d="M{EyePlace.NearX - 13} {Height + 8}Q-34 34 -30 50" stroke="{colour}" stroke-width="1.7" stroke-dasharray="2.6 1.6" fill="none"/>""");
    }

    /// <summary>Half-moon glasses, low on the nose.</summary>
    private static string Half(string colour) => HalfGlass(new(EyePlace.NearX + 1, 1, 1), colour) + HalfGlass(new(EyePlace.FarX, .86, -1), colour)
        + Pencil.Line([(4, Height + 8), (10, Height + 6), (16, Height + 8)], colour, 2, 1) + Pencil.Line([(-21, Height + 7), (-38, Height + 3)], colour, 1.8, 1);

    private static string HalfGlass(EyePlace eye, string colour)
    {
        // The glass begins 7 below the eye line and ends at 17, so the eye looks out over it.
        var glass = eye.Shape([(-12, 7, 1), (12, 7, 1), (10, 14), (0, 17), (-10, 14)]);
        return Paper.Flat(glass, Glass, .5) + Frame(glass, colour, 3.6, -.4, 2, .4);
    }

    private static string Round(string colour) => EyePlace.Both(.88, eye =>
        {
            // The oval is in the eye's own scale, but `Shine` takes face coordinates, hence the
            // factors of `eye.Size` below.
            var glass = eye.Oval(14.6, 14.6, 1);
            return Paper.Flat(glass, Glass, .22) + Frame(glass, colour, 4.6, -.5, 2.6, .5) + Shine(eye.X - 8 * eye.Size, eye.X - 3 * eye.Size, 2.4, Height - 9);
        })
        + Pencil.Line([(4, Height), (9.4, Height - 2), (14.6, Height)], colour, 2.6, 1) + Pencil.Line([(-24, Height - 2), (-38, Height - 1)], colour, 2.4, 1);

    /// <summary>The rim of a glass, with its cream edge.</summary>
    private static string Frame(Outline glass, string colour, double edge, double edgeInset, double width, double inset) =>
        Pencil.Inside(glass, Edge, edge, edgeInset, 1, 4) + Pencil.Inside(glass, colour, width, inset, 1, 4);

    private static string Shine(double from, double to, double width, double top) =>
        Xml($"""<path d="M{from} {Height - 4}L{to} {top}" stroke="#fff" stroke-width="{width}" stroke-linecap="round" opacity=".8"/>""");
}
