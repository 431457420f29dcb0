using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Party;

/// <summary>
/// Draws the roof by day and by night, in the coordinates of its page, 1138 x 640. It reaches farther up and down, for higher windows.
/// </summary>
internal static class PartyRoof
{
    public const double Width = ScreenHeight, Above = -130, Below = 790;

    private static readonly Outline Body = SmoothShape([(-24, -41), (0, -44), (24, -41), (38, -22), (38, 20), (24, 39), (0, 42), (-24, 39), (-38, 20), (-38, -22)]);

    /// <summary>The sky behind a set piece. Each set piece has its own.</summary>
    public static string Sky(int piece)
    {
        string id = DrawingState.NewId("g");
        string[] sky = SetPieces.All[piece].Sky;
        string stops = Each(sky, (colour, i) => Xml($"""<stop offset="{.25 + (i * .37)}" stop-color="{colour}"/>"""));
        return $"""<linearGradient id="{id}" x1="0" y1="0" x2="0" y2="1">{stops}</linearGradient>""" + Xml($"""<rect y="{Above}" width="{Width}" height="{400 - Above}" fill="url(#{id})"/>""")
            + (piece == 0 ? Sun() : "") + (piece is 1 or 3 or 8 ? Stars() : "");
    }

    /// <summary>A small picture of a set piece in front of its sky, 88 x 88 around 0, 0.</summary>
    public static string Sample(int piece)
    {
        var frame = RoundBox(-44, -44, 88, 88, 9);
        return Clip(frame, Group(Sky(piece), -87, -40, .153) + Group(SetPieces.All[piece].Draw(), 0, 40, .21)) + Pencil.Inside(frame, "#8A6A4E", 1.2, .2, .6, 3);
    }

    private static string Sun()
    {
        (double Radius, string Colour)[] papers = [(300, "#F6E0B0"), (230, "#FBEBC4")];
        return Each(papers, p => Cut(Star(Width / 2, 250, p.Radius, .93, 12, 20), p.Colour, 2.2, "#E0B878", shadow: (3, 4, .2), step: 8));
    }

    /// <summary>The night sky, which is drawn over the other sky when the party begins.</summary>
    public static string Night()
    {
        string id = DrawingState.NewId("g");
        return $"""<linearGradient id="{id}" x1="0" y1="0" x2="0" y2="1"><stop offset=".2" stop-color="#27345E"/><stop offset=".5" stop-color="#56508A"/><stop offset=".8" stop-color="#C9788A"/><stop offset="1" stop-color="#F4B27C"/></linearGradient>"""
            + Xml($"""<rect y="{Above}" width="{Width}" height="{400 - Above}" fill="url(#{id})"/>""") + Stars() + Terrace.Clouds() + Terrace.Town(286, 16, "#6C6A92", 3) + Terrace.Town(312, 12, "#55597F", 8);
    }

    private static string Stars()
    {
        var chance = new SeededRandom(7);
        return Repeat(60, _ => Flat(Star(chance.Between(0, Width), chance.Between(Above, 240), chance.Between(1.6, 5), .35, .4, 4), "#FFF3D2", chance.Between(.4, .9)));
    }

    /// <summary>The hills, in colours that suit the sky of the set piece. Those of the first one are green.</summary>
    public static string Hills(int piece)
    {
        string haze = SetPieces.All[piece].Sky[1];
        (double X, double Y, double Size)[] clouds = [(92, 300, 1.3), (1050, 286, 1.5), (300, 318, .8), (842, 316, .9)];
        string far = piece == 0 ? "#A9C4A6" : Mix(haze, "#8FA0B4", .4), near = piece == 0 ? "#8DB091" : Mix(haze, "#6A6E98", .55);
        return Each(clouds, c => Hanging.Cloud(c.X, c.Y, c.Size, piece == 0 ? Cream : Mix(haze, "#FFF6E4", .45)))
            + Landscape.Hills(318, 14, 3, far, 430, 9, Width) + Landscape.Hills(346, 8, 8, near, 430, 9, Width);
    }

    /// <summary>Two poles, and the string that leads from each of them to the drum tower's roof.</summary>
    public static string Poles() => Each([-1, 1], m => Cut(RoundBox((Width / 2) + (m * 522) - 6, 142, 12, 300, 5), "#B98A56", 2.2, shadow: (3, 4, .35), crayon: .2)
        + Cut(Ellipse((Width / 2) + (m * 522), 140, 9), Gold)
        + Pencil.Line(Enumerable.Range(0, 15).Select(i => OnString(m, i / 14.0)), "#FFF4DC", 2.6, 1, .01));

    /// <summary>The mast that holds the middle of the lanterns' string when there is no drum tower.</summary>
    public static string Mast() => Pencil.Line([OnString(-1, 0), (Width / 2, 66), OnString(1, 0)], "#FFF4DC", 2.6, 1, .01)
        + Cut(RoundBox((Width / 2) - 6, 66, 12, 376, 5), "#B98A56", 2.2, shadow: (3, 4, .35), crayon: .2) + Cut(Ellipse(Width / 2, 62, 9), Gold);

    private static OutlinePoint OnString(int side, double part) => new((Width / 2) + (side * (24 + (498 * part))), 74 + (76 * part) + (176 * part * (1 - part)));

    /// <summary>A lantern around 0, 0 with a guest's face on it. Without a name it is plain.</summary>
    public static string Portrait(string name = "")
    {
        var panel = name == "" ? new Panel("#EFE2C6", "#F7ECD8", "#B99C76", "") : Panels[CharacterData.Characters[name].Panel];
        string ribs = Each([-30, -15, 0, 15, 30], y => Pencil.Line([(-42, y), (0, y + 4), (42, y)], panel.Dark, 1.3, name == "" ? .45 : .3, .02));
        return Light.DropShadow(Body, 4, 4, .35) + Cut(Body, Mix(panel.Light, "#FFF3C8", .35), 2.2, panel.Dark, 1.2, inside: ribs) + (name == "" ? "" : Face(name, panel, ribs))
            + Each([-47, 38], y => Cut(RoundBox(-14, y, 28, 8, 3), "#5B3F34", 1.5, lineWidth: .8));
    }

    private static string Face(string name, Panel panel, string ribs)
    {
        var recipe = CharacterData.Characters[name];
        var head = BoardPiece.LowHead(recipe, 66, recipe.Extra?.Kind is "captain" or "tophat");
        return Clip(Body, Group(Light.DropShadow(head.Shapes, 3, 3, .25) + head.Back + head.Front, -1, 11, .62) + ribs) + Pencil.Inside(Body, panel.Dark, 1.4, 1.6, .8, 3);
    }

    /// <summary>The notice board: two red posts below a roof like the drum tower's. Its paper is 654 x 316 around 0, 0.</summary>
    public static string NoticeBoard()
    {
        const double W = 690, H = 352;
        var paper = RoundBox((-W / 2) + 18, (-H / 2) + 18, W - 36, H - 36, 6);
        var roof = SmoothShape([((-W / 2) - 54, (-H / 2) - 30, 1), ((-W / 2) + 30, (-H / 2) - 52), ((-W / 2) + 110, (-H / 2) - 96, 1), ((W / 2) - 110, (-H / 2) - 96, 1),
            ((W / 2) - 30, (-H / 2) - 52), ((W / 2) + 54, (-H / 2) - 30, 1), (0, (-H / 2) - 40)]);
        return Each([-1, 1], m => Cut(RoundBox((m * ((W / 2) + 4)) - 13, (-H / 2) - 50, 26, (H / 2) + 350, 5), "#B5553F", 2.8, shadow: (5, 6, .4), crayon: .25))
            + Cut(RoundBox(-W / 2, -H / 2, W, H, 12), "#D3A26E", 3, lineWidth: 1.6, inset: 4, shadow: (6, 8, .45), crayon: .25)
            + Cut(paper, "#FBEFD2", 2.4, "#C9A57A", inside: Patterns.Of("check", paper.Box, "#F3B6A2", 30, .28) + Light.Patch(0, 0, 230, 110, "#FFFBEC", 40, .8), shadow: (2, 2, .3))
            + Each("ようこそ！", (letter, i) => Text.Write(letter.ToString(), -124 + (i * 62), 48 + (i % 2 * 6), 62, "#FFFDF4", outline: Panels.GetAt(i).Value.Base, outlineWidth: 6))
            + Cut(roof, Cloth, 3, inside: Patterns.Of("sea", roof.Box, "#8FB9B4", 20, .8), shadow: (6, 8, .45), crayon: .25)
            + Cut(RoundBox((-W / 2) + 100, (-H / 2) - 106, W - 200, 14, 6), Gold, 2.4, shadow: (2, 2, .3));
    }
}
