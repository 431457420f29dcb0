using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.Pages;

/// <summary>Draws the postcards of expeditions, 588 wide, the paper tower, and the stage of contests.</summary>
internal static class ExpeditionParts
{
    public const double Width = 588;
    private const string Brick = "#F3E2C4", Ground = "#B98A5A";

    /// <summary>
    /// The postcard of an expedition. The game lays a picture of the destination and its name on it. It glows when the characters are back.
    /// </summary>
    public static string Postcard(bool isBack)
    {
        var card = RoundBox(0, 0, Width, 260, 18);
        return (isBack ? Light.Glow(card, "#FFC94A", 10, 1, 6) : "") + Paper.Cut(card, "#FFFBF0", 3, Paper.NoLine, shadow: (6, 7, .45), edgeColour: isBack ? "#FFE48A" : Edge);
    }

    /// <summary>An empty place for a postcard; it is greyed out if it isn't free.</summary>
    public static string Blank(bool isFree, double height = 110) =>
        Paper.Cut(RoundBox(0, 0, Width, height, 18), isFree ? "#FBF3E2" : "#DDD0BA", 3, Paper.NoLine, shadow: isFree ? (5, 6, .4) : (2, 3, .4), lit: .3, dim: .04)
            + Xml($"""<path d="{RoundBox(12, 12, Width - 24, height - 24, 12)}" fill="none" stroke="{(isFree ? Ground : "#A08F7C")}" stroke-width="2.2" stroke-dasharray="9 7" stroke-linecap="round"/>""");

    /// <summary>The sky behind the postcards.</summary>
    public static string Sky() => Light.Radial(320, 300, 760, [(0, "#FFF0C9"), (.4, "#D9DDBC"), (1, "#6FA5A6")]);

    /// <summary>A suitcase, standing on 0, 0.</summary>
    public static string Suitcase() => Light.FloorShade(0, 2, 40) + Pencil.EdgedStrip([(-13, -46), (-12, -56), (12, -56), (13, -46)], "#6E4526", 4)
        + Paper.Cut(RoundBox(-38, -47, 76, 47, 7), "#C9705C", 2.2, lineWidth: 1.2, shadow: (3, 3, .4), crayon: .3)
        + Each([-22, 22], x => Xml($"""<path d="M{x} -46V-1" stroke="#8F3F3A" stroke-width="6"/>""") + CommonParts.Pin(x, -24, 2.6))
        + Group(Paper.Cut(Star(0, 0, 9, .55), "#F7D774", 1.4, lineWidth: .7), 2, -23, turn: 12);

    /// <summary>A floor of the tower while it is folded flat, with a slit of a window and a little roof; 336 x 56 from 0, 0.</summary>
    public static string FoldedTowerFloor(bool isClimbed)
    {
        const double FloorWidth = 336;
        var window = RoundBox(88, 18, 160, 33, 11);
        var scallops = Enumerable.Range(0, 15).SelectMany(i => (OutlinePoint[])[(FloorWidth + 14 - i * 24.27 - 12, 15), (FloorWidth + 14 - (i + 1) * 24.27, 9, 1)]);
        return Paper.Cut(RoundBox(0, 0, FloorWidth, 56, 3), Brick, 2.2, Ground, crayon: .14, shadow: (3, 3, .35)) + Paper.Bordered(window, Edge, 4.4)
            + Paper.Flat(window, isClimbed ? "#FBE3A0" : "#4A3B48")
            + Paper.Cut(SmoothShape([(0, 0, 1), (FloorWidth, 0, 1), (FloorWidth + 14, 9, 1), .. scallops]), "#C9705C", 2, lineWidth: 1, shadow: (3, 3, .4), crayon: .3);
    }

    /// <summary>One half of the front wall of the tower's open floor, folded aside.</summary>
    public static string TowerWallFlap(int side)
    {
        string window = RoundPolygon([(side * 13, 28), (side * 32, 22), (side * 32, 74), (side * 13, 70)], 7).ToString() + RoundPolygon([(side * 13, 116), (side * 32, 110), (side * 32, 162), (side * 13, 158)], 7);
        return Paper.Cut(Polygon([(0, 2), (0, 224), (side * 44, 244), (side * 44, -16)]), Mix(Brick, "#C9A57A", .25), 2.6, Ground, shadow: (5, 6, .42), crayon: .16,
            inside: $"""<path d="{window}" fill="#8FBDB8" stroke="{Edge}" stroke-width="4"/>""");
    }

    /// <summary>The landscape around the tower, in the coordinates of the page.</summary>
    public static string TowerSky()
    {
        var view = RoundBox(26, 156, 588, 634, 20);
        return Paper.Bordered(view, Edge, 7) + Clip(view, Light.Radial(470, 420, 520, [(0, "#FFEFC4"), (.45, "#F3DCA6"), (1, "#A9C9C2")], 26, 156, 588, 634)
            + Hanging.Cloud(468, 212, 1) + Hanging.Cloud(82, 326, 1.2) + Hanging.Cloud(560, 706, 1) + Hanging.Cloud(80, 470, .8)
            + Paper.Cut(SmoothShape([(0, 752, 1), (160, 742), (420, 750), (640, 740, 1), (640, 820, 1), (0, 820, 1)]), "#93B583", 2.2, crayon: .2)
            + Landscape.Tree(60, 752, 1) + Landscape.Tree(560, 756, 1.15) + Landscape.Tree(592, 760, .9)) + Pencil.Inside(view, "#B58A66", 1.6, 1, .6, 3, 7);
    }

    /// <summary>The tower's open floor without its front wall, 336 x 222 from 0, 0.</summary>
    public static string TowerRoom()
    {
        var room = RoundBox(0, 0, 336, 222, 4);
        return Paper.Bordered(room, Brick, 5) + Clip(room, Paper.Flat(room, "#B79BC4") + Patterns.Of("hemp", (0, 0, 336, 190), "#D3BEDB", 26, .8)
            + Light.Patch(210, 110, 130, 90, "#FFF0E0", 30, .5) + Paper.Cut(RoundBox(-6, 186, 348, 44, 2), "#A5787A", 1.6, crayon: .25)
            + Repeat(8, i => Xml($"""<path d="M{20 + i * 42} 188L{i * 50 - 14} 224" stroke="#7E5658" stroke-width="1.6"/>"""))) + Pencil.Inside(room, "#7A5C50", 1.4, 1, .5, 3, 7);
    }

    /// <summary>A seat on the tower's roof: blue cloth between two posts, standing on 0, 0.</summary>
    public static string TowerRoofSeat() => Each([-48, 48], x => Paper.Cut(RoundBox(x - 3, -74, 6, 74, 2), "#D9AE78", 1.6) + Paper.Cut(Ellipse(x, -76, 6), Gold, 1.6))
        + Paper.Cut(SmoothShape([(-46, -70, 1), (0, -62), (46, -70, 1), (42, 0, 1), (-42, 0, 1)]), "#5F86B4", 2, shadow: (3, 3, .35), inside: Patterns.Of("sea", (-46, -74, 46, 0), "#8FB0D4", 12, .6));

    public static string Ladder() => Each([-15, 15], x => Paper.Cut(RoundBox(x - 3, 0, 6, 252, 2), "#D9AE78", 1.8, shadow: (2, 2, .35)))
        + Repeat(10, i => Paper.Cut(RoundBox(-16, 12 + i * 25, 32, 5, 2), "#C58F5C", 1.3));

    /// <summary>The plate for the number of a tower floor.</summary>
    public static string Plate(bool isWon) => Paper.Cut(Hexagon(.44, 4), isWon ? "#E5AA4A" : "#B9A692", 2, Paper.NoLine, shadow: (2, 2, .4), crayon: .2);

    /// <summary>Open eyes behind the slit of a tower floor. The game lays the pupils on them.</summary>
    public static string OpenEyes() => Each([-30, 30], x => Paper.Cut(Ellipse(x, 0, 17, 15), "#FFFDF4", 1.4, "#9C8A94"));

    /// <summary>Closed eyes behind the slit of a tower floor.</summary>
    public static string ClosedEyes() => Each([-30, 30], x => Xml($"""<path d="M{x - 14} -2Q{x} 10 {x + 14} -2M{x - 8} 5l-3 6M{x} 6v7M{x + 8} 5l3 6" fill="none" stroke="#F3E6DC" stroke-width="2.6" stroke-linecap="round"/>"""));

    /// <summary>The stage of a contest, with rings of sound.</summary>
    public static string ContestStage() =>
        Light.Radial(548, 150, 640, [(0, "#FFE9B0"), (.2, "#F2A37C"), (.5, "#A85478"), (1, "#4F3558")], -120, 0, 880, 1000)
            + Clip(RoundBox(-120, 0, 880, 1000, 0), Light.Rays(548, 160, 1100, 26, "#FFE3B0", .2))
            + Each([120, 170, 225, 290], r => Xml($"""<circle cx="548" cy="160" r="{r}" fill="none" stroke="#FFF3DC" stroke-width="3" opacity="{.42 - r / 900.0}"/>"""));

    /// <summary>A loudspeaker on which a contestant stands, 146 x 300 from 0, 0. `isOurs` lights up the player's own.</summary>
    public static string Loudspeaker(Panel panel, bool isOurs)
    {
        var box = RoundBox(0, 0, 146, 300, 9);
        return (isOurs ? Light.Glow(box, "#FFC94A", 9, 1, 6) : "") + Paper.Cut(box, Darker(panel.Base, .3), 2.8, lineWidth: 1.3, inset: 3.4, shadow: (5, 5, .42), crayon: .25, edgeColour: isOurs ? "#FFE48A" : Edge)
            + Cone(73, 150, 46, panel.Base) + Cone(18, 96, 9, panel.Base) + Cone(128, 96, 9, panel.Base) + Cone(73, 250, 36, panel.Base);
    }

    private static string Cone(double x, double y, double r, string colour) => Paper.Cut(Ellipse(x, y, r), Mix(colour, "#FFF3DC", .5), 1.8, lineWidth: 1, shadow: (2, 2, .35))
        + Paper.Cut(Ellipse(x, y, r * .78), "#4A3B48", 0, lineWidth: .8) + Each([.64, .52, .4], k => Xml($"""<circle cx="{x}" cy="{y}" r="{r * k}" fill="none" stroke="#8E7A88" stroke-width="1.5" opacity=".7"/>"""))
        + Paper.Cut(Ellipse(x, y, r * .24), colour, 1, lineWidth: .7);

    /// <summary>A bun of the bakery's bingo, raw or baked. The game lays its number on it.</summary>
    public static string Bun(bool isBaked)
    {
        var (colour, pencil) = isBaked ? ("#DB9A4E", "#8A4E22") : ("#F8ECD4", "#C9A57A");
        return Paper.Cut(SmoothShape([(0, -36), (27, -29), (39, -6), (33, 20), (14, 31), (-14, 31), (-33, 20), (-39, -6), (-27, -29)]), colour, 2.2, pencil, 1.3, shadow: (3.4, 3, .42), crayon: isBaked ? .3 : .15,
            inside: Paper.Flat(SmoothShape([(0, -31), (21, -25), (30, -8), (22, 8), (0, 13), (-22, 8), (-30, -8), (-21, -25)]), isBaked ? "#EDBB6E" : "#FFFAEC", .8)
                + Paper.Flat(Ellipse(-12, -22, 9, 4, -20), "#FFF9E4", .85));
    }
}
