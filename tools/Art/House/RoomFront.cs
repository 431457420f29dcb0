/*
 * Supplies the pieces for a room seen from near: the paper front in its uncut, locked and cut
 * states, the tools and tags around it, and the empty room behind. All pairs each named piece with
 * its box, while Lawn and Roof are called directly because they depend on the season. Pieces are
 * strings joined from back to front. Scenery that slides past repeats after Span and is drawn once
 * for each entry of Borders, or across all of them, to hide the seam.
 */
using Rokkaku.Art.Faces;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.House;

/// <summary>
/// Draws what surrounds a room that is seen from near, and its front as long as it hasn't been cut out: a page of a handicraft book. Most
/// parts are in screen coordinates.
/// </summary>
internal static class RoomFront
{
    /// <summary>
    /// The pencil colour sets a front that is ready apart from a locked one. Linen is the cloth
    /// over the furniture in Free.
    /// </summary>
    private const string ReadyPencil = "#B98A5A", LockedPencil = "#A3937C", Linen = "#F3EFE6";

    /// <summary>Distance from one room to the next. Roof, floor and lawn repeat after it, so that rooms can slide past without a seam.</summary>
    private const double Span = 618;

    /// <summary>Left edges of the visible rooms, beginning left of the widest window.</summary>
    private static readonly double[] Borders = [11 - Span, 11, 11 + Span];

    /// <summary>
    /// The line for the scissors runs 24 inside the sheet on all sides: 28 + 24 = 52 on the left,
    /// 612 - 24 = 588 on the right. The folds in Plan and the boxes in All repeat these measures as
    /// plain numbers and must change with them.
    /// </summary>
    private static readonly Outline Sheet = RoundBox(28, 218, 584, 590, 10), CutLine = RoundBox(52, 242, 536, 542, 12);

    /// <summary>
    /// The four plan pieces share one box, so they cover each other exactly when one replaces or
    /// overlays another. It leaves 12 around the sheet and 16 below it, with room for the shadow.
    /// Boxes around 0, 0 belong to pieces that the caller has to place. The function comes first in
    /// the pair here, unlike in ResidenceCatalogue.
    /// </summary>
    public static readonly OrderedDictionary<string, (Func<string> Draw, Box Field)> All = new()
    {
        ["floor"] = (() => Interior.CardboardFloor(184, 120, Span / 22), (-110, 176, 750, 226)),
        ["post"] = (() => Paper.Cut(RoundBox(-13, -6, 26, 652, 4), "#E3C294", 2.6, "#A87C50", lit: 0, dim: 0, shadow: (4, 6, .4)), (-20, 0, 20, 640)),
        ["plan"] = (() => Plan("#F3E4C2", ReadyPencil) + Furniture(), (16, 206, 624, 824)),
        ["plan_locked"] = (() => Plan("#D9CDB6", LockedPencil) + Dashes(CutLine, LockedPencil, 4.4, "15 11"), (16, 206, 624, 824)),
        ["plan_line"] = (() => Dashes(CutLine, "#B5442F", 4.4, "15 11"), (16, 206, 624, 824)),
        ["plan_cut"] = (() => Dashes(CutLine, "#6A4A3A", 4.6, "none"), (16, 206, 624, 824)),
        ["scissors"] = (Scissors, (-74, -44, 80, 44)),
        ["peephole"] = (Peephole, (-42, -42, 42, 42)),
        ["flap"] = (Flap, (-20, 820, 660, 1200)),
        ["heart"] = (() => Signs.Of("heart", "#FFFFFF", 18), (-10, -10, 10, 10)),
        ["tag_left"] = (() => Screens.PageButtons.Neighbour(true), (-34, -44, 44, 50)),
        ["tag_right"] = (() => Screens.PageButtons.Neighbour(false), (-44, -44, 34, 50)),
        ["free"] = (Free, (20, 212, 620, 812)),
    };

    /// <summary>
    /// Strokes the outline without filling it. "none" as the dashes gives an unbroken line, as in
    /// "plan_cut". Round ends add half the width at both ends of a dash, so "15 11" at width 4.4
    /// looks like dashes of 19.4 with gaps of 6.6.
    /// </summary>
    private static string Dashes(Outline path, string colour, double width, string dashes) =>
        Xml($"""<path d="{path}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-dasharray="{dashes}" stroke-linecap="round" stroke-linejoin="round"/>""");

    /// <summary>The front of a room with the lines along which it is to be folded.</summary>
    private static string Plan(string colour, string pencil)
    {
        // Four slanted folds lead from the corners of the cutting line, 4 inside it, to the
        // corners of the back wall. That wall is the rectangle in the next statement, from 120,
        // 290 to 520, 650, so both must be changed together.
        string folds = Xml($"""<path d="M56 246L120 290M584 246L520 290M56 780L120 650M584 780L520 650" stroke="{pencil}" stroke-width="2" stroke-dasharray="2 7" stroke-linecap="round"/>""");
        return Paper.Cut(Sheet, colour, 3, Paper.NoLine, shadow: (5, 6, .42), crayon: .1, lit: .3, dim: .06) + folds + Dashes(RoundBox(120, 290, 400, 360, 0), pencil, 2, "2 7");
    }

    /// <summary>The front after it has been cut out. It hangs down below the room.</summary>
    private static string Flap() => Paper.Cut(Polygon([(24, 836), (616, 836), (644, 1190), (-4, 1190)]), PaperCream, 3, Paper.NoLine, shadow: (6, 8, .45), lit: .5, dim: .08)
        + """<path d="M14 1140L36 850M626 1140L604 850" stroke="#C98E62" stroke-width="2.6" stroke-dasharray="11 8" stroke-linecap="round" opacity=".8"/>""";

    /// <summary>The outlines of a chair and a lamp on the uncut front, with their names.</summary>
    private static string Furniture()
    {
        // Above the hem this is the same silhouette as the sheet in Chair, so the plan announces
        // the chair that Free shows.
        var chair = SmoothShape([(-92, 0, 1), (-96, -66), (-88, -94), (-66, -98), (-60, -150), (-34, -176), (34, -176), (60, -150), (66, -98), (88, -94), (96, -66), (92, 0, 1)]);
        var lamp = SmoothShape([(-26, 0, 1), (-8, -8, 1), (-6, -148, 1), (-44, -148, 1), (-24, -206, 1), (24, -206, 1), (44, -148, 1), (6, -148, 1), (8, -8, 1), (26, 0, 1)]);
        // Both shapes stand on y = 0, so the group's second number is the floor under them. The
        // lamp's shade then reaches from 672 - 206 = 466 to 672 - 148 = 524, and its name at 496
        // lies within it.
        return Group(Dashes(chair, ReadyPencil, 2, "2 7"), 328, 706) + Group(Dashes(lamp, ReadyPencil, 2, "2 7"), 186, 672)
            + Text.Write("いす", 328, 640, 22, ReadyPencil, weight: 800) + Text.Write("ランプ", 186, 496, 15, ReadyPencil, weight: 800);
    }

    /// <summary>A pair of scissors that points to the right. Its pin is at 0, 0.</summary>
    private static string Scissors() => Each([-1, 1], side =>
    {
        // One half of the scissors; side is -1 or 1 and mirrors it by changing the sign of y.
        var blade = SmoothShape([(-6, side * 2, 1), (20, -side * 7), (62, -side * 3, 1), (20, side), (-4, side * 6, 1)]);
        var ring = Ellipse(-36, side * 15, 17, 12, side * 16);
        // The ring is stroked twice on one path: 12 wide in the edge colour, then 8 wide in red,
        // which leaves a rim of 2 on both sides. The pin is added after both halves, so it covers
        // the place where they meet.
        return Paper.Cut(blade, "#C3CBD4", 2, "#7A8796", shadow: (2, 2, .35), crayon: .2) + Pencil.EdgedStrip([(-4, side * 2), (-20, side * 9)], "#D8574A", 7)
            + Xml($"""<path d="{ring}" fill="none" stroke="{Edge}" stroke-width="12"/><path d="{ring}" fill="none" stroke="#D8574A" stroke-width="8"/>""");
    }) + CommonParts.Pin(0, 0, 4);

    /// <summary>A small hole in the uncut front, through which a character looks.</summary>
    private static string Peephole()
    {
        const double Size = 27;
        // Factors for the torn edge, one for each point. Sixteen steps of .393 make 6.288, about
        // one full turn, so another count needs another step. The smallest, .86, gives 27 * 1.24 *
        // .86 = 28.8, which keeps the tear outside the hole of 27; the largest, 1.1, gives 36.8,
        // within the box of 42.
        double[] rag = [1, .9, 1.08, .88, 1.02, .86, 1.1, .92, 1, .86, 1.06, .9, 1.04, .87, 1.1, .9];
        var torn = SmoothShape(rag.Select((far, i) => new OutlinePoint(Size * 1.24 * far * Math.Cos(i * .393), Size * 1.24 * far * Math.Sin(i * .393),
            true)));
        var hole = Ellipse(0, 0, Size);
        // From back to front: torn paper, skin, a shadow, the eye and the line above it. The
        // shadow's ellipse is wider than the hole and is clipped to it. The skin colour needs the
        // entry "sheet" among the characters.
        return Paper.Cut(torn, "#FFFDF2", .6, "#C99A62", .8, shadow: (2, 1.8, .4)) + Paper.Flat(hole, CharacterData.Characters["sheet"].Skin)
            + Clip(hole, Paper.Flat(Ellipse(0, -Size * 1.15, Size * 1.4, Size * .8), "#7A4A36", .4)) + Eyes.Bead(0, Size * .12, Size * .46, Size * .58, "#7A4A26")
            + Pencil.Line([(-Size * .6, -Size * .26), (0, -Size * .62), (Size * .6, -Size * .26)], "#4A2C24", 2, 1);
    }

    /// <summary>The land below the ground floor, with the turntable of the house.</summary>
    public static string Lawn(Seasons.Season season) => Xml($"""<rect x="-110" y="830" width="860" height="480" fill="{season.Lawn[3]}"/>""") + Hills(930, 6, season.Lawn[2])
        + Each(Borders, x => Group(season.InMeadow, x) + Landscape.Tree(x + 25, 966, 1.2, season.Trees[1]) + Landscape.Tree(x + 593, 972, 1.3, season.Trees[1]))
        + Hills(1070, 12, season.Lawn[1]) + Each(Borders, x => Landscape.Tree(x + 497, 1112, 1.9, season.Trees[1]))
        + Paper.Cut(RoundBox(-130, 836, 900, 74, 6), Brown, 2.8, lineWidth: 1.4, shadow: (8, 8, .45), crayon: .25) + Repeat(11, i => Paper.Flat(Hexagon(.3).Move(11 + (i - 1.5) * Span / 7, 873), PaleGold, .9));

    /// <summary>
    /// Draws one strip of hills across all three Borders. The bottom corners at 1360 lie below the
    /// lawn's rectangle, which ends at 1310, so the lower edge stays out of sight.
    /// </summary>
    private static string Hills(double y, double rise, string colour)
    {
        double[] ridge = [-.3, .8, -.6, .2, 1, -1];
        // The six heights repeat three times at a distance of Span / 6 = 103, so the ridge has the
        // period of the rooms and can slide without a jump. With y = 930 and rise = 6, the factor
        // .8 gives 934.8, which is lower on the screen.
        var tops = Enumerable.Range(0, 3 * ridge.Length).Select(i => new OutlinePoint(Borders[0] + i * Span / ridge.Length, y + rise * ridge[i % ridge.Length]));
        return Paper.Cut(SmoothShape([(Borders[0], 1360, 1), .. tops, (Borders[2] + Span, 1360, 1)]), colour, 2, crayon: .15, shadow: (-3, 4, .28),
            step: 8);
    }

    /// <summary>The roof above the uppermost floor, with its fence and flags.</summary>
    public static string Roof(Seasons.Season season) => Xml($"""<rect x="-110" y="-140" width="860" height="340" fill="{Mix(season.Sky.Suns[0], season.Sky.Suns[1], .5)}"/>""")
        + Each(Borders, x => Hanging.Cloud(x + 109, 40, 1.2, season.Cloud) + Hanging.Cloud(x + 509, 90, 1, season.Cloud))
        + Repeat(24, i => Paper.Cut(RoundBox(11 + (i - 3.5) * Span / 16, 128, 10, 64, 3), "#FFF3DC", 1.6, "#B98A5A", .8, shadow: (2, 2, .3)))
        + Paper.Cut(RoundBox(-130, 142, 900, 10, 4), "#F0DDB8", 1.6, "#B98A5A", .8, shadow: (2, 2, .3))
        + Each(Borders, x => Rooftop.Mast((x, 146), 76)) + Each(Borders, x => Group(Gauges.Garland(Span, 17, 17, sag: 24), x, 70));

    /// <summary>A room without a character, whose furniture is covered with sheets.</summary>
    private static string Free() => Each<Box>([(126, 296, 196, 384), (452, 300, 514, 362), (462, 388, 514, 454), (138, 420, 186, 468)],
            gone => Paper.Flat(RoundBox(gone.Left, gone.Top, gone.Width, gone.Height, 3), "#EDE0C6", .9))
        + Window(242, 312, 156, 150) + """<path d="M320 214V262" stroke="#5B3F34" stroke-width="3.4"/>""" + Paper.Cut(Ellipse(320, 276, 12, 14), "#FFFBE6", 1.8, "#B9A78C") + Paper.Cut(RoundBox(313, 256, 14, 12, 3), "#8A7A6A", 1.4)
        + Light.FloorShade(92, 716, 64) + Group(House.Furniture.Box(112, 76), 92, 716) + Group(House.Furniture.Box(78, 54, "#DDB682"), 84, 640) + Group(TotemPictures.Of("nemuru", 62), 84, 588)
        + Sunlight() + Group(Lamp(), 204, 682) + Group(Chair(), 328, 712);

    private static string Window(double x, double y, double width, double height)
    {
        const string Frame = "#C08A58";
        var pane = RoundBox(x, y, width, height, 10);
        // The hill goes 9 past the pane at the left, right and bottom, so that clipping hides its
        // cut edges. For the window in Free its top line runs from 423 through 405 to 429.
        var hill = SmoothShape([(x - 9, y + height * .74, 1), (x + width * .4, y + height * .62), (x + width + 9, y + height * .78, 1), (x + width + 9, y + height + 9, 1), (x - 9, y + height + 9, 1)]);
        string view = Light.Radial(x + width * .7, y + height * .35, width, [(0, "#FFF3CF"), (.4, "#F6DDB0"), (1, "#8FBFC0")], x, y, width, height) + Hanging.Cloud(x + width * .32, y + height * .34, .8)
            + Paper.Cut(hill, "#B5CBBF", 1.8, shadow: (-2, 3, .3), crayon: .2) + Landscape.Tree(x + width * .78, y + height * .84, .8);
        // The frame's stroke of 18 straddles the edge of the pane, and the view painted over it
        // hides the inner half. The bars have to follow the view or they would vanish behind it;
        // in Free they cross at 320, 384. The sill comes last and overlaps the frame.
        return Light.DropShadow(pane, 3, 4, .4, 7) + Xml($"""<path d="{pane}" fill="{Edge}" stroke="{Frame}" stroke-width="18"/>""") + Paper.Bordered(pane, Edge, 4) + Clip(pane, view)
            + Xml($"""<path d="M{x + width / 2} {y}V{y + height}M{x} {y + height * .48}H{x + width}" stroke="{Frame}" stroke-width="6"/>""")
            + Paper.Cut(RoundBox(x - 18, y + height + 6, width + 36, 12, 4), "#D9AE78", 2, shadow: (3, 3, .35));
    }

    /// <summary>
    /// Four patches of light on the floor, one for each part of the divided window, with gaps where
    /// the bars cast their shadow. They widen towards the viewer. The points are fixed and don't
    /// follow Window, so moving the window means moving them too. Free paints them before the lamp
    /// and chair, which then stand on the light.
    /// </summary>
    private static string Sunlight() => Each<OutlinePoint[]>([[(196, 660), (268, 660), (276, 716), (190, 716)], [(280, 660), (352, 660), (364, 716), (288, 716)],
        [(188, 726), (277, 726), (286, 790), (178, 790)], [(289, 726), (366, 726), (380, 790), (298, 790)]], pane => Paper.Flat(Polygon(pane), "#FFE9B0", .4));

    private static string Chair()
    {
        // The second row of points is the wavy hem, between 2 and 10 above the floor.
        var sheet = SmoothShape([(-92, -9, 1), (-96, -66), (-88, -94), (-66, -98), (-60, -150), (-34, -176), (34, -176), (60, -150), (66, -98), (88, -94), (96, -66), (92, -9, 1),
            (70, -3), (46, -10), (22, -2), (0, -9), (-24, -2), (-48, -10), (-70, -3)]);
        OutlinePoint[][] folds = [[(-64, -94), (-60, -60), (-66, -9)], [(64, -94), (60, -60), (66, -9)], [(-58, -74), (0, -66), (58, -74)], [(-30, -70), (-26, -30), (-32, -6)],
            [(24, -70), (28, -34), (20, -8)], [(-34, -170), (-44, -130), (-50, -100)], [(-88, -86), (-84, -40), (-88, -9)], [(88, -86), (84, -40), (88, -9)]];
        // The legs reach from -16 to 3. Draped paints them before the sheet, so only the ends
        // below the hem show.
        return Draped(sheet, folds, 92, Each([-72, 72], x => Paper.Cut(RoundPolygon([(x - 8, -16), (x + 8, -16), (x + 5, 3), (x - 5, 3)], 2), "#9A6B48", 1.8, crayon: .3)));
    }

    private static string Lamp()
    {
        // The hem hangs between 8 and 15 above the floor, higher than the chair's, and leaves the
        // round foot visible. The widest place, at -168, is the rim of the lampshade under the
        // cloth.
        var sheet = SmoothShape([(-38, -14, 1), (-37, -90), (-46, -168, 1), (-24, -222), (0, -230), (24, -222), (46, -168, 1), (37, -90), (38, -14, 1), (24, -8), (8, -15), (-8, -8), (-24, -15)]);
        // The first fold sags along the rim of the shade, three fall from it to the hem, and the
        // last runs down from the top. They are fixed points, so a new outline of the sheet needs
        // new folds.
        OutlinePoint[][] folds = [[(-44, -168), (0, -161), (44, -168)], [(-26, -164), (-22, -80), (-24, -14)], [(22, -164), (18, -80), (22, -12)], [(2, -162), (-2, -80), (2, -12)], [(0, -224), (-8, -200), (-20, -172)]];
        return Draped(sheet, folds, 40, Paper.Cut(Ellipse(0, -3, 26, 7), Gold, 1.8, crayon: .3));
    }

    /// <summary>A piece of furniture under a sheet. Only its feet can be seen.</summary>
    private static string Draped(Outline sheet, OutlinePoint[][] folds, double shade, string feet) => Light.FloorShade(0, 4, shade) + feet
        + Paper.Cut(sheet, Linen, 2.4, "#B9A78C", 1.4, 2.6, Each(folds, fold => Pencil.Line(fold, "#A99A86", 2.2, .55, .3)), shadow: (4, 4, .38), crayon: .3);
}
