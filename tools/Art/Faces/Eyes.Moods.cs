/*
 * Draws the closed and emotional eyes that Kinds picks by name. Nearly all of it goes through
 * EyePlace.Both, which runs the same lambda for the near eye and a narrower far one; only widths
 * shrink, heights stay. Methods with an iris or skin they don't use take it to fit the delegate
 * type of Kinds.
 */
namespace Rokkaku.Art.Faces;

/// <summary>Closed eyes, and eyes that show a mood.</summary>
public static partial class Eyes
{
    /// <summary>
    /// The line arches upwards, from y 5 at the ends to -6.4, whereas Shut sags.
    /// </summary>
    private static string Joyful() => EyePlace.Both(.84, eye =>
        eye.Line([(-10, 5), (-5.6, -4), (.6, -6.4), (6.4, -3.4), (10, 5.4)], Lash, 4.4, 1, .3, (.5, .5)));

    /// <summary>Closed eyes with lashes; `shadow` is the colour of the eyeshadow.</summary>
    private static string Shut(string? shadow = null) => EyePlace.Both(.84, eye =>
        eye.Line([(-9.6, -1), (-4, 4.4), (3, 4.6), (9.4, -.6)], Lash, 3.3, 1, .3, (.4, .4))
        + (eye.Side > 0
            ? eye.Line([(-7.4, 2.4), (-11, 5)], Lash, 1.9) + eye.Line([(-3.4, 4.8), (-5.4, 8.4)], Lash, 1.9)
            : eye.Line([(7, 1.8), (10.6, 4.4)], Lash, 1.9) + eye.Line([(3.4, 4.2), (5.6, 7.8)], Lash, 1.9))
        + (shadow is null ? "" : Paper.Flat(eye.Shape([(-8, -2), (-3, -6.6), (4, -6.4), (8, -2), (0, 1.6)]), shadow, .55)));

    /// <summary>Eyes whose lids slant down to the nose, more so if `fierce` is 1.</summary>
    private static string Keen(string iris, string skin, int fierce) => EyePlace.Both(.84, eye => eye.Bead(7.8, 9.8 - fierce * 1.4, iris, down: 1)
        + Paper.Flat(eye.FacingShape([(-11, -6 - fierce, 1), (-8, -14), (9, -13), (11, -3 + fierce, 1)]), skin)
        + eye.FacingLine([(-11, -7 - fierce), (-2, -5.6 - fierce * .4), (10.6, -1.8 + fierce * 1.4)], Lash, 3.3, 1, .25, (.3, .6)));

    private static string Startled(string iris, string skin) => EyePlace.Both(.86, eye =>
    {
        // The white is raised by 1 and far larger than the iris (10 against 3.6), which leaves a
        // wide ring of white around it.
        var white = eye.Oval(10, 11.4, -1);
        return Paper.Flat(white, "#FFFDF6") + Pencil.Inside(white, Lash, 1.8, .1, 1, 5) + eye.Bead(3.6, 4.4, iris, 1);
    });

    /// <summary>
    /// The pale shape at the foot of the large bead looks like gathering tears.
    /// </summary>
    private static string Pleading(string iris, string skin) => EyePlace.Both(.86, eye => eye.Bead(9.6, 11.6, iris) + eye.Dot(3.4, -4, 2)
        + Paper.Flat(eye.Shape([(-7, 7.4), (0, 5.6), (7, 7.4), (0, 11.4)]), "#DDF3FA", .9)
        + eye.Line([(-10, -5), (-4, -11.6), (4, -11.8), (9.6, -6)], Lash, 2.6));

    /// <summary>
    /// Both strokes meet at (6, 0). Mirroring at the far eye makes the two tips point at each other
    /// across the nose.
    /// </summary>
    private static string Hurt() => EyePlace.Both(.86, eye => eye.FacingLine([(-7, -7), (6, 0)], Lash, 3.6, 1, .2, (.6, .6))
        + eye.FacingLine([(6, 0), (-7, 7)], Lash, 3.6, 1, .2, (.6, .6)));

    /// <summary>Eyes pressed shut in an effort.</summary>
    private static string Straining(string iris, string skin) => EyePlace.Both(.86, eye =>
        eye.FacingLine([(-9, -3.4), (0, 0), (8, 4.4)], Lash, 4, 1, .25, (.5, .6))
        + eye.FacingLine([(-5, 5), (3, 8.6)], Crease(skin, .6), 1.6, .8));

    /// <summary>
    /// A lid in the skin colour covers the top of the bead, so `skin` has to match the face. It
    /// hangs lowest at the outer corner. The tears are added once, outside the lambda, each on the
    /// outer side of its eye.
    /// </summary>
    private static string Sad(string iris, string skin) => EyePlace.Both(.86, eye => eye.Bead(8, 8.6, iris, 1, 2.4)
            + Paper.Flat(eye.FacingShape([(-11, 3, 1), (-8, -10), (8, -13), (11, -4.4, 1), (0, -3)]), skin)
            + eye.FacingLine([(-11.4, 4), (-5, -1.6), (3, -4), (10.4, -5)], Lash, 3))
        + Tear(EyePlace.NearX - 6, EyePlace.Height + 15, 4) + Tear(EyePlace.FarX + 6, EyePlace.Height + 14, 3.4);

    private static string Tear(double x, double y, double size) =>
        Xml($"""<path d="{Drop(x, y, size)}" fill="#A9DAEE" stroke="{Edge}" stroke-width="1.3"/>""");

    /// <summary>
    /// A spiral of 18 points: the radius grows from 1.2 to about 10 while the angle reaches 17 *
    /// .72 = 12.24 radians, nearly two turns.
    /// </summary>
    private static string Dizzy() => EyePlace.Both(.86, eye => eye.Line(Enumerable.Range(0, 18).Select(i =>
    {
        var (sin, cos) = Math.SinCos(i * .72);
        return new OutlinePoint((1.2 + i * .52) * cos, (1.2 + i * .52) * sin);
    }), Lash, 2.5, 1, .1));
}
