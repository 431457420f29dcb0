/*
 * Builds the SVG text of four scenes for the party's roof. `SetPieces.All` holds the public
 * methods, and each of them calls `SetPieces.Beast` for its animal, so the two classes rely on
 * each other. A scene is one string of joined drawings; later parts are painted over earlier ones,
 * so the order of the terms decides what hides what. The floor lies near y = 0, and heights are
 * negative.
 */
using Rokkaku.Art.Scenery;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Party;

/// <summary>Draws some of the set pieces: a bath, books, a rocket and a mirror ball.</summary>
internal static class Pastimes
{
    private const string Wood = "#D9A566", Hoop = "#B8864A";

    /// <summary>A wooden bathtub with a bear in it.</summary>
    public static string Bath()
    {
        (double X, double Y, double R)[] steam = [(-78, -214, 26), (88, -236, 22), (30, -268, 16), (-108, -262, 15)];
        var tub = SmoothShape([(-134, -152, 1), (-70, -134), (0, -128), (70, -134), (134, -152, 1), (112, -6, 1), (56, 8), (0, 12), (-56, 8), (-112, -6, 1)]);
        // The two factors follow the taper of the tub: the outer stave runs from 84 * 1.13 = 95 at
        // the top to 84 * .94 = 79 at the foot.
        string staves = Each([-84, -42, 0, 42, 84], x => Pencil.Line([(x * 1.13, -150), (x * .94, 12)], "#A9793A", 1.8, .6, .05));
        // The bear stands between two layers of water: the full surface is painted before it and a
        // slightly see-through patch after it, so that its lower part seems to be under water. The
        // front of the tub has to follow both.
        return Light.FloorShade(0, 8, 170, .4) + Each([-146, 146], x => Cut(RoundBox(x - 7, -378, 14, 384, 5), Brown, 2.4, shadow: (4, 4, .4), crayon: .28))
            + Cut(RoundBox(-176, -384, 352, 18, 7), Brown, 2.6, shadow: (4, 5, .4), crayon: .28) + Each([-1, 0, 1], Curtain)
            + Cut(FlatCircle(0, -152, 134, .2), Wood, 2.6) + Flat(FlatCircle(0, -150, 118, .17), "#8FC9D8") + Pencil.Inside(FlatCircle(0, -150, 92, .15), "#E3F4F6", 2, .5)
            + SetPieces.Beast("bear", "orange", -62, -230, 1.2)
            + Flat(SmoothShape([(-108, -156, 1), (-40, -162), (40, -162), (108, -156, 1), (70, -128), (-70, -128)]), "#8FC9D8", .88) + Duck(86, -158)
            + Cut(tub, Wood, 3, lineWidth: 1.5, inset: 5, inside: staves + Each([-104, -28], Band), shadow: (5, 6, .42), crayon: .25)
            + Each(steam, s => Light.Patch(s.X, s.Y, s.R, s.R * .7, "#FFFFFF", 9, .6));
    }

    private static string Duck(double x, double y) => Cut(Ellipse(x, y, 18, 12), "#FBD34E", 2, crayon: .15) + Cut(Ellipse(x - 10, y - 17, 11), "#FBD34E", 2, crayon: .15)
        + Flat(SmoothShape([(x - 20, y - 18, 1), (x - 31, y - 14, 1), (x - 20, y - 11, 1)]), "#E8863A") + CommonParts.DotEye(x - 12, y - 19);

    /// <summary>
    /// The band sags by 24 from its ends to its middle, just as the tub's front edge does. Its ends
    /// at 140 lie beyond the tub's widest point, 134, so it reaches both sides at either height.
    /// </summary>
    private static string Band(int y) => Pencil.Line([(-140, y - 16), (-60, y + 4), (0, y + 8), (60, y + 4), (140, y - 16)], Hoop, 10, 1, .01);

    /// <summary>
    /// A cloth widens from 80 at the top to 88 below, and the cloths stand 84 apart, so neighbours
    /// leave a gap of 4 above and overlap by 4 at the bottom. The middle one alone bears the usual
    /// sign of a bathhouse.
    /// </summary>
    private static string Curtain(int side) => Cut(SmoothShape([((side * 84) - 40, -368, 1), ((side * 84) + 40, -368, 1), ((side * 84) + 44, -284, 1), (side * 84, -278), ((side * 84) - 44, -284, 1)]), "#4F7FA8", 2.4,
        lineWidth: 1.3, shadow: (4, 4, .35), crayon: .22) + (side == 0 ? Text.Write("ゆ", 0, -302, 62, "#FFFBF0") : "");

    /// <summary>A pile of huge books, with an open one on top.</summary>
    public static string Books()
    {
        (double X, double Y, double Wide, double High, string Colour, string Title)[] books = [
            (6, 0, 286, 58, "#C9604E", "むかし むかし"), (-14, -60, 246, 50, "#5E8F8A", "ある ところに"), (14, -112, 224, 54, "#E0A84A", "たいそう"), (-8, -168, 186, 44, "#6B5AA8", "ねむい")];
        var left = SmoothShape([(0, -222, 1), (-40, -240), (-104, -232, 1), (-112, -214, 1), (-46, -218), (0, -206, 1)]);
        return Light.FloorShade(0, 6, 176, .4) + Each(books, b => Book(b.X, b.Y, b.Wide, b.High, b.Colour, b.Title))
            + Cut(left, "#FFFBF0", 2.4, "#C9B79A", shadow: (3, 4, .35)) + Group(Cut(left, "#FFFBF0", 2.4, "#C9B79A", shadow: (3, 4, .35)), 0, 0, (-1, 1))
            + Each([-232, -226, -220], y => Pencil.Line([(-92, y), (-44, y - 4), (-10, y + 8)], "#B9A88C", 1.4, .6)) + SetPieces.Beast("cat", "black", -50, -334, 1.16)
            + Pencil.EdgedStrip([(122, -112), (134, -236), (104, -300)], Gold, 6) + Light.Glow(Ellipse(84, -282, 30, 22), "#FFE08A", 16, .9)
            + Cut(SmoothShape([(104, -318, 1), (126, -290), (118, -268, 1), (66, -284, 1), (80, -308)]), "#D8574A", 2.4, lineWidth: 1.2, shadow: (3, 3, .35), crayon: .2);
    }

    /// <summary>
    /// `x` is the middle and `y` the lower edge. On the right the cover stops 24 short of the full
    /// width and the pages only 6, so 18 units of paper show. This puts the cover's own middle, and
    /// the title, at x - 12.
    /// </summary>
    private static string Book(double x, double y, double wide, double high, string colour, string title) =>
        Cut(RoundBox(x - (wide / 2) + 8, y - high + 7, wide - 14, high - 14, 3), "#FFF6E0", 2, "#C9B79A", inside: Repeat(4, i => Pencil.Line([(x - (wide / 2), y - high + 14 + (i * 9)), (x + (wide / 2), y - high + 14 + (i * 9))], "#D8C6A4", 1.2, .7)))
        + Cut(RoundBox(x - (wide / 2), y - high, wide - 24, high, 8), colour, 2.8, lineWidth: 1.4, inset: 4, shadow: (5, 5, .4), crayon: .25)
        + Text.Write(title, x - 12, y - (high / 2) + 8, 23, "#FFF6E0");

    /// <summary>A rocket with a crow at its window.</summary>
    public static string Rocket()
    {
        var body = SmoothShape([(0, -400, 1), (52, -318), (70, -210), (58, -88, 1), (-58, -88, 1), (-70, -210), (-52, -318)]);
        var fin = SmoothShape([(52, -180, 1), (112, -112), (122, -34, 1), (84, -62), (48, -72, 1)]);
        var nose = SmoothShape([(0, -404, 1), (50, -322), (62, -280, 1), (0, -268), (-62, -280, 1), (-50, -322)]);
        (double X, double Y, double Size)[] smoke = [(-96, 0, 1.2), (96, 2, 1.25), (-36, 8, 1.1), (40, 8, 1.05)];
        // Fire and fins go under the hull, the window over it. The crow's disc of 33 is slightly
        // larger than the clip of 32, so that no gold shows at its edge, and the gold disc of 42
        // remains as a ring 10 wide.
        return Light.FloorShade(0, 6, 170, .4) + Light.Patch(0, -40, 70, 44, "#FFC94A", 16, .8) + Cut(SmoothShape([(-34, -76, 1), (34, -76, 1), (22, -30), (0, 4, 1), (-22, -30)]), "#F59A3C", 2.4)
            + Flat(SmoothShape([(-18, -74, 1), (18, -74, 1), (10, -44), (0, -22, 1), (-10, -44)]), "#FFE08A")
            + Each([-1, 1], side => Group(Cut(fin, Red, 2.8, lineWidth: 1.4, inset: 4, shadow: (4, 5, .4), crayon: .25), 0, 0, (side, 1)))
            + Cut(body, "#F6EFE0", 3, "#A9B7C0", 1.5, 5, inside: Patterns.Of("check", (-72, -180, 72, -84), "#BFD3DE", 18, .7), shadow: (6, 7, .42), crayon: .15)
            + Cut(nose, Red, 2.6, lineWidth: 1.4, crayon: .25) + Cut(Ellipse(0, -216, 42), Gold, 2.6, shadow: (3, 4, .4)) + Clip(Ellipse(0, -216, 32), Flat(Ellipse(0, -216, 33), "#34507A") + SetPieces.Beast("crow", "black", -30, -238, .7))
            + Cut(RoundBox(-66, -98, 132, 20, 6), "#5C93C7", 2.6, lineWidth: 1.2, shadow: (3, 4, .4), crayon: .25) + Each(smoke, s => Hanging.Cloud(s.X, s.Y, s.Size, "#F3EEF8"));
    }

    /// <summary>A mirror ball between two loudspeakers, with a fox below it.</summary>
    public static string MirrorBall()
    {
        (double To, string Colour)[] beams = [(-172, "#F6A6B8"), (-92, "#FCE7A6"), (92, "#ABE0D2"), (172, "#C8B0DF")];
        var ball = Ellipse(0, -262, 82);
        string facets = Repeat(7, row => Repeat(8, i =>
        {
            // Odd rows move by 13, half a step, to form a honeycomb. The centres run from -92 to
            // 103 and from -340 to -184, enough to fill the ball with its radius of 82 around 0,
            // -262.
            double x = -92 + (i * 26) + (row % 2 * 13), y = -340 + (row * 26);
            return Group(Cut(Hexagon(.36), Mix("#DCE8F0", Gauge(row + (i * 3)), .55), 1.6), x, y);
        }));
        return Light.FloorShade(0, 6, 176, .4) + Each(beams, b => Xml($"""<path d="M{b.To * .2} -262L{b.To - 26} 0H{b.To + 26}Z" fill="{b.Colour}" opacity=".34"/>"""))
            + Cut(RoundBox(-150, -400, 300, 16, 6), "#8A6AA8", 2.6, shadow: (4, 5, .4), crayon: .25) + Each([-150, 138], x => Cut(RoundBox(x, -396, 14, 398, 5), "#8A6AA8", 2.4, shadow: (4, 4, .4), crayon: .25))
            + Pencil.EdgedStrip([(0, -386), (0, -336)], Gold, 5) + Light.Glow(ball, "#FFF6D8", 12, .8) + Cut(ball, "#C9D8E4", 3, "#8FA6BC", 1.6, inside: facets, shadow: (6, 7, .42))
            + CommonParts.Sparkle(-34, -300, 17) + CommonParts.Sparkle(42, -236, 12) + Each([-1, 1], Speaker)
                + SetPieces.Beast("fox", "orange", -48, -104, 1.12);
    }

    /// <summary>
    /// The remainder wraps the index round the list, which must not be empty. `MirrorBall` asks for
    /// 0 to 6 + 7 * 3 = 27.
    /// </summary>
    private static string Gauge(int i) => Widgets.Gauges.Flags[i % Widgets.Gauges.Flags.Count];

    private static string Speaker(int side) => Cut(RoundBox((side * 112) - 38, -134, 76, 136, 8), "#5B5159", 2.8, lineWidth: 1.4, inset: 4, shadow: (4, 5, .42), crayon: .22)
        + Cut(Ellipse(side * 112, -94, 18), "#94888F", 2) + Flat(Ellipse(side * 112, -94, 8), "#3A3036") + Cut(Ellipse(side * 112, -40, 28), "#94888F", 2.2) + Flat(Ellipse(side * 112, -40, 12), "#3A3036");
}
