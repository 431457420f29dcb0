/*
 * Draws what is stuck on, wrapped around or poured over a piece, along with small loose scraps in
 * matching colours. Every method returns SVG markup laid out around 0, 0, with later parts
 * covering earlier ones. Staples and ThisSideUp place copies of a single staple or arrow, and
 * Wrapped and TapeEnd both cut their tape with Band, so a change to one of these small parts shows
 * in the larger picture too.
 */
using Rokkaku.Art.Villains;
using static Rokkaku.Art.Effects.EffectParts;

namespace Rokkaku.Art.Effects;

/// <summary>Draws what the villains do to single pieces.</summary>
internal static class VillainPieceEffects
{
    /// <summary>
    /// `Test` colours the shredded strips as well as the page edge and label of the exercise book,
    /// so a new value changes them all.
    /// </summary>
    private const string Tape = "#E3B778", TapeEdge = "#A9773C", Glue = "#FFF8EC", Red = "#D2453E", Test = "#FFFDF6";

    /// <summary>The stapler crocodile's three staples in a piece.</summary>
    public static string Staples() => Repeat(3, i =>
    {
        // The staples sit at -90, 30 and 150 degrees, that is at 0, -34 and about 29.4, 17 and
        // -29.4, 17. Turning each by 120 degrees more than the last keeps it square to the line
        // from the middle.
        var place = At(34, i * 120 - 90);
        return Group(Staple(), place.X, place.Y, turn: i * 120);
    });

    public static string Staple() => VillainParts.Staple("M-19 13V-8H19V13", 6);

    /// <summary>The shredder on a piece, from which paper strips hang.</summary>
    public static string Shredder()
    {
        // The remainder is taken after the multiplication, so the lengths look irregular but are
        // fixed: 62, 67, 72, 64, 69, 74 and 66. At 12.2 apart the seven strips end at x = 41.6,
        // just inside the slot, which ends at 42.
        string strips = Repeat(7, i => Paper.Cut(RoundBox(-42 + i * 12.2, -34, 10.4, 62 + i * 5 % 13, 1), Test, 1.5, lineWidth: .9, shadow: (2, 1.8, .36),
            inside: Pencil.Line([(-40 + i * 12.2, -16 + i % 2 * 6), (-33 + i * 12.2, -16 + i % 2 * 6)], "#8FA2B8", 2) + Pencil.Line([(-40 + i * 12.2, 4 - i % 3 * 5), (-33 + i * 12.2, 4 - i % 3 * 5)], "#8FA2B8", 2)));
        // The housing comes after the strips to cover their upper ends.
        return strips + Paper.Cut(RoundBox(-52, -48, 104, 24, 8), "#7C8CA6", 2.2, crayon: .3, shadow: (3, 2.6, .42))
            + Paper.Cut(RoundBox(-42, -32, 84, 6, 3), "#3F4A5E", 0, lineWidth: .8);
    }

    /// <summary>
    /// The right edge repeats the left one 10 further on, so the strip keeps its width as it bends.
    /// </summary>
    public static string Strip() => Paper.Cut(SmoothShape([(-6, -24), (4, -24), (9, -6), (4, 10), (9, 26), (-1, 26), (-6, 10), (-1, -6)]), Test, 1.5, lineWidth: .9, shadow: (2, 1.8, .36));

    /// <summary>The failed crane's half-folded paper on a piece.</summary>
    public static string Folding()
    {
        string square = Paper.Cut(Polygon([(0, -58), (58, 0), (0, 58), (-58, 0)]), "#7CC3B8", 2.2, crayon: .25, shadow: (3, 2.6, .42));
        // The two flaps meet at 0, 14 and share their outer edges with the square. The upper left
        // stays uncovered, and the number is written there.
        string flap = Paper.Cut(Polygon([(0, -58), (58, 0), (0, 14)]), "#A6DDD2", 1.6, lineWidth: 1) + Paper.Cut(Polygon([(-58, 0), (0, 14), (0, 58)]), "#5FA79C", 1.6, lineWidth: 1);
        return square + flap + Text.Write("⑦", -17, -2, 20, "#2E6B62", weight: 800);
    }

    public static string Corner() => Paper.Cut(Polygon([(0, -18), (18, 12), (-18, 12)]), "#7CC3B8", 1.6, crayon: .25, shadow: (2, 1.8, .36));

    /// <summary>The tape mummy's tape around a piece.</summary>
    public static string Wrapped() => Each([-24, 2, 27], y => Group(Band(112), 0, y, turn: y % 2 == 0 ? -7 : 8));

    public static string TapeEnd() => Band(40);

    /// <summary>The homework pile's exercise book on a piece.</summary>
    public static string Workbook() =>
        Paper.Cut(RoundBox(-44, -30, 88, 62, 4), "#E0A33C", 2.2, crayon: .3, shadow: (3, 2.8, .44)) + Paper.Cut(RoundBox(-38, 26, 78, 6, 1), Test, 1, lineWidth: .8)
            + Paper.Cut(RoundBox(-30, -20, 60, 26, 3), Test, 1.2, lineWidth: .9) + Text.Write("ドリル", 0, 0, 17, "#8A4516", weight: 900);

    /// <summary>
    /// The lead continues the line of the pencil just past its end; move them together.
    /// </summary>
    public static string Stub() => Pencil.Line([(-18, 8), (14, -7)], Edge, 11) + Pencil.Line([(-18, 8), (14, -7)], "#F2B83E", 7.4) + Pencil.Line([(15, -7.4), (20, -10)], "#4A3B38", 4);

    /// <summary>The glue bottle's glue, which drips over a piece.</summary>
    public static string Dripping() =>
        Paper.Cut(SmoothShape([(-50, -20), (-38, -46), (0, -54), (38, -46), (50, -20), (46, 8), (38, 12), (32, -6), (20, -4), (17, 30), (8, 32), (3, 0), (-10, -2), (-14, 16), (-22, 17), (-27, -4), (-38, -2), (-43, 24), (-50, 20)]),
            Glue, 2.2, "#C9A58E", crayon: .14, shadow: (3.4, 3, .42), inside: Xml($"""<path d="{Ellipse(-22, -34, 12, 5)}" fill="#FFFFFF"/>"""));

    /// <summary>
    /// The outline colour is repeated from Dripping, so that the drop matches the glue there.
    /// </summary>
    public static string GlueDrop() => Xml($"""<path d="{Drop(0, 0, 10)}" fill="{Glue}" stroke="#C9A58E" stroke-width="2"/>""");

    /// <summary>The upturned box's label on a piece, with two arrows that point up.</summary>
    public static string ThisSideUp() =>
        Paper.Cut(RoundBox(-42, -42, 84, 84, 6), "#FFF6E4", 2.2, Red, 2.4, crayon: .1, shadow: (3, 2.8, .42))
            + Each([-16, 16], x => Group(Arrow(), x, -6)) + Paper.Cut(RoundBox(-31, 24, 62, 6, 3), Red, 0, lineWidth: .8);

    /// <summary>
    /// ThisSideUp lifts the arrow by 6, so its foot ends at y = 14, clear of the bar at 24.
    /// </summary>
    public static string Arrow() => Paper.Cut(RoundPolygon([(0, -24), (13, -6), (5, -6), (5, 20), (-5, 20), (-5, -6), (-13, -6)], 1.4), Red, 1.2, lineWidth: .9);

    /// <summary>
    /// The band is centred on 0, 0, so Wrapped can tilt it about its middle. There the even heights
    /// -24 and 2 turn by -7 degrees and the odd 27 by 8, which makes the tape cross.
    /// </summary>
    private static string Band(double length) =>
        Paper.Cut(RoundBox(-length / 2, -8, length, 16, 1), Tape, 1.6, TapeEdge, shadow: (2, 1.8, .36), inside: Xml($"""<path d="{RoundBox(-length / 2, -6, length, 4, 1)}" fill="#F6DDB0" opacity=".8"/>"""));
}
