/*
 * Turns the name of a kind, an iris colour and a skin colour into drawing text for a pair of eyes.
 * Of picks a method from Kinds, which mostly hands a lambda to EyePlace.Both; details that belong
 * to one eye are added afterwards with NearLine or FarLine. Within an eye the order matters: bead,
 * then a lid in a skin tone that hides its top, then the lash line over the lid's edge. Bead is
 * also usable alone, at any position.
 */
namespace Rokkaku.Art.Faces;

/// <summary>Draws the eyes of characters. Every face is drawn around 0, 0, about 94 wide and high, and looks right.</summary>
public static partial class Eyes
{
    public const string UsualIris = "#A86238";
    private const string Lash = "#4A2C24";
    private const string Black = "#3A241F";

    /// <summary>
    /// Lambdas adapt methods that need fewer or other arguments, so one method can serve two kinds:
    /// Shut with and without eyeshadow, Keen with `fierce` 0 or 1.
    /// </summary>
    private static readonly Dictionary<string, Func<string, string, string>> Kinds = new()
    {
        ["bright"] = Bright,
        ["bead"] = Beady,
        ["laugh"] = Laughing,
        ["sleepy"] = Sleepy,
        ["lady"] = Ladylike,
        ["timid"] = Timid,
        ["round"] = Round,
        ["dot"] = Raisins,
        ["cool"] = Cool,
        ["wink"] = Winking,
        ["shut"] = (_, _) => Shut(),
        ["strict"] = (_, _) => Shut(shadow: "#9FB6CC"),
        ["keen"] = (iris, skin) => Keen(iris, skin, fierce: 0),
        ["fierce"] = (iris, skin) => Keen(iris, skin, fierce: 1),
        ["joy"] = (_, _) => Joyful(),
        ["startled"] = Startled,
        ["plead"] = Pleading,
        ["hurt"] = (_, _) => Hurt(),
        ["strain"] = Straining,
        ["sad"] = Sad,
        ["dizzy"] = (_, _) => Dizzy(),
    };

    /// <summary>
    /// The iris may be replaced by UsualIris; the skin is passed on as it is. An unknown kind
    /// throws a KeyNotFoundException.
    /// </summary>
    public static string Of(string kind, string iris, string skin) => Kinds[kind](iris == "" ? UsualIris : iris, skin);

    /// <summary>A single eye: a dark bead with a warm glow at its foot, and one large and one small highlight.</summary>
    public static string Bead(double x, double y, double radiusX, double radiusY, string iris = UsualIris)
    {
        var bead = Ellipse(x, y, radiusX, radiusY);
        // The glow reaches to y + 1.28 * radiusY (.62 + .66), past the foot of the bead, so it has
        // to be clipped. The dark pupil is laid over it.
        string inside = CommonParts.Oval(x, y + radiusY * .62, radiusX * .92, radiusY * .66, iris)
            + CommonParts.Oval(x, y + radiusY * .02, radiusX * .5, radiusY * .52, "#33201C");
        // The highlights come last and lie diagonally opposite each other, the large one at the
        // upper left.
        return Paper.Flat(bead, Black) + Clip(bead, inside)
            + CommonParts.Oval(x - radiusX * .28, y - radiusY * .42, radiusX * .42, radiusY * .34, "#FFFFFF")
            + CommonParts.Dot(x + radiusX * .42, y + radiusY * .42, radiusX * .2, "#FFF6E2");
    }

    /// <summary>
    /// The lash line peaks at -10.8, just over the top of the bead at -10.4, and so covers its
    /// upper edge.
    /// </summary>
    private static string Bright(string iris, string skin) => EyePlace.Both(.84, eye => eye.Bead(8, 10.4, iris)
        + eye.Line([(-9.4, -4.6), (-4, -10.6), (4, -10.8), (9, -5.4)], Lash, 2.6));

    private static string Beady(string iris, string skin)
    {
        string crease = Crease(skin, .55);
        // Three wrinkles fan out from the outer corner of the near eye only: starting at -3, 1 and
        // 5, they end at -6.2, 1.4 and 9.
        return EyePlace.Both(.9, eye => eye.Bead(5.6, 6.6, iris, down: -1)
                + eye.Line([(-8, -3), (-3, -8.6), (4, -8.2), (8, -2.6)], Lash, 1.8, .9)
                + eye.Line([(-6, 7.6), (0, 9.4), (6, 7.6)], crease, 1.3, .8))
            + Each([-3, 1, 5], down => NearLine([(-11, down), (-16, down * 1.9 - .5)], crease, 1.2, .8));
    }

    private static string Laughing(string iris, string skin) => EyePlace.Both(.82, eye =>
            eye.Line([(-9.5, 4), (-5, -3.2), (1, -4.6), (6, -2), (9.5, 4.4)], Lash, 3.6, 1, .3, (.45, .45)))
        + NearLine([(-9, 3), (-13, 1.5)], Lash, 2) + NearLine([(-7.5, -.5), (-11, -3.5)], Lash, 2);

    /// <summary>
    /// The lid hides the large highlight of the bead, so a new dot is set below its edge. The
    /// facing lines mirror the outer lash at the far eye.
    /// </summary>
    private static string Sleepy(string iris, string skin) => EyePlace.Both(.86, eye => eye.Bead(8, 9.4, iris, down: 1)
        + Paper.Flat(eye.FacingShape([(-10, 4.4, 1), (-9, -7), (0, -10.6), (9, -7), (10, .6, 1), (0, .2)]), Mix(skin, "#E79A92", .3))
        + eye.Dot(-2, 3.6, 2.3)
        + eye.FacingLine([(-11.4, 5.6), (-5, 1.2), (2, .1), (10.4, .8)], Lash, 3)
        + eye.FacingLine([(-9.6, 4.2), (-13, 7.4)], Lash, 1.9));

    /// <summary>
    /// The eyeshadow goes under the bead. The extra lashes are drawn per eye, three near and two
    /// far, pointing away from the nose.
    /// </summary>
    private static string Ladylike(string iris, string skin) => EyePlace.Both(.82, eye =>
            Paper.Flat(eye.Shape([(-10, 1, 1), (-5, -9), (3, -11), (10, -4, 1), (0, -4)]), "#E0608C", .75)
            + eye.Bead(7, 8.6, iris, .5, .8)
            + eye.Line([(-11, -.5), (-4, -7.8), (3, -8.4), (9.6, -3.8)], Lash, 3.2))
        + NearLine([(-9.5, -1.5), (-15, -4)], Lash, 2) + NearLine([(-7.5, -4), (-12.5, -8.5)], Lash, 2) + NearLine([(-5, -6), (-8.4, -11.6)], Lash, 2)
        + FarLine([(7, -4), (11.5, -8)], Lash, 1.9) + FarLine([(4, -6.5), (7, -11.5)], Lash, 1.9);

    private static string Timid(string iris, string skin) => EyePlace.Both(.84, eye =>
    {
        var white = eye.Oval(9.4, 10.6);
        // The iris is clipped to the white and shifted to the right for a sidelong look. Bead
        // doesn't scale its shift, so it is multiplied by the eye's size here: 2.2 near, about
        // 1.85 far.
        return Paper.Flat(white, "#FFFBF2") + Clip(white, eye.Bead(6.2, 7.8, iris, 2.2 * eye.Size, 1.4)) + Pencil.Inside(white, Lash, 1.2, .2, .9, 5)
            + eye.Line([(-9.6, -3), (-4, -10.6), (4, -10.4), (9.6, -3)], Lash, 2.3);
    });

    /// <summary>Wide open, round eyes.</summary>
    private static string Round(string iris, string skin) => EyePlace.Both(.86, eye => eye.Bead(9.4, 12, iris) + eye.Dot(3.6, -5.4, 1.7)
        + eye.Line([(-10, -6.4), (-4, -12.6), (4, -12.8), (9.6, -7.4)], Lash, 2.2));

    /// <summary>Small eyes like raisins.</summary>
    private static string Raisins(string iris, string skin) => EyePlace.Both(.9, eye => eye.Bead(4.7, 6.2, Mix(iris, Black, .35))
        + eye.Line([(-6.4, 8.6), (0, 10.4), (6.4, 8.2)], Crease(skin, .5), 1.3, .75));

    /// <summary>Half-closed, relaxed eyes.</summary>
    private static string Cool(string iris, string skin) => EyePlace.Both(.86, eye => eye.Bead(8, 9, iris, down: 1.4)
        + Paper.Flat(eye.FacingShape([(-10.5, -1, 1), (-8, -12), (8, -12), (10.5, -1, 1)]), skin)
        + eye.FacingLine([(-11.6, .4), (-6, -1.8), (4, -1.9), (10.8, -1.2)], Lash, 3.1, 1, .2, (.5, .3))
        + eye.FacingLine([(-7, -6.6), (0, -7.6), (7, -6.4)], Crease(skin, .55), 1.3, .8)
        + eye.Dot(-2.4, 2.4, 2.1));

    /// <summary>Eyes of which the far one winks.</summary>
    private static string Winking(string iris, string skin)
    {
        // The two eyes differ, so they are placed by hand instead of through Both, and the far one
        // keeps full size.
        var near = new EyePlace(EyePlace.NearX, 1, 1);
        return near.Bead(7.6, 9.4, iris, down: 1)
            + Paper.Flat(near.Shape([(-10, -1, 1), (-7, -11), (7, -11), (10, -3, 1)]), Mix(skin, "#9B7BB0", .25))
            + NearLine([(-11.4, .4), (-4, -2.6), (4, -3.4), (10.6, -2.6)], Lash, 3.2) + NearLine([(-9.6, -.4), (-13, -3)], Lash, 1.9)
            + new EyePlace(EyePlace.FarX, 1, -1).Line([(-8, 0), (-2, 4), (4, 3.4), (9, -1.4)], Lash, 3.4, 1, .3, (.45, .45))
            + FarLine([(5, 3.6), (8, 6.6)], Lash, 1.8);
    }

    /// <summary>
    /// Offsets are taken at size 1 from the centre of the near eye.
    /// </summary>
    private static string NearLine(IEnumerable<OutlinePoint> spots, string colour, double width, double opacity = 1) =>
        new EyePlace(EyePlace.NearX, 1, 1).Line(spots, colour, width, opacity);

    /// <summary>
    /// Size 1 here too, so offsets aren't narrowed as they are for the far eye in Both, and nothing
    /// is mirrored.
    /// </summary>
    private static string FarLine(IEnumerable<OutlinePoint> spots, string colour, double width) => new EyePlace(EyePlace.FarX, 1, -1).Line(spots, colour, width);

    /// <summary>The colour of pencil lines for folds in the skin.</summary>
    private static string Crease(string skin, double strength) => Mix(skin, "#A04A30", strength);
}
