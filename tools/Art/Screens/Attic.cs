/*
 * Paints the attic as one SVG picture, from back to front. Room lays down wall, roof, floor,
 * theatre and crumpled test, and the layer of night goes over them all. Moonlight, window, the
 * light in the slit and the chair follow, so that layer doesn't tint them. Theatre and Chair fix
 * the places that several of these methods share. Eye is not part of Draw; it is a picture to be
 * laid over the faces in the slit.
 */
using Rokkaku.Art.Faces;
using Rokkaku.Art.Scenery;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>
/// Draws the attic of the game's opening: a closed toy theatre with light behind its doors, an empty chair, and the moon in the window.
/// </summary>
internal static class Attic
{
    private const string Wall = "#ABACCB", Slope = "#8E8FB4", Beam = "#BDB8CF", Frame = "#8287AE";

    /// <summary>Where the feet of the theatre and of the chair are.</summary>
    private static readonly OutlinePoint Theatre = (442, 938), Chair = (172, 1030);

    /// <summary>
    /// Slit has to use the same place and the same scale of .95 as Closed in Room, or the light
    /// would miss the opening between the doors.
    /// </summary>
    public static string Draw() => Room() + OpeningParts.Night(300, 720, 740, (0, "#8C9ECC"), (.4, "#5A6CA4"), (.75, "#36427A"), (1, "#23284E"))
        + Moonlight() + Group(Window(), 320, 250) + Group(Slit(), Theatre.X, Theatre.Y, .95)
        + Light.FloorShade(Chair.X, Chair.Y, 56, .5) + Group(Seat(), Chair.X, Chair.Y, .96);

    /// <summary>One of the eyes that look out through the slit between the theatre's doors.</summary>
    public static string Eye() => CommonParts.Oval(0, 0, 9.4, 8.4, "#FFFDF6") + Eyes.Bead(-2.6, 1.2, 6, 7.2);

    private static string Room()
    {
        string boards = Repeat(13, i => Xml($"""<path d="M{8 + i * 52} 0V880" stroke="#8084AA" stroke-width="2.4" opacity=".7"/>"""));
        return Xml($"""<rect width="{ScreenWidth}" height="{ScreenHeight}" fill="{Wall}"/>""") + boards + Each([-1, 1], Roof) + Landscape.Boards(868, 1160, "#ADAAC9")
            + Group(Closed(), Theatre.X, Theatre.Y, .95) + Group(ThrownAway(), 600, 1010);
    }

    private static string Roof(int side)
    {
        // Mirrors about x 320: X(30) is 350 for side 1 and 290 for side -1.
        double X(double x) => 320 + side * x;
        // The slope runs past the screen's edge, to y -20 and on the left to x -20, to keep its
        // outer edges out of sight. The beam is painted second and covers the slanting one.
        return Cut(Polygon([(X(30), -20), (X(340), -20), (X(340), 560)]), Slope, 2.6, shadow: (5, 8, .45), crayon: .3,
                inside: Each([50, 100, 150, 200, 250], k => Pencil.Line([(X(30 + k), -20), (X(340 + k), 560)], "#666A94", 3, .7, .02)))
            + Cut(Polygon([(X(14), -20), (X(46), -20), (X(356), 556), (X(330), 574)]), Beam, 2.6, shadow: (6, 8, .45), crayon: .3);
    }

    /// <summary>The closed toy theatre, standing on 0, 0.</summary>
    private static string Closed()
    {
        // Half the opening between the doors, which thus runs from -9 to 9. Slit paints its light
        // from -10 to 10 over the same height, so a change here has to be repeated there.
        const double Gap = 9;
        var house = SmoothShape([(-150, 0, 1), (-150, -318, 1), (-136, -336), (-92, -344), (-58, -378, 1), (58, -378, 1), (92, -344), (136, -336), (150, -318, 1), (150, 0, 1)]);
        string doors = Each([-1, 1], side =>
        {
            double left = side < 0 ? -120 : Gap;
            // Both doors get the same sun around (0, -176), the middle of their height, so that
            // its halves belong together across the gap.
            return Cut(RoundBox(left, -310, 120 - Gap, 268, 4), "#C9604E", 1.6, lineWidth: 1.4, inset: 4, shadow: (2, 2, .3), crayon: .25,
                    inside: Sun() + Flat(Ellipse(0, -176, 52), "#F7DB8C") + Flat(Ellipse(0, -176, 40), "#E9A94C"))
                + Cut(Ellipse(side * (Gap + 15), -176, 6), Gold, 1.6, shadow: (2, 2, .3));
        });
        return Light.FloorShade(0, 4, 190, .6) + Cut(house, Teal, 3, lineWidth: 1.6, inset: 5, shadow: (6, 8, .5), crayon: .25)
            + Group(Cut(Hexagon(.5), Gold, 2.4, shadow: (3, 3, .4), crayon: .25) + Cut(Star(0, 0, 13, .52), "#FFF8DC", 0), 0, -346)
            + Xml($"""<path d="{RoundBox(-122, -312, 244, 272, 6)}" fill="#3A2438" stroke="{Edge}" stroke-width="5"/>""") + doors
            + Cut(RoundBox(-156, -36, 312, 42, 5), Brown, 2.6, shadow: (-2, 3, .35), crayon: .3) + Repeat(13, i => Flat(Hexagon(.13).Move(-138 + i * 23, -15), PaleGold, .8));
    }

    /// <summary>
    /// Sixteen rays stand π / 8 apart, about .39 radians, and are .2 wide, so ray and ground
    /// alternate almost evenly. The radius of 190 exceeds the distance of about 180 from the centre
    /// to a door's outer corner.
    /// </summary>
    private static string Sun() => Repeat(16, i =>
    {
        OutlinePoint Ray(double angle) => (190 * Math.Cos(angle), -176 + 190 * Math.Sin(angle));
        return Flat(Polygon([(0, -176), Ray(i * Math.PI / 8), Ray(i * Math.PI / 8 + .2)]), "#F2C96A", .8);
    });

    /// <summary>The small chair, seen from behind.</summary>
    private static string Seat() => Each([-40, 31], x => Cut(RoundBox(x, -70, 9, 72, 3), "#C98E62", 1.8, crayon: .3))
        + Cut(RoundPolygon([(-48, -84), (48, -84), (42, -66), (-42, -66)], 5), "#E3B07C", 2.2, shadow: (3, 3, .35), crayon: .25)
        + Each([-42, 32], x => Cut(RoundBox(x, -166, 10, 90, 4), "#D09A6A", 2, crayon: .3))
        + Each([-170, -134], y => Cut(RoundBox(-46, y, 92, 18, 7), "#E3B07C", 2, shadow: (2, 2, .3), crayon: .25));

    /// <summary>A crumpled test on the floor: the villain, asleep.</summary>
    private static string ThrownAway() => Light.FloorShade(0, 0, 34, .5) + Crumpling.Crumple(0, -30, 33, 30, 11, "#CFC8DC").Picture
        + Group(Text.Write("0点", 0, 0, 13.5, "#D2453E", weight: 800), 14, -12, turn: -14)
        + Each([-17, 3], x => Pencil.Line([(x - 7, -34), (x, -30), (x + 7, -34)], "#4A3A58", 2.6, 1, .2));

    private static string Window()
    {
        (double X, double Y, double R)[] seas = [(-12, -8, 7), (10, 10, 9), (12, -14, 4)], stars = [(-58, -40, 7), (-30, 46, 6), (-70, 16, 5), (62, 46, 6), (-14, -74, 5)];
        (double X, double Y)[] bars = [(0, 106), (105, 54), (-105, 54)];
        string sky = Light.Radial(40, -30, 150, [(0, "#F4F7E8"), (.35, "#B9D2E2"), (1, "#6488BC")], -130, -130, 260, 260) + Light.Patch(34, -28, 46, 46, "#FFFBE0", 10, .8)
            + Flat(Ellipse(34, -28, 37), "#FFFDEE") + Each(seas, s => Flat(Ellipse(34 + s.X, -28 + s.Y, s.R), "#E9E3C2")) + Each(stars, s => CommonParts.Sparkle(s.X, s.Y, s.R));
        // The sky is clipped to a smaller hexagon than the frame's, so a ring of frame stays
        // visible. Each bar runs through the centre to its mirrored end, and the three make six
        // panes.
        return Light.Patch(0, 0, 170, 160, "#9DB8E4", 44, .55) + Cut(Hexagon(2.66, 2.3), Frame, 2.6, shadow: (5, 6, .4), crayon: .3, edgeColour: "#C9D2E6") + Clip(Hexagon(2.3, 2.2), sky)
            + Each(bars, b => Xml($"""<path d="M{-b.X} {-b.Y}L{b.X} {b.Y}" stroke="{Frame}" stroke-width="8"/>"""));
    }

    /// <summary>The moonlight, which falls on the chair and behind the theatre.</summary>
    private static string Moonlight()
    {
        // The same x as Chair, and 26 above its feet. Both are written out here, so moving the
        // chair means changing them too.
        const double x = 172, y = 1004;
        OutlinePoint[] corners = [.. HexagonCorners.Select(c => new OutlinePoint(c.X * 2.9 + c.Y * .5, c.Y))];
        var spot = Polygon(corners.Select(c => new OutlinePoint(x + c.X, y + c.Y)));
        // The beam starts at the window's upper corners, 104 to either side of its centre (320,
        // 250), and then follows the theatre's left edge a few units outside it. Though painted
        // after the theatre, the light therefore seems to fall behind it.
        var way = Polygon([(216, 196), (320, 142), (424, 196), (424, 300), Theatre + (-62, -362), Theatre + (-88, -333), Theatre + (-134, -326), Theatre + (-149, -308), Theatre + (-149, 0),
            (x + 146, y + 10), (x - 140, y - 14)]);
        string id = DrawingState.NewId("g");
        // Opposite corners of the hexagon are each other's negatives, so lines through the centre
        // from the first three give the diagonals, as shadows of the window's bars.
        return $"""<linearGradient id="{id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#DCE6F6" stop-opacity=".5"/><stop offset="1" stop-color="#C4D3EE" stop-opacity=".15"/></linearGradient>"""
            + Xml($"""<path d="{way}" fill="url(#{id})"/>""") + Light.Blur(Flat(spot, "#E2E9F4"), spot.Box, 2)
            + Clip(spot, Each(corners.Take(3), c => Xml($"""<path d="M{x - c.X} {y - c.Y}L{x + c.X} {y + c.Y}" stroke="#5C6C9C" stroke-width="6" opacity=".8"/>""")));
    }

    /// <summary>
    /// The light between the theatre's doors, and parts of the faces behind them, with closed eyes. The game lays open eyes over them.
    /// </summary>
    private static string Slit()
    {
        var gap = RoundBox(-10, -310, 20, 268, 1);
        (double Y, string Skin)[] faces = [(-222, "#8A5638"), (-172, "#F0B78A"), (-112, "#E8B08E")];
        // The faces are wider than the gap, so the clip leaves only a strip of each. Their Y also
        // decides where open eyes must lie: -172 comes out at 938 - 172 * .95, about y 775 on the
        // screen.
        return Light.Patch(0, -176, 26, 136, "#FFB84E", 16, .8) + Light.Patch(-6, 30, 46, 12, "#FFB84E", 12, .55) + Flat(gap, "#FFD57C")
            + Clip(gap, Each(faces, f => Flat(Ellipse(6, f.Y, 30, 24), Darker(f.Skin, .2)) + Pencil.Line([(-9, f.Y + 3), (0, f.Y + 5), (9, f.Y + 3)], "#4A2C24", 2.4, 1, .1)));
    }
}
