using Rokkaku.Art.House;
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;

namespace Rokkaku.Art.Pages;

/// <summary>
/// Draws the doors of the menu: pictures of rooms in thick card with space for a name below. Characters rise above the frame. 262 x 182
/// from 0, 0.
/// </summary>
internal static class MenuDoors
{
    public const double Width = 262, Height = 182;
    public const double StageWidth = 540, StageHeight = 262;
    private const double Floor = 134;

    public static readonly OrderedDictionary<string, Func<string>> All = new()
    {
        ["news"] = () => Room("#EBA067", "star", Person("rinko", 76, 94, .86, "joy", [("armU_f", -104), ("armL_f", -10)]) + Group(Icon.Of("news", 92), 178, 62, turn: -4)),
        ["friends"] = () => Room("#A3C98A", "flower", Person("sheet", 184, 92, -.84, "joy", [("armU_f", -128), ("armL_f", -8)])
            + Person("moegi", 84, 96, .84, "joy", [("armU_f", -124), ("armL_f", -14)])),
        ["me"] = () => Room("#EFB0C0", "flower", Group(Furniture.Mirror(), 196, 134, 1.5) + Person("momo", 84, 104, .72)),
        ["settings"] = () => Room("#F2CF7A", "check", Person("raita", 88, 104, .78, "keen", [("armU_f", -96), ("armL_f", -30)]) + Group(Icon.Of("settings", 92), 186, 74, turn: 10)),
        ["help"] = () => Room("#9CC3DA", "sea", Group(LessonBoard(), 156, 24) + Person("tsurumi", 82, 98, .82)),
        ["other"] = () => Room("#D8C6A6", "check", Group(Furniture.Box(58, 44), 212, 134) + Group(Furniture.Box(40, 30, "#DDB682"), 208, 90) + Group(Furniture.Box(46, 34), 40, 134)
            + Person("nemuru", 124, 78, .74) + Group(Furniture.Box(104, 40, "#D9AE78"), 122, 136)),
    };

    /// <summary>A character whose chin is at the height `y`. A negative `size` turns the character to the left.</summary>
    public static string Person(string name, double x, double y, double size, string mood = "", (string Joint, float Angle)[]? arms = null) =>
        Group(People.Actor(name, mood, prop: arms is null, angles: arms?.ToDictionary(a => a.Joint, a => a.Angle)), x, y + CharacterFigure.ChinHeight(CharacterData.Characters[name]) * Math.Abs(size),
            (size, Math.Abs(size)));

    private static string Room(string colour, string pattern, string picture)
    {
        const double Lip = 7;
        var view = RoundBox(10, 10, Width - 20, Floor - 4, 10);
        string room = Xml($"""<rect width="{Width}" height="{Height}" fill="{colour}"/>""") + Light.Rays(Width / 2, 90, 240, 18, Lighter(colour, .5), .28)
            + Patterns.Of(pattern, (0, 0, Width, 96), Lighter(colour, .6), 20, .3)
            + Xml($"""<rect y="104" width="{Width}" height="40" fill="{Mix(colour, "#9A6B48", .55)}"/><path d="M0 104H{Width}" stroke="{Edge}" stroke-width="3" opacity=".8"/>""");
        return ThickCard(Width, Height, 16, Lip) + Paper.Bordered(view, Edge, 4) + Clip(view, room) + Pencil.Inside(view, "#8A6446", 1.3, .6, .5, 3)
            + Clip(RoundPolygon([(12, -40), (Width - 12, -40), (Width - 12, Floor + 4), (12, Floor + 4)], 9), picture);
    }

    /// <summary>A card that is pressed like a button; its folded edge is `lip` high.</summary>
    public static string ThickCard(double width, double height, double radius = 18, double lip = 7) => Light.DropShadow(RoundBox(0, lip, width, height, radius), 5, 4, .4, 3)
        + Paper.Cut(RoundBox(0, lip, width, height, radius), Darker(PaperCream, .34), 3, Paper.NoLine)
        + Paper.Cut(RoundBox(0, 0, width, height, radius), PaperCream, 0, BrownPencil, 1.4, 4, lit: .35, crayon: .2);

    /// <summary>The stage from 0, 0 on which the player's favourite character stands.</summary>
    public static string Stage()
    {
        var view = RoundBox(0, 0, StageWidth, StageHeight, 18);
        return Paper.Bordered(view, Edge, 6) + Clip(view, Light.Radial(140, 142, 420, [(0, "#FFF3CF"), (.5, "#F4B09A"), (1, "#C9605A")], -10, -8, StageWidth + 20, StageHeight + 16)
            + Light.Rays(120, 162, 600, 22, "#FFFDF2", .3) + Light.Patch(128, 260, 120, 20, Shade, 8, .3)) + Pencil.Inside(view, "#8A6446", 1.5, 1, .5, step: 3);
    }

    /// <summary>The pencil beside a text that the player can change.</summary>
    public static string Pen() => Group(Paper.Cut(RoundBox(-5, -20, 10, 32, 2), "#F2C54E", 1.6, crayon: .2) + Paper.Cut(Polygon([(-5, 12), (5, 12), (0, 22)]), "#F3D6B0", 1.4)
        + Paper.Cut(RoundBox(-5, -26, 10, 8, 3), "#E58E9C", 1.4), 0, 0, .82, 38);

    /// <summary>The blackboard of the lessons, with hexagons drawn on it.</summary>
    private static string LessonBoard() => Paper.Cut(RoundBox(0, 0, 92, 70, 5), "#4F7A66", 2.2, shadow: (3, 3, .4), crayon: .3, edgeColour: "#E3BE8A")
        + Each(((double X, double Y, string Fill)[])[(26, 24, "none"), (46, 24, "none"), (66, 24, "none"), (56, 44, "#F4A594")],
            at => Xml($"""<path d="{Hexagon(.2, 6).Move(at.X, at.Y)}" fill="{at.Fill}" stroke="#FFFDF4" stroke-width="2.4"/>"""));
}
