/*
 * Draws the parts of another player's house as separate pictures: Roof, Ground and Walls. They
 * share one set of screen coordinates centred on x = 320, so they fit together without being
 * moved. Inside a picture, what is painted later covers what came before.
 */
using Rokkaku.Art.Scenery;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>Draws another player's house, in screen coordinates and wider than the screen.</summary>
internal static class FriendHouse
{
    public static readonly Box RoofField = (-130, 10, 770, 268), GroundField = (-130, -130, 770, 1270);

    /// <summary>A roof of paper scales in the given colour. Each row lies over the one below it.</summary>
    public static string Roof(string colour)
    {
        // The gable cuts the scales to shape, so the loops below can overrun it on both sides.
        var gable = Polygon([(-60, 250), (-60, 232), (320, 52), (700, 232), (700, 250)]);
        string scales = "";
        for (int row = 6; row >= 0; row--)
            for (int i = -2; i < 17; i++)
            {
                // Rows are 30 apart while a scale is 42 high, so they overlap. Odd rows move by
                // half a scale, 23, to cover the joints below.
                double x = i * 46 + row % 2 * 23, y = 40 + row * 30;
                // Picks one of four tints: i = 1 in row 6 gives 25, remainder 1, so .25. Math.Abs
                // is needed because i starts at -2 and a negative remainder would give a negative
                // share.
                scales += Cut(SmoothShape([(x - 23, y - 26, 1), (x + 23, y - 26, 1), (x + 23, y - 4), (x, y + 16), (x - 23, y - 4)]), Mix(colour, Lighter(colour, .34), Math.Abs(i * 7 + row * 3) % 4 / 4.0),
                    1.8, lineWidth: 1, step: 6, shadow: (3, 3, .34));
            }
        // The narrower line on top of the wider one leaves a border of 3 on either side.
        string edge = Each(((string, double)[])[(Edge, 17), (Darker(colour, .25), 11)], line =>
            Xml($"""<path d="M-60 232L320 52L700 232" stroke="{line.Item1}" stroke-width="{line.Item2}" fill="none"/>"""));
        return Light.DropShadow(Polygon([(-40, 226), (320, 60), (680, 226)]), 9, 8, .5) + Clip(gable, scales) + edge;
    }

    /// <summary>Sky, lawn and the path to the door, with a pair of shoes.</summary>
    public static string Ground(Seasons.Season season)
    {
        string joints = Each([880, 926, 972, 1018], y => Xml($"""<path d="M100 {y}H540" stroke="#B9A98C" stroke-width="2"/>"""));
        // The shoes turn by 20.4 degrees in opposite directions, as they stand 17 to either side
        // of 279.
        string shoes = Each([262, 296], x => Group(Cut(Ellipse(0, 0, 11, 19), "#E3BE8A", 1.8, shadow: (2, 2, .35)) + Pencil.EdgedStrip([(-7, -2), (0, -10), (7, -2)], "#D8574A", 2.6), x, 944, turn: (x - 279) * 1.2));
        OutlinePoint[] flowers = [(120, 930), (150, 962), (500, 930), (540, 966), (-40, 950), (700, 940)];
        return Landscape.Sky(season.Sky, 320, 200, 640) + Landscape.Hills(838, 3, 4, season.Lawn[0], GroundField.Bottom + 20) + season.InMeadow
            + Cut(RoundPolygon([(214, 846), (426, 846), (492, 1060), (148, 1060)], 4), "#D9CDB6", 2.4, crayon: .15, inside: joints)
            + Cut(RoundPolygon([(228, 858), (412, 858), (424, 912), (216, 912)], 8), "#B5544B", 2.4, shadow: (2, 2, .3), crayon: .25) + Text.Write("ようこそ", 320, 894, 27, "#FFF3DC")
            + shoes + Landscape.Tree(60, 940, 1.5, season.Trees[1]) + Landscape.Tree(590, 950, 1.7, season.Trees[1]) + Each(flowers, at => Cut(Star(at.X, at.Y, 6, .6, 2), season.Flowers[0], 1.2, lineWidth: .7));
    }

    /// <summary>The walls beside the room, and the board below it.</summary>
    public static string Walls() => Each([-1, 1], side => Cut(RoundBox(320 + side * 309 - 13, 206, 26, 616, 4), "#E3C294", 2.6, "#A87C50", shadow: (4, 6, .4), crayon: .2)) + Interior.CardboardFloor(808);
}
