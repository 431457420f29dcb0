/*
 * Builds SVG strings for a street and for the shops, signs and walker that are placed on it. Most
 * shops stand near y = 0 and grow upwards, with a character inserted between the back and front
 * layers; what should be hidden is either clipped away or covered by a later layer. Chest and
 * ShutChest put the same Lid and Body together in different ways. Street takes its colours from a
 * season and draws from far to near, using the private Hills for the ground.
 */
using Rokkaku.Art.House;
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.Pages;

/// <summary>Draws the street of shops, which have the forms of things, such as an armchair and a diamond.</summary>
internal static class Market
{
    /// <summary>
    /// Street colours these by their place in the list, in turns of three, so inserting a point
    /// changes the colours of those after it. They are painted after the way and would cover it if
    /// they were set on it.
    /// </summary>
    private static readonly OutlinePoint[] Flowers = [(22, 926), (52, 950), (84, 932), (116, 956), (408, 926), (432, 952), (398, 896), (582, 926), (612, 946), (570, 560), (602, 540), (228, 508),
        (14, 790), (420, 548)];

    /// <summary>The sign with the name of a shop. The middle of its upper edge is at 0, 0.</summary>
    public static string Sign(string label, double size = 25)
    {
        // Leaves 22 free on each side of the text. Only the width follows the label; the height
        // stays 42, so a much larger size needs a taller box.
        double width = Text.Width(label, size) + 44;
        return Paper.Cut(RoundBox(-width / 2, 0, width, 42, 11), "#E3BE8A", 2.8, shadow: (5, 5, .45), crayon: .3, lineWidth: 1.5, inset: 3.6)
            + Text.Write(label, 0, 21 + size * .37, size, "#FFFDF4", outline: "#7A4A26", outlineWidth: 3.2);
    }

    /// <summary>The furniture shop: an armchair, in which Nemuru sleeps.</summary>
    public static string Armchair()
    {
        var (c, d) = ("#CF5246", "#9F3733");
        // The points go up the left side and down the right, mirrored about x = 0, as the arms
        // are.
        var back = SmoothShape([(-104, -40, 1), (-116, -150), (-96, -214), (-40, -236), (0, -244), (40, -236), (96, -214), (116, -150),
            (104, -40, 1)]);
        var tuft = Each([-92, -46, 0, 46, 92], x => Each([-1, 1], m => Pencil.Line([(x, -232), (x + m * 30, -180), (x + m * 62, -126)], d, 1.8, .5, .1)));
        var picture = Light.FloorShade(0, 2, 150) + Each([-124, 100], x => Paper.Cut(RoundBox(x, -22, 24, 26, 5), "#8A5A3A", 2.2, crayon: .3));
        picture += Paper.Cut(back, c, 3, shadow: (5, 6, .4), crayon: .22, lineWidth: 1.6, inset: 4, inside: tuft);
        // The middle row of pins is shifted by 23, half the distance of 46 between pins, so that
        // the rows alternate.
        picture += Each([-46, 0, 46], x => CommonParts.Pin(x, -200, 5) + CommonParts.Pin(x, -128, 5))
            + Each([-69, -23, 23, 69], x => CommonParts.Pin(x, -164, 5));
        picture += Paper.Cut(RoundBox(-108, -62, 216, 52, 12), Darker(c, .12), 2.8, shadow: (4, 4, .35), crayon: .25)
            + Paper.Cut(RoundBox(-102, -98, 204, 44, 20), Lighter(c, .22), 2.8, shadow: (4, 4, .4), crayon: .2, lineWidth: 1.5, inset: 4);
        // Comes after the cushion and before the arms, so that the sleeper sits on the one and
        // between the others.
        picture += Group(People.Actor("nemuru", "", "lose", false), 6, -78, .84);
        // The arms reach from 94 to 150 on either side, which hides the ends of the cushion at 102
        // and the edges of the back at 116.
        return picture + Each([-1, 1], side => Paper.Cut(RoundBox(side * 122 - 28, -136, 56, 126, 26), c, 2.8, shadow: (5, 5, .42), crayon: .25, lineWidth: 1.6, inset: 4)
            + Paper.Cut(Ellipse(side * 122, -108, 24), Lighter(c, .14), 2.2, shadow: (2, 2, .3), crayon: .2) + CommonParts.Pin(side * 122, -108, 5));
    }

    /// <summary>The exchange shop: a magician's hat, which turns tickets into other things.</summary>
    public static string TopHat()
    {
        var (c, d) = ("#7C58A4", "#5D4182");
        var crown = SmoothShape([(-92, -166, 1), (-78, -90), (-84, -6, 1), (0, 8), (84, -6, 1), (78, -90), (92, -166, 1)]);
        // Circles flattened about their own centres. The hole keeps its half width of 92, the same
        // as the upper corners of the crown, so the crown seems to open into it.
        var (brim, hole) = (Ellipse(0, -168, 126).Resize((1, .2), 0, -168), Ellipse(0, -170, 92).Resize((1, .18), 0, -170));
        // Repeats just the near side of the brim as a thin crescent, because the full brim has to
        // lie behind the magician.
        var front = SmoothShape([(-126, -168, 1), (-80, -146), (0, -142), (80, -146), (126, -168, 1), (70, -154), (0, -152), (-70, -154)]);
        var picture = Light.FloorShade(0, 4, 104) + Paper.Cut(brim, c, 3, shadow: (5, 5, .4), crayon: .2, lineWidth: 1.5, inset: 4)
            + Paper.Cut(hole, "#3A2850", 2, lit: 0);
        // The lower edge of this clip follows the near rim of the hole, down to -154 in the
        // middle, so the magician is cut off where he enters the hat. Above, there is room up to
        // -420.
        picture += Clip(RoundPolygon([(-140, -420), (140, -420), (140, -168), (86, -166), (0, -154), (-86, -166), (-140, -168)], 3),
            Group(People.Actor("doron", "joy"), -4, -42, .94));
        picture += Paper.Cut(crown, c, 3, shadow: (6, 6, .42), crayon: .25, lineWidth: 1.6, inset: 4, inside: Paper.Flat(RoundBox(-110, -142, 220, 44, 0), "#E9B44C")
            + Each([-141, -99], y => Xml($"""<path d="M-110 {y}H110" stroke="#AD7420" stroke-width="2" opacity=".7"/>"""))
            + Patterns.Of("star", (-90, -90, 90, 10), "#F7D774", 26, .28));
        // Goes on last to cover the upper edge of the crown and the line where the magician is cut
        // off.
        return picture + Paper.Cut(front, Lighter(c, .1), 2.6, shadow: (4, 4, .35), crayon: .2, lineWidth: 1.4);
    }

    /// <summary>The diamond shop: a large diamond in the water, and a diver.</summary>
    public static string GemHouse()
    {
        (Tone, OutlinePoint[])[] sides = [(0, [(-70, -186), (70, -186), (46, -122), (-46, -122)]), (1, [(-70, -186), (-46, -122), (-126, -122)]), (2, [(70, -186), (126, -122), (46, -122)]),
            (2, [(-126, -122), (-46, -122), (0, 14)]), (1, [(-46, -122), (46, -122), (0, 14)]), (4, [(46, -122), (126, -122), (0, 14)])];
        // Neighbouring facets repeat the same corners, such as (-46, -122) in four of them; move a
        // corner in each or a gap opens. The shapes are kept for the shadow.
        var (gem, shapes) = Folding.Fold(sides, "#5FA6CF", edge: 2.8);
        var shine = CommonParts.Sparkle(-58, -160, 15, "#FFFFFF") + CommonParts.Sparkle(84, -148, 9, "#FFFFFF") + Pencil.Line([(-30, -178), (-20, -138)], "#FFFFFF", 4, .6);
        var water = Ellipse(6, 6, 172).Resize((1, .22), 6, 6);
        var wave = Each(((double X, double Y)[])[(-130, 4), (-60, 26), (60, 20), (124, 2), (-10, 36), (36, -10)],
            at => Pencil.Line([(at.X, at.Y), (at.X + 16, at.Y - 4), (at.X + 32, at.Y)], "#EAF6F8", 2.2, .8));
        // The clip ends at y = 4 while the gem's tip is at 14, so the lowest 10 seem to be under
        // water. The dark patch then softens the cut.
        var picture = Paper.Cut(water, "#7FB6CE", 3, inside: wave, line: "#4F86A8", lineWidth: 1.6)
            + Clip(RoundBox(-170, -230, 340, 234, 0), Light.DropShadow([.. shapes], 5, 5, .35) + gem + shine)
                + Light.Patch(0, 6, 40, 7, "#4F86A8", 3, .5);
        // The diver is cut at y = 18 in the same way, with a light patch at the waterline.
        picture += Clip(RoundBox(-240, -300, 480, 318, 0), Group(People.Actor("buku", "joy", prop: false), -100, 86, .76)) + Light.Patch(-92, 20, 30, 5, "#FFFFFF", 2, .7);
        return picture + Group(Icon.Of("diamond", 40), -34, -24, turn: 10);
    }

    /// <summary>The shop for the furniture of halls: a golden picture frame.</summary>
    public static string GoldenFrame()
    {
        // Both are integers, so -w / 2 drops a half if w is odd. The clip, ornaments and curtains
        // below are written as plain numbers for 190 x 226 and don't follow a change here.
        var (w, h) = (190, 226);
        // The opening lies 22 inside the frame: x from -73 to 73 and y from -204 to -22.
        var (a, b) = (RoundBox(-w / 2, -h, w, h, 12), RoundBox(-w / 2 + 22, -h + 22, w - 44, h - 44, 6));
        var picture = Light.FloorShade(0, 4, 96) + Each([-70, 54], x => Paper.Cut(RoundBox(x, -10, 16, 16, 4), "#8A5A3A", 2))
            + Paper.Cut(a, Gold, 3, shadow: (5, 6, .42), crayon: .22, lineWidth: 1.6, inset: 4);
        // Eight ornaments, at the corners and the middles of the sides. Each is centred on the
        // moulding: 84 lies halfway between 73 and 95.
        picture += Each(((double X, double Y)[])[(-84, -215), (0, -215), (84, -215), (-84, -11), (0, -11), (84, -11), (-84, -113), (84, -113)],
            at => Paper.Cut(Star(at.X, at.Y, 10, .62, 2, 8), PaleGold, 1.6, DarkGold, 1));
        var inside = Light.Radial(0, -120, 130, [(0, "#FCE3E6"), (.6, "#F0A9BB"), (1, "#BC5F7B")], -95, -226, 190, 226) + Light.Rays(0, -120, 180, 16, "#FFF6F2", .3);
        picture += Xml($"""<path d="{b}" fill="{Edge}" stroke="{Edge}" stroke-width="4"/>""") + Clip(b, inside);
        // On the left and below, this stops at the opening, but it goes on to 130 on the right and
        // -330 above, so the character can lean out over the frame there.
        var room = RoundPolygon([(-73, -330), (130, -330), (130, -22), (-73, -22)], 4);
        picture += Clip(room, Group(People.Actor("momo", "joy"), -12, 48, .84)) + Pencil.Inside(b, "#8E5218", 1.6, 0, .7);
        return picture + Each([-1, 1], side => Paper.Cut(SmoothShape([(side * 73, -204, 1), (side * 26, -204, 1), (side * 44, -160), (side * 66, -124), (side * 73, -118, 1)]), "#B5445E", 1.8,
            shadow: (3, 3, .35), crayon: .3));
    }

    /// <summary>The treasure chest while the player has something to open: it stands open, with light and a squirrel inside.</summary>
    public static string Chest()
    {
        var squirrel = TotemPictures.Grown("daidai", 1.24, 2.6);
        // Body comes last and starts at -104, while the squirrel is clipped at -88, so the cut is
        // hidden behind the chest's front. The lid is behind everything but the shade and the
        // glow.
        return Light.FloorShade(0, 3, 130) + Light.Patch(0, -118, 104, 40, "#FFD76A", 20) + Light.Patch(0, -120, 170, 90, "#FFE9A0", 44, .75) + Group(Lid(), 8, -140, turn: -9)
            + Paper.Cut(RoundBox(-106, -136, 212, 50, 8), "#4A2C22", 2, lit: 0) + Light.Patch(0, -106, 92, 16, "#FFE48A", 9, 1)
            + Clip(RoundBox(-120, -260, 240, 172, 0), Group(Light.DropShadow(squirrel.Shapes, 4, 4, .35) + squirrel.Picture, -66, -186)) + Body();
    }

    /// <summary>The treasure chest while it is empty: it is shut, and the squirrel waits on its lid.</summary>
    public static string ShutChest() => Light.FloorShade(0, 3, 130) + Group(Lid(), 0, -96) + Body() + Group(TotemPictures.Of("daidai", 84), 30, -160);

    /// <summary>
    /// Its lower edge is at y = 0, so the caller decides how high it sits: -140 and tilted when
    /// open, -96 when shut, where Body covers its lowest 8.
    /// </summary>
    private static string Lid() => Paper.Cut(SmoothShape([(-118, 0, 1), (-114, -44), (-70, -70), (70, -70), (114, -44), (118, 0, 1)]), "#B37A4C", 3, shadow: (5, 5, .4), crayon: .28, lineWidth: 1.6, inset: 4,
        inside: Planks(-20, -44) + Bands());

    /// <summary>
    /// The lock plate rises 8 above the body, so it overlaps the lid when the chest is shut.
    /// </summary>
    private static string Body() => Paper.Cut(RoundBox(-112, -104, 224, 104, 10), "#A56B40", 3, shadow: (6, 6, .42), crayon: .28, lineWidth: 1.6, inset: 4, inside: Planks(-70, -36) + Bands())
        + Paper.Cut(RoundPolygon([(-20, -112), (20, -112), (20, -78), (0, -62), (-20, -78)], 5), PaleGold, 2.4, line: DarkGold, shadow: (3, 3, .35))
        + Paper.Flat(Ellipse(0, -94, 6), Ink) + Paper.Flat(RoundBox(-2.6, -94, 5.2, 18, 2), Ink);

    /// <summary>
    /// Shared by Lid and Body, and taller than both, from -190 to 10. It is passed as the inside of
    /// a cut, whose outline should bound it. The bands mirror each other: -88 to -64 and 64 to 88.
    /// </summary>
    private static string Bands() =>
        Each([-88, 64], x => Xml($"""<rect x="{x}" y="-190" width="24" height="200" fill="{Gold}"/><path d="M{x} -190V10M{x + 24} -190V10" stroke="{DarkGold}" stroke-width="1.6"/>"""));

    private static string Planks(params double[] ys) => Each(ys, y => Pencil.Line([(-120, y), (0, y + 2), (120, y)], "#6E4526", 2, .6, .02));

    /// <summary>Moegi, who walks past the shops with a bundle.</summary>
    public static string Passer() => Light.FloorShade(-2, 0, 26) + Group(Icon.Belongings["bundle"](), -30, -90, 2.1, -8) + Group(People.Actor("moegi", "", "walk", false), scale: .6);

    /// <summary>The street itself: sky, hills and the way past all shops, wider than the screen, in screen coordinates.</summary>
    public static string Street(Seasons.Season season)
    {
        // A fixed seed, made anew in each call, keeps the grass in the same places in every
        // season. Another draw from it before or within the loop would move the tufts.
        var chance = new SeededRandom(3);
        // Runs from the near end, below the picture, to the far end at the hills. The order
        // matters, because Way gives its two ends different widths.
        OutlinePoint[] way = [(330, 1180), (470, 1010), (526, 900), (440, 806), (300, 742), (284, 660), (326, 580), (330, 500), (344, 440), (332, 392), (338, 350)];
        string Way(string colour, double width, double opacity = 1) => Pencil.Line(way, colour, width, opacity, 1, ends: (1, .24));
        string Cloud(double x, double y, double size) => Hanging.Cloud(x, y, size, season.Cloud);
        string Tree(double x, double y, double size, int near = 0) => Landscape.Tree(x, y, size, season.Trees[near]);
        string shade = Darker(season.Lawn[3]), grass = Repeat(60, _ =>
        {
            double x = chance.Between(20, 620), y = chance.Between(480, 970);
            return Pencil.Line([(x, y), (x + 2, y - 7)], shade, 1.7, .5) + Pencil.Line([(x + 4, y), (x + 8, y - 6)], shade, 1.7, .5);
        });
        // Lawn needs at least four colours, Trees two and Flowers three. The way is three lines on
        // one path: a faint one of 64, a pale one of 57 and the sandy one of 50, which leaves a
        // rim of 3.5 on each side. Hills must precede the trees that stand on them.
        return Landscape.Sky(season.Sky, 334, 330, 560, 150, 112) + Cloud(46, 232, .9) + Cloud(596, 268, .8) + Hills(330, 14, 5, season.Lawn[0]) + Tree(14, 352, 1.1) + Tree(300, 346, .8) + Tree(370, 350, 1) + Tree(630, 356, 1.2)
            + Hills(452, 6, 9, season.Lawn[1]) + Hills(590, 8, 12, season.Lawn[2]) + Hills(800, 8, 14, season.Lawn[3]) + season.InMeadow + Tree(622, 868, 1.5, 1) + Tree(592, 884, 1.1) + Tree(36, 880, 1.4)
            + grass + Way(shade, 64, .3) + Way(Edge, 57) + Way("#E9CFA0", 50)
            + Each(Flowers, (at, i) => Paper.Cut(Star(at.X, at.Y, 6, .6, 2), season.Flowers[i % 3], 1.2, lineWidth: .7)) + Group(TotemPictures.Of("buku", 58, true), 508, 912);
    }

    /// <summary>
    /// Moved left by 120, so that a strip 880 wide covers x from -120 to 760.
    /// </summary>
    private static string Hills(double y, double rise, int seed, string colour) => Group(Landscape.Hills(y, rise, seed, colour, 1170, 11, 880), -120);
}
