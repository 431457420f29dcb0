using Rokkaku.Art.Bodies;
using Rokkaku.Art.Faces;
using Rokkaku.Art.House;
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.Pages;

/// <summary>Draws the page of friends, who talk through cups on a string: their cards, and the ways to find more friends.</summary>
internal static class StringPhone
{
    public const double RowWidth = 596, RowHeight = 98, Width = 592, Height = 312;
    private const double Bar = 84;

    /// <summary>The row of a friend. Light in the colour of the friend's panel falls on it from the left.</summary>
    public static string Row(Panel panel) => Paper.Cut(RoundBox(0, 0, RowWidth, RowHeight, 16), "#FBF3E2", 2.6, BrownPencil, 1.1, 3.2, lit: .3, dim: .04, shadow: (4, 4, .38),
        inside: Light.Radial(60, 44, 300, [(0, panel.Light, .75), (1, panel.Light, 0)], 0, 0, RowWidth, RowHeight));

    /// <summary>The card for finding friends: the diver searches the bottom of a bath with a magnifying glass.</summary>
    public static string Find() => Card(Light.Radial(300, 0, 460, [(0, "#DDF3F3"), (.5, "#8EC6DA"), (1, "#4F8DB8")], 0, 0, 600, 260) + Patterns.Of("sea", (0, -10, 600, 30), "#FFFFFF", 22, .4, 2)
        + Each([120, 260, 430, 560], x => Xml($"""<path d="M{x} 0L{x - 90} 260H{x - 40}L{x + 30} 0Z" fill="#FFFFFF" opacity=".14"/>"""))
        + Paper.Cut(SmoothShape([(-10, 212, 1), (140, 200), (300, 214), (460, 198), (610, 212, 1), (610, 270, 1), (-10, 270, 1)]), "#F1E2C2", 2.4, shadow: (-2, 3, .3),
            inside: CommonParts.Dots((0, 196, 600, 260), "#D9BE92", 3, 26, .7))
        + Each(((double X, double Y, double R)[])[(330, 60, 8), (346, 34, 5), (316, 24, 11), (90, 40, 6), (500, 70, 7)], drop => CommonParts.Dot(drop.X, drop.Y, drop.R, "#FFFFFF", .6))
        + Group(Props.Of("duck"), 78, 206, 1.2, 12) + Group(Icon.Of("coin", 44), 152, 220, turn: -18) + Group(Icon.Of("badge", 46), 500, 206, turn: 30)
        + Group(People.Actor("buku", "joy", "rush", prop: false), 276, 204, .8, -8) + Group(Glass(36), 376, 122));

    /// <summary>The card for calling friends: Rinko on her bicycle, with letters flying around her.</summary>
    public static string Call() => Card(Landscape.Sky(320, 190, 420, 150, 110) + Landscape.Hills(150, 10, 4, "#A9C79A", 280) + Landscape.Tree(66, 176, 1.1, "#6F9E72")
        + Landscape.Tree(560, 170, 1.3, "#6F9E72") + Landscape.House(480, 170, 1.5, "#F3E2C4", "#C9705C") + Landscape.House(150, 166, 1.1, "#F3E2C4", "#5B7FA6")
        + Landscape.Hills(196, 5, 9, "#8DB585", 280)
        + Clip(RoundBox(0, -80, 600, 286, 0), Group(People.Actor("rinko", "joy", prop: false, angles: new() { ["armU_f"] = -120, ["armL_f"] = -10 }), 270, 244, .86))
        + Group(Furniture.Bicycle(), 296, 226, 1.5)
        + Each(((double X, double Y, double Size, double Turn)[])[(398, 66, 58, 12), (468, 100, 46, -14), (530, 50, 40, 20), (196, 110, 44, -20), (112, 70, 36, 14)],
            letter => Group(Icon.Of("mail", letter.Size), letter.X, letter.Y, turn: letter.Turn)));

    /// <summary>A magnifying glass of radius `r`, with a large eye behind it.</summary>
    public static string Glass(double r)
    {
        var pane = Ellipse(0, 0, r);
        string eye = CommonParts.Dot(0, 0, r, "#E3A57A") + CommonParts.Oval(0, 0, r * .8, r * .74, "#FFFDF6") + Eyes.Bead(r * .06, r * .04, r * .5, r * .56, "#6A4026")
            + Pencil.Line([(-r * .9, -r * .3), (-r * .3, -r * .78), (r * .4, -r * .76), (r * .9, -r * .26)], "#4A2C24", r * .12, 1);
        return Group(Paper.Cut(RoundBox(-8, 0, 16, r * 1.5, 7), Brown, 2.4, crayon: .3, shadow: (3, 3, .4)), r * .62, r * .62, turn: -45)
            + Paper.Cut(Ellipse(0, 0, r * 1.16), Gold, 2.6, crayon: .2, shadow: (4, 4, .42)) + Paper.Bordered(pane, Edge, 4) + Clip(pane, eye)
            + Group(CommonParts.Oval(0, 0, r * .26, r * .14, "#fff", .7), -r * .4, -r * .5, turn: -34);
    }

    /// <summary>One cup of the string telephone, with its opening to the left.</summary>
    public static string Cup(string colour) => Paper.Cut(RoundPolygon([(-24, -22), (24, -13), (24, 13), (-24, 22)], 4), colour, 2.4, shadow: (4, 4, .42), crayon: .3,
        inside: $"""<path d="M-10 -30V30M11 -30V30" stroke="{Cream}" stroke-width="5"/>""") + Paper.Cut(Ellipse(-24, 0, 6.4, 21), Lighter(colour, .45), 1.7);

    /// <summary>A musical note, which travels along the string.</summary>
    public static string Note(string colour) =>
        Paper.SmallPiece(Ellipse(-5, 9, 6, 4.6), colour, (1.2, 1, .3)) + Pencil.EdgedStrip([(0, 8), (0, -12), (9, -7)], colour, 2.8, false);

    private static string Card(string picture)
    {
        var view = RoundBox(8, 8, Width - 16, Height - Bar, 14);
        return MenuDoors.ThickCard(Width, Height, 20, 8) + Paper.Bordered(view, Edge, 5) + Clip(view, picture) + Pencil.Inside(view, "#8A6446", 1.4, .8, .5, 3, 6);
    }
}
