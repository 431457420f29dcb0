/*
 * Assembles one figure from mirrored limbs, a page as its body, a teacher's mark, a face and a
 * crown. `Draw` fixes the layering: limbs lie behind the page, mark and face on it, and the
 * mittens above everything. The parts share no measurements except the flower's centre and a few
 * repeated coordinates, so moving the page or an arm means adjusting its neighbours by hand.
 */
using Rokkaku.Art.Faces;
using Rokkaku.Art.Villains;

namespace Rokkaku.Art.Scenery;

/// <summary>
/// Draws the King smoothed out: the crumpled test is flat again, with a good mark, and moved to tears. He stands on y = 0.
/// </summary>
public static class SmoothKing
{
    private const string Brow = "#57405E";
    private const string PaperWhite = "#FBF7F1";
    private static readonly OutlinePoint Flower = (44, -68);

    /// <summary>
    /// Limbs and mittens are drawn once for m = -1, the left side, and once for m = 1. They are
    /// separate methods because the page has to come between them.
    /// </summary>
    public static string Draw() => Each([-1, 1], Limbs) + Sheet() + GoodMark() + Face() + Group(CrumpledTest.Crown(), 0, -202, .9, -5) + Each([-1, 1], Mitten);

    /// <summary>
    /// The legs begin at y = -34 and the arms at x = 82, where the page covers their ends. The feet
    /// add fixed offsets to m * 36, so they are not mirrored: both reach further to the left, from
    /// -26 to +14 around their leg.
    /// </summary>
    private static string Limbs(int m) => VillainParts.Accordion([(m * 34, -34), (m * 36, -18), (m * 35, -6)], 8, "#C9C3D6", "#B2AAC4", 4)
        + Paper.Cut(SmoothShape([(m * 36 - 24, 0), (m * 36 - 26, -10), (m * 36 - 8, -16), (m * 36 + 12, -12), (m * 36 + 14, 0)]), "#6B4A6E", 2,
            crayon: .3)
        + VillainParts.Accordion([(m * 82, -96), (m * 110, -136), (m * 104, -196)], 9, "#E4DFEC", "#C6BED6", 8);

    /// <summary>
    /// The ball sits at (m * 104, -204), just over the arm's end at (m * 104, -196); move both
    /// together.
    /// </summary>
    private static string Mitten(int m)
    {
        var (ball, shape) = Crumpling.Crumple(m * 104, -204, 15, 14, 5, "#E2DBE2", false);
        return Light.DropShadow(shape, 2, 1.6, .35) + ball;
    }

    /// <summary>The King's body, a ruled page that still shows its creases.</summary>
    private static string Sheet()
    {
        var sheet = SmoothShape([(-84, -196, 1), (-20, -201), (40, -194), (86, -199, 1), (90, -120), (84, -34, 1), (20, -30), (-40, -37), (-88, -32, 1), (-82, -110)]);
        string rules = Repeat(9, i => $"""<path d="M-100 {i * 17 - 182}Q0 {i * 17 - 178} 100 {i * 17 - 184}" stroke="#8FB4D2" stroke-width="1.5" opacity=".6" fill="none"/>""");
        // The creases cross at shared points, (-30, -120) and (20, -140), so that they meet as
        // real folds do.
        OutlinePoint[][] creases = [[(-90, -150), (-30, -120), (20, -140), (90, -112)], [(-40, -200), (-30, -120), (-50, -30)], [(50, -200), (20, -140), (36, -30)],
            [(-90, -70), (-46, -66), (28, -78), (90, -60)]];
        return Paper.Cut(sheet, PaperWhite, 2.8, "#B9AFC6", 1.4, shadow: (4, 5, .4), inside: rules + Pencil.Strands(creases, "#B3A6BE", 1.6, .75), crayon: .1);
    }

    /// <summary>The red flower that teachers draw for very good work.</summary>
    private static string GoodMark()
    {
        // A point on an ellipse around the flower's centre, with its own radius across and down.
        OutlinePoint Around(double x, double y, double angle) => Flower + (x * Math.Cos(angle), y * Math.Sin(angle));
        // Sixteen points make one full turn. Even ones lie at radii 34 and 30 as round tips; odd
        // ones lie at 26 and 22 and are sharp corners, which gives eight petals.
        var petals = Enumerable.Range(0, 16).Select(i => Around(34 - 8 * (i % 2), 30 - 8 * (i % 2), i * Math.PI / 8) with { Corner = i % 2 == 1 });
        // The spiral winds outwards for nearly two turns and ends at radii 19.6 and 17.2, inside
        // the dips between the petals.
        return Xml($"""<path d="{SmoothShape(petals)}" fill="none" stroke="{Danger}" stroke-width="3.2" stroke-linejoin="round"/>""")
            + Pencil.Line(Enumerable.Range(1, 20).Select(k => Around(k * .98, k * .86, k * .62)), Danger, 3.4, 1, .08)
            + Group(Text.Write("よく", -54, -64, 13, Danger, weight: 800) + Text.Write("がんばりました", -38, -48, 13, Danger, weight: 800), turn: -3);
    }

    private static string Face()
    {
        var mouth = SmoothShape([(-40, -108, 1), (-14, -104), (14, -109, 1), (4, -90), (-14, -84), (-32, -91)]);
        // The oval in the mouth reaches below the lower lip, so it is clipped with the same
        // outline that was filled before.
        return MovedEye(-40, .92) + MovedEye(14, 1)
            + Pencil.Line([(-62, -164), (-46, -172), (-28, -168)], Brow, 7, 1, .25, ends: (.5, .5)) + Pencil.Line([(2, -169), (20, -174), (38, -166)], Brow, 7, 1, .25, ends: (.5, .5))
            + Paper.Flat(mouth, "#7A2F3A") + Clip(mouth, CommonParts.Oval(-12, -84, 14, 8, "#E8776A")) + FaceMarks.Blush(-62, -116, 9) + FaceMarks.Blush(38, -114, 9)
            + Paper.Cut(Ellipse(-20, -120, 9, 7), "#D9A9B8", 1.2, lineWidth: 1);
    }

    /// <summary>
    /// `size` changes the bead's 12 and how far left the drop hangs; the water on the lower rim and
    /// the drop itself keep their size.
    /// </summary>
    private static string MovedEye(double x, double size) => Eyes.Bead(x, -140, 12 * size, 15, "#C0693A")
        + Paper.Flat(SmoothShape([(x - 10, -129), (x, -132), (x + 10, -129), (x, -124)]), "#CDEBF6")
        + Xml($"""<path d="{Drop(x - 11 * size, -114, 5)}" fill="#9FD0E6" stroke="{Edge}" stroke-width="1.6"/>""");
}
