/*
 * Builds SVG fragments as strings for a villain's skill: parts are joined with +, and since SVG
 * paints in order, a later part covers an earlier one. The drawings lie around their own origin,
 * so the caller moves, scales or turns them. Nothing is kept between calls, and the methods share
 * only the colours below and the frame from Border.
 */
using static Rokkaku.Art.Effects.EffectParts;

namespace Rokkaku.Art.Effects;

/// <summary>Draws things that villains use in their skills.</summary>
internal static class VillainSkillEffects
{
    /// <summary>
    /// Sheet is also the colour of lettering and outlines, so a change to it reaches beyond the
    /// paper. Crocodile ties Jaw to Footprint.
    /// </summary>
    private const string Red = "#D2453E", Sheet = "#FFFDF6", Line = "#8FA2B8", Crocodile = "#4F9A66", Wood = "#C98F52";

    /// <summary>The upper jaw of the stapler crocodile, as wide as the board. Turned over, it is the lower jaw.</summary>
    public static string Jaw() =>
        Repeat(8, i => Group(VillainPieceEffects.Staple(), -280 + i * 80, 44, scale: 1.9))
            + Paper.Cut(RoundBox(-330, -70, 660, 96, 34), Crocodile, 2.6, crayon: .3, shadow: (4, 3.4, .44),
                inside: Each([-180, -60, 60, 180], x => Paper.Flat(Ellipse(x, -40, 26, 12), Darker(Crocodile, .14))) + Paper.Flat(RoundBox(-330, 10, 660, 16, 2), "#E58E86"));

    /// <summary>
    /// The toes are joined before the sole, which therefore covers their lower ends. The outer toes
    /// sit at y -23.9 and the middle one at -32, which makes an arc.
    /// </summary>
    public static string Footprint() =>
        Each([-27, 0, 27], x => Paper.Cut(Drop(x, -32 + Math.Abs(x) * .3, 13), Crocodile, 1.8, shadow: (2.4, 2, .36)))
            + Paper.Cut(Ellipse(0, 12, 35, 30), Crocodile, 2.2, crayon: .35, shadow: (3, 2.6, .42), inside: Paper.Flat(Ellipse(0, 18, 18, 13), Lighter(Crocodile, .2)));

    /// <summary>A pile of urgent documents.</summary>
    public static string Documents() => Each([-11, 8, -2], (turn, i) => Group(
        Paper.Cut(RoundBox(-33, -42, 66, 84, 2), Sheet, 1.8, crayon: .08, shadow: (2.4, 2, .38))
            + (i < 2 ? "" : Repeat(5, n => Pencil.Line([(-25, -28 + n * 11), (n == 4 ? 0 : 25, -28 + n * 11)], Line, 2.4)) + Paper.Flat(Ellipse(15, 24, 13), Red, .85) + Text.Write("急", 15, 30, 17, Sheet, weight: 700)),
        i * 2 - 2, 3 - i * 3, turn: turn));

    /// <summary>
    /// Frame and lettering sit in one group so that they tilt together.
    /// </summary>
    public static string Refused() =>
        Group(Border(-150, -74, 300, 148, 22, 11) + Text.Write("却下", 0, 40, 112, Red, outline: Sheet, outlineWidth: 5), turn: -9);

    /// <summary>A door sign that says "in a meeting".</summary>
    public static string Meeting() =>
        Pencil.Firm([(-74, -34), (0, -96), (74, -34)], "#8A6B4A", 4, smooth: false) + CommonParts.Pin(0, -96, 5)
            + Paper.Cut(RoundBox(-112, -38, 224, 92, 12), Wood, 2.6, crayon: .3, shadow: (4, 3.4, .44)) + Text.Write("会議中", 0, 29, 58, Sheet, outline: "#6E4524", outlineWidth: 3);

    /// <summary>
    /// The ring's stroke is centred on radius 43 and reaches from 40.75 to 45.25, which hides the
    /// edge of the fill at 44.
    /// </summary>
    public static string Zero() =>
        Group(Paper.Flat(Ellipse(0, 0, 44, 34), Sheet, .72) + Xml($"""<path d="{Ellipse(0, 0, 43, 33)}" fill="none" stroke="{Red}" stroke-width="4.5"/>""") + Text.Write("0点", 0, 13, 36, Red), turn: -13);

    /// <summary>Creases in a piece.</summary>
    public static string Creases() => Repeat(7, i =>
    {
        // 7.0 keeps the division from dropping fractions. The extra 0, 9 or 18 degrees makes the
        // gaps uneven: the first turns are 0, 60.4, 120.9 and 154.3.
        double turn = i * 360 / 7.0 + i % 3 * 9;
        // Runs outwards from radius 6 to 57, and the changing angle gives the zigzag.
        OutlinePoint[] crease = [At(6, turn), At(22, turn + 16), At(38, turn - 7), At(57, turn + 4)];
        // The wider dark copy, moved by (1.6, 2), goes first so that it shows as a shadow beside
        // the light crease.
        return Pencil.Line(crease.Select(p => new OutlinePoint(p.X + 1.6, p.Y + 2)), "#5F5A72", 5.5, .6, .5, i + 1, false) + Pencil.Line(crease, Sheet, 3.6, 1, .5, i + 1, false);
    });

    /// <summary>A calendar whose leaf says "tomorrow".</summary>
    public static string Tomorrow() =>
        Paper.Cut(RoundBox(-78, -86, 156, 172, 8), Sheet, 2.4, crayon: .08, shadow: (4, 3.4, .44), inside: Paper.Flat(RoundBox(-78, -86, 156, 40, 0), Red))
            + Each([-42, 42], x => Paper.Flat(Ellipse(x, -68, 6), Darker(Red, .35))) + Text.Write("あした", 0, 22, 46, Ink)
                + CommonParts.Face(0, 54, 1.5);

    /// <summary>A page of a holiday diary with a drawing of the sun.</summary>
    public static string Diary()
    {
        // Nine rays at 40 degrees close the circle around the sun at (-40, -66). The green hill
        // reaches x 108, well past the picture, and relies on the clip below.
        string picture = Paper.Flat(RoundBox(-74, -98, 148, 96, 2), "#BFE0EC") + Repeat(9, i => Pencil.Line([At(21, i * 40) + new OutlinePoint(-40, -66), At(31, i * 40) + new OutlinePoint(-40, -66)], "#EE8A3C", 4.5))
            + Paper.Flat(Ellipse(-40, -66, 16), "#EE8A3C") + Paper.Flat(Ellipse(34, 16, 74, 42), "#7DB36A") + Pencil.Line([(28, -24), (28, -46)], Ink, 4) + Paper.Flat(Ellipse(28, -54, 11), "#F6C9A2") + CommonParts.Face(28, -54, .9);
        // The clip box must equal the sky's box above. The strokes run down the page from right to
        // left, and i * 37 % 40 varies their ends: 96, 59, 62, 65, 68.
        return Paper.Cut(RoundBox(-86, -110, 172, 220, 6), Sheet, 2.4, crayon: .08, shadow: (4, 3.4, .44), inside: Clip(RoundBox(-74, -98, 148, 96, 2), picture))
            + Repeat(5, i => Pencil.Line([(56 - i * 28, 12), (56 - i * 28, 96 - i * 37 % 40)], Ink, 5, .7, .1, i + 3));
    }

    /// <summary>A roll of tape with its loose end.</summary>
    public static string TapeRoll() =>
        Paper.Cut(RoundBox(0, 40, 96, 17, 1), "#E3B778", 1.8, "#A9773C", shadow: (2, 1.8, .36))
            + Holed(Ellipse(0, 0, 58), Ellipse(0, 0, 30), "#E3B778", Each([38, 45, 52], r => Xml($"""<path d="{Ellipse(0, 0, r)}" fill="none" stroke="#C08F52" stroke-width="1.6" opacity=".7"/>""")));

    /// <summary>
    /// Repeats the two tape colours of TapeRoll as literals, so change them together.
    /// </summary>
    public static string LongTape() =>
        Paper.Cut(RoundBox(-316, -13, 632, 26, 1), "#E3B778", 2, "#A9773C", shadow: (3, 2.6, .4), inside: Paper.Flat(RoundBox(-316, -10, 632, 6, 1), "#F6DDB0", .8));

    /// <summary>The edge of glue that slowly comes down over the board.</summary>
    public static string GlueEdge()
    {
        // The y of each drip's tip, from right to left.
        double[] drips = [40, 96, 22, 64, 118, 30, 80, 18, 104, 52, 26, 90, 36];
        // Begins along the top and down the right side, so the drips must follow from right to
        // left or the outline would cross itself.
        var rim = new List<OutlinePoint> { new(-326, -40), new(326, -40), new(326, 12) };
        for (int i = 0; i < drips.Length; i++)
        {
            // Thirteen drips run from x 300 to -300; a fourteenth would fall at -350, outside the
            // left edge at -326.
            double x = 300 - i * 50;
            // Down one side, round the tip and up the other, then a notch at y 6 halfway to the
            // next drip.
            rim.AddRange([(x + 17, 16), (x + 13, drips[i] - 8), (x, drips[i]), (x - 13, drips[i] - 8), (x - 17, 16), (x - 25, 6)]);
        }
        return Paper.Cut(SmoothShape(rim), "#FFF8EC", 2.4, "#C9A58E", crayon: .12, shadow: (4, 3.4, .44));
    }

    /// <summary>A gramophone record with a note on its label.</summary>
    public static string Record() =>
        Paper.Cut(Ellipse(0, 0, 84), "#4A3B52", 2.6, shadow: (4, 3.4, .44), inside: Each([40, 50, 60, 70], r => Xml($"""<path d="{Ellipse(0, 0, r)}" fill="none" stroke="#7A6A86" stroke-width="1.8"/>""")))
            + Paper.Cut(Ellipse(0, 0, 31), "#E88BA6", 1.6) + Group(Aria.Note(), -4, 10, scale: .8);

    /// <summary>
    /// Both strokes are centred on the same path, so the pale one, 8 wider, shows 4 units on either
    /// side of the red. The opacity applies to the fill alone.
    /// </summary>
    private static string Border(double x, double y, double width, double height, double radius, double line) =>
        Xml($"""<path d="{RoundBox(x, y, width, height, radius)}" fill="{Sheet}" fill-opacity=".82" stroke="{Sheet}" stroke-width="{line + 8}"/><path d="{RoundBox(x, y, width, height, radius)}" fill="none" stroke="{Red}" stroke-width="{line}"/>""");
}
