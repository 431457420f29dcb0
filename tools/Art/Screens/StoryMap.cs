using Rokkaku.Art.Scenery;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

public enum PlaceState
{
    /// <summary>The mission is done.</summary>
    Gold,

    /// <summary>The villain is beaten, but the mission isn't done.</summary>
    Won,
    Now,
    Open,
    Shut,
}

/// <summary>Draws the map on a story card: a landscape of paper sheets one behind the other, and a road with a stone for each battle.</summary>
public static class StoryMap
{
    private static readonly Dictionary<PlaceState, (string Colour, string Dark)> Looks = new()
    {
        [PlaceState.Gold] = (Gold, "#8A5417"),
        [PlaceState.Won] = ("#B9CBD6", "#50697C"),
        [PlaceState.Now] = ("#E8604C", "#8A2F2C"),
        [PlaceState.Open] = ("#F5E6CB", Ink),
        [PlaceState.Shut] = ("#C9B592", "#8A7558"),
    };

    /// <summary>The stone of a battle. A gold one has a star and a shut one a lock; on open and won ones, the game writes a number.</summary>
    public static string Stone(PlaceState state)
    {
        var (colour, dark) = Looks[state];
        Outline Flagstone(double down) => Hexagon(.74).Resize((1, .62)).Move(0, down);
        return Light.DropShadow(Flagstone(10), 4, 3.4, .4, 2) + Cut(Flagstone(9), Darker(colour, .36), 2.4, NoLine)
            + Cut(Flagstone(0), colour, 0, lineWidth: 1.3, inset: 2.6, lit: .35, crayon: .2) + Sign(state, dark);
    }

    private static string Sign(PlaceState state, string dark) => state switch
    {
        PlaceState.Gold => Xml($"""<path d="{Star(0, 0, 19, .52).Resize((1, .7))}" fill="#FFF8DC" stroke="{dark}" stroke-width="1.4" stroke-linejoin="round"/>"""),
        PlaceState.Shut => Cut(RoundBox(-9, -5, 18, 13, 3.5), dark, 0, lineWidth: .8) + $"""<path d="M-5 -5V-9A5 5 0 0 1 5 -9V-5" stroke="{dark}" stroke-width="3.4" fill="none"/>""",
        _ => "",
    };

    /// <summary>The road through the given places.</summary>
    public static string Road(IEnumerable<OutlinePoint> places)
    {
        var road = SmoothShape(places.Select(p => p + (0, 3)), false);
        string Strip(string colour, double width) => Pencil.Line(road, colour, width, 1, 1, ends: (1, .45));
        string steps = "M" + string.Join('L', road.Spots(5).Select(p => Xml($"{p.X} {p.Y}")));
        return $"""<g opacity=".3">{Light.Blur(Strip(Shade, 42), (0, 380, 640, 780), 3)}</g>""" + Strip(Edge, 38) + Strip("#E9CFA0", 30)
            + $"""<path d="{steps}" stroke="#B98F5C" stroke-width="2.4" stroke-dasharray="3 11" stroke-linecap="round" fill="none" opacity=".8"/>""";
    }

    /// <summary>
    /// The landscape: sky, hills, trees and sheep, and one or two villains on a mountain. With `isParty`, it is decorated for the King's birthday.
    /// </summary>
    public static string Land(string who = "crumple", bool isParty = true) => Sky() + Mountain(who, isParty) + Hills() + Pasture() + Meadow();

    private static string Hills()
    {
        (double X, double Y, double Size)[] wood = [(44, 478, .9), (78, 486, .7), (118, 480, 1), (330, 516, .7), (622, 500, .9)];
        return Hill("#A9C79A", (0, 470, 1), (90, 452), (220, 470), (330, 498), (470, 490), (640, 474, 1))
            + Each(wood, t => Landscape.Tree(t.X, t.Y, t.Size, "#6F9E72"));
    }

    private static string Pasture() => Hill("#8DB585", (0, 560, 1), (120, 580), (260, 600), (420, 618), (540, 640), (640, 620, 1)) + Sheep(88, 600, 1) + Sheep(236, 628, -1);

    private static string Meadow() => Hill("#78A676", (0, 664, 1), (140, 648), (300, 656), (430, 636), (640, 652, 1))
        + Sheep(566, 706, -1) + Brook();

    private static string Sky()
    {
        string Sun(double radius, string colour) => Cut(Star(404, 320, radius, .9, 8, 16), colour, 2, "#D9AE6A", 1, shadow: (2, 3, .2), step: 6);
        return Light.Radial(400, 330, 440, [(0, "#FFF3CF"), (.4, "#F8DDB0"), (.75, "#BFD3C0"), (1, "#8FBDB8")], 0, 150, ScreenWidth, 660)
            + Sun(150, "#F9E3B2") + Sun(118, "#FDEFCB") + Hanging.Cloud(112, 318, 1) + Hanging.Cloud(262, 224, .66) + Hanging.Cloud(560, 250, .8);
    }

    private static string Hill(string colour, params OutlinePoint[] ridge) =>
        Cut(SmoothShape([(0, 800, 1), .. ridge, (640, 800, 1)]), colour, 2.6, inside: Flowers(), crayon: .14, shadow: (-4, 5, .32), step: 9);

    /// <summary>The light of an hour of the day, laid over the map. With a `depth` of 0 there is none.</summary>
    public static string Hour(string colour, double depth)
    {
        const double Dusk = 150;
        string air = Xml($"""<path d="M0 150H640V810H0Z" fill="{colour}" opacity="{depth}" style="mix-blend-mode:multiply"/>""");
        return depth == 0 ? "" : Brightness(colour) > Dusk ? air : air + Light.Patch(404, 330, 84, 70, "#FFE9A0", 34, .34) + Stars();
    }

    private static string Stars() =>
        Each<OutlinePoint>([(70, 250), (150, 226), (232, 280), (300, 232), (520, 236), (586, 300), (100, 340)],
            p => CommonParts.Sparkle(p.X, p.Y, 9, "#FFF3B8"));

    /// <summary>The mountain of crumpled homework, and who lives on it.</summary>
    private static string Mountain(string who, bool isParty)
    {
        (double X, double Y, double RadiusX, double RadiusY, int Seed)[] rocks = [(540, 452, 92, 70, 4), (280, 452, 84, 60, 8), (404, 474, 150, 96, 3)];
        return Each(rocks, r =>
        {
            var (rock, shape) = Crumpling.Crumple(r.X, r.Y, r.RadiusX, r.RadiusY, r.Seed, "#DDD6DF");
            return Light.DropShadow(shape, -3, 5, .3, 3) + rock;
        }) + (isParty ? Party() : "") + Light.FloorShade(404, 396, 80) + Resident(who, isParty);
    }

    /// <summary>The villains on the mountain, one or two, whose names are separated by a space.</summary>
    public static string Resident(string who, bool isParty = false)
    {
        var all = who.Split(' ');
        return Each(all.Index(), one => Group(Villain.Draw(one.Item, VillainMood.Vain), 404 + (one.Index - (all.Length - 1) / 2.0) * 116, 398, isParty ? .64 : .57));
    }

    /// <summary>The birthday party on the mountain: a garland, balloons, and a table with a cake.</summary>
    private static string Party() => Group(Gauges.Garland(296, 9, 9, sag: 24, rise: 38), 40, 256)
        + Balloon(516, 318, Red) + Balloon(552, 318, Yellow) + Balloon(534, 292, Blue) + BirthdayTable();

    private static string Balloon(double x, double y, string colour) => Xml($"""<path d="M{x} {y + 18}Q{x + 4} {y + 50} 535 392" stroke="{Edge}" stroke-width="1.6" fill="none"/>""")
        + Cut(SmoothShape([(x, y - 19), (x + 15, y - 4), (x, y + 18), (x - 15, y - 4)]), colour, 1.8, shadow: (2, 2, .3), lit: .35, crayon: .2);

    private static string BirthdayTable() => Light.FloorShade(520, 410, 34)
        + Cut(RoundPolygon([(486, 386), (558, 386), (550, 412), (494, 412)], 3), "#FFF3DC", 2, "#C9A57A", shadow: (2, 2, .35),
            inside: Pencil.Stripes((480, 392, 560, 412), "#E59A8C", 2, 3.4, .8))
        + Cut(RoundBox(506, 366, 32, 20, 5), "#F7D9C4", 1.7, shadow: (1.6, 1.4, .3)) + Cut(RoundBox(506, 364, 32, 9, 4), "#E8776A", 1.2)
        + Pencil.Line([(522, 364), (522, 352)], Cream, 4) + Light.Glow(Ellipse(522, 348, 4, 6), "#FFC24A", 3) + Flat(Drop(522, 349, 3.6), "#F59A3C");

    /// <summary>A sheep of cotton paper, looking left if `side` is -1 and right if it is 1.</summary>
    private static string Sheep(double x, double y, int side)
    {
        var wool = SmoothShape([(x - 16, y + 2), (x - 15, y - 8), (x - 6, y - 13), (x + 5, y - 13), (x + 14, y - 7), (x + 16, y + 3), (x + 8, y + 10), (x - 8, y + 10)]);
        return Light.FloorShade(x, y + 15, 17) + Each([-9, 5], leg => Cut(RoundBox(x + leg, y + 5, 4, 11, 1.6), "#5B4A48", 0, lineWidth: .6))
            + Cut(wool, "#FFFBF0", 1.8, "#C9B79A", shadow: (2, 2, .3)) + Cut(Ellipse(x + side * 16, y - 5, 7, 8.4), "#6B5652", 1.4) + CommonParts.DotEye(x + side * 18, y - 6, 1.6);
    }

    private static string Flowers()
    {
        const string Grass = "#4F7F48";
        string[] flowers = [Cream, "#F4A594", "#FCE7A6"];
        var chance = new SeededRandom(6);
        return Repeat(46, i =>
        {
            double x = chance.Between(30, 610), y = chance.Between(500, 780);
            return Pencil.Line([(x, y), (x + 2, y - 7)], Grass, 1.7, .6) + Pencil.Line([(x + 4, y), (x + 8, y - 6)], Grass, 1.7, .6)
                + (i % 3 == 0 ? CommonParts.Dot(x + 2, y - 9, 2.8, chance.Pick(flowers)) : "");
        });
    }

    /// <summary>A brook with a paper boat on it.</summary>
    private static string Brook()
    {
        var brook = SmoothShape([(640, 742, 1), (560, 752), (470, 772), (400, 800, 1), (560, 800, 1), (640, 780, 1)]);
        string boat = Cut(RoundPolygon([(-16, -6), (16, -6), (9, 6), (-9, 6)], 1.5), Edge, 1.6, shadow: (2, 2, .3)) + Cut(Polygon([(-6, -7), (0, -20), (6, -7)]), "#F5DFC0", 1.4);
        return Cut(brook, "#7FB6CE", 2.2, inside: Patterns.Of("sea", (380, 730, 640, 800), "#DDF0F4", 10, .7)) + Group(boat, 566, 764);
    }
}
