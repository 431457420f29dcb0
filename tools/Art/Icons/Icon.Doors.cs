/*
 * Draws the icons for the pages of the house and a lantern that can also be lit, as strings of
 * SVG. A method usually works out its outlines first and then joins the pieces from back to front,
 * so moving a term changes what hides what. Parts that repeat come from small local functions or
 * from `Each` with a sign of -1 or 1 that mirrors them. Views such as the photo and the story card
 * are painted larger than their frame, clipped to it, and then given an inner edge.
 */
using static Rokkaku.Art.Craft.CommonParts;
using static Rokkaku.Art.Craft.Paper;
using static Rokkaku.Art.Craft.Pencil;

namespace Rokkaku.Art.Icons;

/// <summary>Icons for the pages of the house.</summary>
public static partial class Icon
{
    private static string Present()
    {
        // `m` mirrors the loop. The loops end at y -11 and -12, where the lid and the knot,
        // painted later, cover them.
        string bow = Each([-1, 1], m => SmallPiece(SmoothShape([(0, -11, 1), (m * 6, -21), (m * 14, -20), (m * 13, -12)]), Gold, null, 1.4,
            inside: Firm([(m * 3, -12), (m * 9, -16)], DarkGold, 1.4)));
        // Box and lid each have their own ribbon at the same x, -4 to 4, so it runs on without a
        // step. The one on the lid is lighter, as the lid itself is.
        return SmallPiece(RoundBox(-16, -4, 32, 23, 3), Red, Low, inside: Bar(-4, -6, 8, 28, Gold)) + bow
            + SmallPiece(RoundBox(-19, -11, 38, 10, 3), Lighter(Red, .16), (1.2, .9, .35), inside: Bar(-4, -12, 8, 14, Lighter(Gold, .2)))
            + SmallPiece(Ellipse(0, -12, 3.6, 3), Gold, null, 1.2);
    }

    /// <summary>
    /// The defaults give the plain chest. A method with optional parameters does not convert to
    /// `Func&lt;string&gt;` by its name alone, so a table of icons has to wrap it in a lambda.
    /// </summary>
    private static string Treasure(string wood = Brown, string top = "#B37A4C", string metal = Gold)
    {
        var lid = SmoothShape([(-20, -2, 1), (-19, -12), (-10, -17), (10, -17), (19, -12), (20, -2, 1)]);
        // The bands lie at -16 to -11 and 11 to 16, the same distance from the middle. They are
        // tall enough for box and lid, so one string serves both and the metal lines up.
        string bands = Each([-16, 11], x => Bar(x, -20, 5, 40, metal));
        return SmallPiece(RoundBox(-19, -3, 38, 20, 3), wood, Low, inside: Firm([(-20, 9), (20, 9)], Darker(wood, .35), 1.1) + bands)
            + SmallPiece(lid, top, (1.2, .9, .4), inside: Firm([(-20, -9), (20, -9)], Darker(top, .35), 1.1) + bands)
            + SmallPiece(RoundPolygon([(-5, -6), (5, -6), (5, 3), (0, 7), (-5, 3)], 1.6), PaleGold, (1, .8, .4), 1.2, DarkGold)
            + Dot(0, -1, 1.7, Ink) + $"""<path d="M0 -1V3" stroke="{Ink}" stroke-width="1.8" stroke-linecap="round"/>""";
    }

    /// <summary>A test paper with the flower that teachers draw for very good work.</summary>
    private static string TestPaper()
    {
        // Turns a radius and an angle into a point around 0, 0. Zero degrees points right, and
        // with y downwards the angle grows clockwise.
        static OutlinePoint Ring(double radius, double degrees)
        {
            var (sin, cos) = Math.SinCos(double.DegreesToRadians(degrees));
            return new(radius * cos, radius * sin);
        }

        var sheet = RoundPolygon([(-15.5, -20), (15.5, -20), (15.5, 20), (-15.5, 20)], 2);
        // Each petal takes 60 degrees: a sharp notch at radius 8.8, then two points at 14. Petal 1
        // has them at 60, 76 and 104, and the next notch at 120 closes it evenly.
        var flower = SmoothShape(Enumerable.Range(0, 6).SelectMany(i => new[] { Ring(8.8, i * 60) with { Corner = true }, Ring(14, i * 60 + 16), Ring(14, i * 60 + 44) }));
        string rules = Each([-15.4, 15.4], y => Firm([(-13, y), (13, y)], "#A9C3D8", 1));
        // The spiral makes a little over two turns, to 765 degrees, and its radius grows from .6
        // to about 7.9, which stays inside the notches at 8.8. The divisor is written 105.0
        // because whole-number division would make the radius grow in jumps.
        string spiral = Firm(Enumerable.Range(0, 18).Select(i => Ring(.6 + i * 45 / 105.0, i * 45)), Danger, 2);
        return Group(SmallPiece(sheet, "#FFFBF0", Low, inside: rules, line: "#C9A57A")
            + Xml($"""<path d="{flower}" fill="#F9C9BE" stroke="{Danger}" stroke-width="2.2" stroke-linejoin="round"/>""") + spiral, turn: -9);
    }

    /// <summary>
    /// The blocks have tops at 3, 8 and -4, but each y and height add up to 19, so they share one
    /// floor. The middle block comes last and overlaps both neighbours.
    /// </summary>
    private static string Podium() =>
        SmallPiece(RoundBox(-21, 3, 15, 16, 1.6), "#B9C0CB", Low) + SmallPiece(RoundBox(6, 8, 15, 11, 1.6), "#CF9460", Low)
        + SmallPiece(RoundBox(-8.6, -4, 17.2, 23, 1.6), Gold, Low) + Group(Digits("1", 17, outline: DarkGold), 0, 8)
        + SmallPiece(Star(0, -11.6, 11, .52), Red, (1.2, .9, .35), 1.5);

    private static string Balloon()
    {
        var balloon = SmoothShape([(0, -22), (14, -17), (17, -5), (9, 7), (4, 11, 1), (-4, 11, 1), (-9, 7), (-17, -5), (-14, -17)]);
        // The two x values are the edges of the stripe at its widest. They shrink to .5 at the top
        // and .3 at the bottom, so the stripe bends with the balloon: -13.4 becomes -6.7 and about
        // -4.
        static string Stripe(double x, double x2) =>
            Flat(SmoothShape([(x * .5, -24, 1), (x, -6), (x * .3, 12, 1), (x2 * .3, 12, 1), (x2, -6), (x2 * .5, -24, 1)]), Cream);
        // The ropes run from y 10 to 16 and come first, so balloon and basket hide both ends.
        return Firm([(-4, 10), (-3.4, 16)], Brown, 1.4) + Firm([(4, 10), (3.4, 16)], Brown, 1.4)
            + SmallPiece(balloon, Red, Low, inside: Stripe(-13.4, -6.6) + Stripe(6.6, 13.4)) + SmallPiece(RoundBox(-5.4, 14.6, 10.8, 7.4, 2), "#C99A62", Low, 1.3);
    }

    private static string Cracker()
    {
        (double X, double Y, string Colour, double Turn)[] scraps = [(2, -15, Yellow, 20), (14, 11, Blue, 50), (19, -2, Red, 10), (-9, -17, Green, 60)];
        string stripes = Firm([(-18, 4), (-4, 18)], Cream, 2.8) + Firm([(-12, -2), (3, 13)], Cream, 2.8);
        // Scraps and streamers lie behind the cone. The dark mouth is painted after it and hides
        // where the streamers start. Its centre (-2, 3) is the middle of the cone's open edge,
        // from (-9, -4) to (5, 10), and the turn of -45 lays it along that edge.
        return Each(scraps, s => Group(SmallPiece(RoundBox(-3, -2.4, 6, 4.8, 1), s.Colour, null, 1.2, lineWidth: .6), s.X, s.Y, turn: s.Turn))
            + EdgedStrip([(-1, 0), (3, -7), (0, -10), (6, -17), (11, -20)], Pink, 2.6)
                + EdgedStrip([(3, 5), (9, 1), (8, -4), (15, -9), (20, -13)], Teal, 2.6)
            + SmallPiece(Star(11, -10, 4.6), Gold, null, 1.2, lineWidth: .6)
            + SmallPiece(RoundPolygon([(-20, 19), (-9, -4), (5, 10)], 1.6), Orange, Low, inside: stripes) + SmallPiece(Ellipse(-2, 3, 4, 10.4, -45), "#8E4A26", null, 1.2, lit: 0);
    }

    /// <summary>A paper lantern, 46 x 50 around 0, 0. `lit` is the strength of its light.</summary>
    public static string Lantern(string colour = "#E8604C", double lit = 1, string word = "")
    {
        var shape = SmoothShape([(-13, -20), (0, -22), (13, -20), (21, 0), (13, 20), (0, 22), (-13, 20), (-21, 0)]);
        string ribs = Each([-14, -7, 0, 7, 14], y => Line([(-24, y), (0, y + 3), (24, y)], Darker(colour, .25), 1.2, .55, .02));
        // With `lit` at 0 both glows are left out and the paper keeps its own colour. Above 0 the
        // glows appear in full, and `lit` sets only how far the paper goes towards yellow: .5
        // mixes in .15. The outer glow lies behind the paper and the inner one on it, under the
        // ribs.
        return (lit > 0 ? Light.Patch(0, 0, 24, 24, "#FFD873", 9, .8) : "") + Light.DropShadow(shape, 3, 3, .3)
            + Cut(shape, Mix(colour, "#FFD070", .3 * lit), lineWidth: 1) + (lit > 0 ? Light.Patch(0, 2, 9, 12, "#FFF6CC", 5, .95) : "") + Clip(shape, ribs)
            + Each([-24, 18], y => Cut(RoundBox(-9, y, 18, 6, 2.4), "#5B3F34", 1.2, lineWidth: .7))
            + (word == "" ? "" : Text.Write(word, 0, 8, 21, "#7A2E22"));
    }

    /// <summary>
    /// At .82 and moved down by 1, the lantern's cap starts near y -18.7, so the cord, which ends
    /// at -18, just reaches it.
    /// </summary>
    private static string HangingLantern() => Firm([(0, -23), (0, -18)], Brown, 2.4) + Group(Lantern(lit: 0), 0, 1, .82);

    private static string Photo()
    {
        // The frame leaves 4 of paper at the top and sides but 13 below, which is where the heart
        // goes.
        var frame = RoundBox(-12.4, -16, 24.8, 23, 1.4);
        string view = Bar(-14, -18, 30, 30, "#BFDDE6") + Flat(Ellipse(-5, 12, 18, 10), "#8DB87A") + Flat(Ellipse(12, 13, 14, 10), Green)
            + Flat(Star(6, -9, 5.6, .7, 1, 9), "#F7CF5A");
        return Group(SmallPiece(RoundBox(-16.4, -20, 32.8, 40, 2.4), "#FFFBF0", Low, line: "#C9A57A", crayon: 0) + Clip(frame, view)
            + Inside(frame, "#7A6A5A", 1, .3, .7, 3) + Group(Signs.Of("heart", Red, 7), 0, 13), turn: 8);
    }

    /// <summary>
    /// The chimney comes before the roof, so the slope hides its foot.
    /// </summary>
    private static string House() => SmallPiece(RoundBox(7, -17, 6, 12, 1), Brown, Low, 1.2) + SmallPiece(RoundBox(-14, -5, 28, 23, 2), "#F6E6C6", Low, line: "#B98A5A")
        + SmallPiece(RoundPolygon([(-21, -1), (0, -20), (21, -1)], 3), Red, (1.4, 1, .35))
            + SmallPiece(RoundBox(-4.6, 5, 9.2, 14, 4), Brown, null, 1.1)
        + SmallPiece(RoundBox(7, 3, 5, 6, 1), "#FFE08A", null, .9, lineWidth: .6);

    private static string Friends()
    {
        // Hair goes over the head and the face over both, so the fringe never covers the eyes. The
        // parts are drawn around 0, 0 and placed together at the end.
        static string One(double x, double y, string clothes, string hair, string skin, double size) => Group(
            SmallPiece(SmoothShape([(-11, 14, 1), (-10, 3), (0, -1), (10, 3), (11, 14, 1)]), clothes, Low)
            + SmallPiece(Ellipse(0, -7, 8.4), skin, (1, .8, .3), 1.3, crayon: 0)
            + SmallPiece(SmoothShape([(-8.4, -6, 1), (-9, -14), (0, -19), (9, -14), (8.4, -6, 1), (3, -11), (-4, -10)]), hair, null, 1) + Face(.6, -6, .66), x, y, size);
        // The friend at the back is painted first, a little smaller and higher, and the one in
        // front overlaps.
        return One(8.6, 1, Blue, "#5B4A44", "#E4B28C", .95) + One(-7.4, 6, Red, "#B5693A", "#F8D2AE", 1);
    }

    /// <summary>
    /// Bars of 9 at steps of 13.5 leave gaps of 4.5 and fill -18 to 18 exactly.
    /// </summary>
    private static string Menu() => SmallPiece(RoundBox(-18, -18, 36, 9, 4), Red, Low) + SmallPiece(RoundBox(-18, -4.5, 36, 9, 4), Gold, Low)
        + SmallPiece(RoundBox(-18, 9, 36, 9, 4), Teal, Low);

    private static string Wheel()
    {
        (double Turn, double Radius)[] tooth = [(-12.5, 15.4), (-9, 21), (9, 21), (12.5, 15.4)];
        // Eight teeth of four points each go round in steps of 45 degrees. Tooth 1 has its points
        // at 32.5, 36, 54 and 57.5, and the next begins at 77.5, which leaves a valley of 20
        // degrees. The angles must keep rising, or the outline would cross itself.
        var rim = Enumerable.Range(0, 8).SelectMany(i => tooth.Select(t =>
        {
            var (sin, cos) = Math.SinCos(double.DegreesToRadians(i * 45 + t.Turn));
            return new OutlinePoint(t.Radius * cos, t.Radius * sin);
        }));
        return SmallPiece(RoundPolygon(rim, 1.4), "#8C98A8", Low) + Dot(0, 0, 9.4, Edge) + SmallPiece(Ellipse(0, 0, 7.6), "#5B6675", null, 0, lit: 0) + Pin(0, 0, 3.2);
    }

    private static string QuestionBalloon()
    {
        var balloon = SmoothShape([(-20, -3), (-12, -17), (6, -19), (20, -8), (19, 6), (7, 14), (-2, 14.4, 1), (-11, 21, 1), (-10, 13, 1), (-18, 7)]);
        // The mark sits 2.6 above the centre because the tail takes up the lower part of the
        // balloon.
        return SmallPiece(balloon, Blue, Low) + Group(Digits("?", 27, outline: "#2F567F"), 0, -2.6);
    }

    private static string Megaphone()
    {
        var horn = SmoothShape([(-9, -7, 1), (2, -9), (14, -18, 1), (14, 17, 1), (2, 8), (-9, 6, 1)]);
        // The open end of the horn runs from y -18 to 17, so the ellipse over it is centred at -.5
        // with a half height of 17.6. The gold piece hides the narrow end at -9.
        return Group(EdgedStrip([(-7, 5), (-5, 16), (2, 16), (3, 8)], Brown, 3.6) + SmallPiece(horn, Red, Low, inside: Bar(2, -20, 5, 40, Cream))
            + SmallPiece(Ellipse(14, -.5, 4.8, 17.6), "#F4A594", null, 1.4) + SmallPiece(Ellipse(14, -.5, 2, 7), "#9F3733", null, 0, lineWidth: 0)
            + SmallPiece(RoundBox(-20, -8, 12, 15, 4), Gold, Low), turn: -12);
    }

    private static string Stall()
    {
        static string Awning(int i)
        {
            // For `i` from 0 to 4 the strips start at -20 to 12, and the last one ends at 20.
            // Neighbours meet at the lower edge, where each is 8 wide.
            double x = -20 + i * 8;
            return SmallPiece(SmoothShape([(x + 2, -17, 1), (x + 7, -17, 1), (x + 8, -3, 1), (x + 4, 1.6), (x, -3, 1)]), i % 2 == 0 ? Red : Cream, (1, .8, .3), 1.1, lineWidth: .7);
        }
        return SmallPiece(RoundBox(-16.4, -4, 32.8, 23, 2), "#F0DDB8", Low, line: "#B98A5A")
            + SmallPiece(RoundBox(-12, 3, 10, 16, 1.6), Brown, null, 1.1)
            + SmallPiece(RoundBox(2, 3, 11, 8.4, 1.6), "#FFE08A", null, 1.1, "#B98A5A") + Repeat(5, Awning);
    }

    /// <summary>A hexagonal lottery drum, from which a ball has fallen.</summary>
    private static string LotteryDrum()
    {
        // The spokes use the same .41 as the drum's hexagon below, so they end at its corners.
        // Change both together.
        string spokes = Each(HexagonCorners, p => Xml($"""<path d="M0 0L{p.X * .41} {p.Y * .41}" stroke="#7E2F30" stroke-width="1.1" opacity=".6"/>"""));
        // The stand is behind the drum, and hub and crank are in front. Only the drum is turned by
        // 9.
        return EdgedStrip([(-11, 19), (0, 2), (11, 19)], "#8A6446", 3.4, false)
            + Group(SmallPiece(Hexagon(.41, 6), Red, Low, inside: spokes), 0, -3, turn: 9)
            + SmallPiece(Ellipse(0, -3, 6), Gold, Thin, 1.3) + EdgedStrip([(0, -3), (10, -10)], "#8A6446", 2.8)
            + SmallPiece(Ellipse(11, -11, 3.3), Cream, null, 1.1, "#A9805A") + SmallPiece(Ellipse(16.5, 16, 4.6), Yellow, Low, 1.3);
    }

    private static string StoryCards()
    {
        var frame = RoundBox(-10.4, -16.4, 20.8, 31, 1.6);
        // The moon is a yellow disc partly covered by one in the colour of the sky, so that second
        // disc must change whenever the sky does.
        string night = Bar(-14, -20, 30, 40, "#4F7E9A") + Flat(Ellipse(4.6, -8, 5), "#FFE48A") + Flat(Ellipse(7, -9.4, 4.2), "#4F7E9A")
            + Flat(Ellipse(-6, 16, 16, 9), "#5D8A62") + Flat(Ellipse(9, 18, 12, 9), "#7BA182") + Flat(RoundBox(-6, -2, 8, 13, 1), "#F3E2C4")
            + Flat(RoundPolygon([(-8.4, -1), (-2, -11), (4.4, -1)], 1), Red) + Flat(RoundBox(-3.4, 3, 3, 4.4, 1.4), "#FFC94A");
        return Group(SmallPiece(RoundBox(-13, -19, 26, 37, 3), "#C79058", Low), 3, 0, turn: 12)
            + Group(SmallPiece(RoundBox(-13.4, -19.4, 26.8, 38, 3), "#FFF6E2", Low, line: "#C9A57A", crayon: 0) + Clip(frame, night)
            + Inside(frame, Ink, 1, .3, .5, 3), -3, 0, turn: -6);
    }

    private static string TwoPieces()
    {
        static string Piece(string name, double size, double x, double y, double turn)
        {
            var panel = Panels[name];
            // The sign grows with the piece: at .33 it is 17, and at .28 about 14.4.
            return Group(SmallPiece(Hexagon(size), panel.Base, Low, 1.7) + Inside(Hexagon(size), Lighter(panel.Base, .5), 1.3, 3.6, .8, 3)
                + Signs.Of(panel.Sign, Cream, 17 * size / .33), x, y, turn: turn);
        }
        return Piece("blue", .28, 10, -8, 12) + Piece("red", .33, -6, 5, -6);
    }
}
