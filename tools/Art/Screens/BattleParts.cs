using Rokkaku.Art.Faces;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Totems;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>What battle, fever and rush share around the board.</summary>
internal static class BattleParts
{
    /// <summary>The letters of the example boards.</summary>
    public static readonly IReadOnlyDictionary<char, string> Team = new OrderedDictionary<char, string>
    {
        ['R'] = "hinoko",
        ['B'] = "nami",
        ['G'] = "moegi",
        ['Y'] = "komugi",
        ['P'] = "nemuru",
        ['K'] = "momo",
    };

    public const double StageHeight = 320;
    private const string White = "#FFFDF4";

    /// <summary>The hills behind the villain and the boards below him.</summary>
    public static string Stage() =>
        Landscape.Sky(328, 148, 330, 142, 116, 90) + Hanging.Cloud(142, 140, .62, from: 0) + Hanging.Cloud(505, 132, .8, from: 0) + Hanging.Cloud(468, 70, .5, from: 0)
        + Landscape.Hills(196, 12, 5, "#9CBBA2", 330) + Landscape.House(150, 205, .8, "#F3E2C4", "#C9705C") + Landscape.House(178, 208, .62, "#F3E2C4", "#6E93AE")
        + Landscape.Tree(508, 210, .8, "#6F9E72") + Landscape.Tree(486, 214, .62, "#86B07C")
        + Landscape.Hills(218, 6, 9, "#7BA182", 330) + Landscape.Tree(120, 232, .85) + Landscape.Tree(540, 232, .95)
        + Landscape.Boards(236, 330, inside: Bits.Oval(326, 252, 190, 26, "#FFF0C4", .6)) + Light.FloorShade(326, 256, 120, .42) + Landscape.Beam(326, 20, 50, 262, 175);

    /// <summary>The cloth on which everything lies.</summary>
    public static string Ground() => Xml($"""<rect width="{ScreenWidth}" height="{ScreenHeight}" fill="{Cloth}"/>""");

    /// <summary>The dots on the cloth below the board.</summary>
    public static string ClothDots() => Bits.Dots((0, 930, ScreenWidth, 1150), Lighter(Cloth, .22), 2, 22, .5);

    public static string Pause() => Paper.Cut(Ellipse(0, 0, 25), PaperCream, 2.8, BrownPencil, 1.2, shadow: (3, 2.6, .42))
        + Each([-9.8, 3], x => Paper.Flat(RoundBox(x, -12, 7.5, 24, 3), Ink));

    public static string Score(string points) => Hanging.Thread(52, 0, 50) + Hanging.Thread(170, 0, 50) + Group(Cards.Tag(162, 50, 9), 30, 44)
        + Text.Write("スコア", 46, 62, 12.5, SoftInk, Anchor.Start, 800) + Text.Write(points, 180, 85, 26, anchor: Anchor.End);

    /// <summary>The face of the clock around 0, 0.</summary>
    public static string Clock() => Paper.Cut(Ellipse(0, 0, 33), PaperCream, 2.6, BrownPencil, 1.2, 2, shadow: (3, 2.6, .4))
        + """<circle r="25" fill="none" stroke="#E8D5B2" stroke-width="6"/>""";

    /// <summary>The part of its rim that tells the time left.</summary>
    public static string ClockRim(double part)
    {
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(-90 + 360 * Math.Min(part, .9999)));
        return Xml($"""<path d="M0 -25A25 25 0 {(part > .5 ? 1 : 0)} 1 {25 * cos} {25 * sin}" fill="none" stroke="#E79A45" stroke-width="6" stroke-linecap="round"/>""");
    }

    /// <summary>During a fever the clock has nodded off.</summary>
    public static string SleepingClock() => Clock()
        + Each([-9, 9], x => Pencil.Line([(x - 6, -3), (x, 1.5), (x + 6, -3)], Ink, 2.6, 1, .2)) + Pencil.Line([(-4, 10), (0, 12), (4, 10)], Ink, 2)
        + FaceMarks.Blush(-16, 6, 4) + FaceMarks.Blush(16, 6, 4)
        + Text.Write("z", 31, -18, 17, White, outline: SoftInk, outlineWidth: 2) + Text.Write("Z", 44, -33, 21, White, outline: SoftInk, outlineWidth: 2.2);

    public static string HungClock(string seconds, double part) => Hanging.Thread(570, 0, 46)
        + Group(seconds == "" ? SleepingClock() : Clock() + ClockRim(part) + Text.Write(seconds, 0, 9, 25), 570, 76);

    /// <summary>The villain's life; `saved` is what the next blow will take.</summary>
    public static string Life(double part, double saved = 0, string note = "7,240 / 12,000", string noteColour = SoftInk)
    {
        string left = Paper.Cut(RoundBox(2.5, 2.5, 419 * (part - saved), 7, 3.5), Gauges.Life, 0, lineWidth: 1, inset: .8, crayon: .35, lit: .25);
        return Group(Cards.Tag(456, 42, colour: "#F5E6CB") + Text.Write("くしゃくしゃ大王", 16, 19, 15, anchor: Anchor.Start) + Text.Write(note, 440, 18, 13, noteColour, Anchor.End)
            + Group(Gauges.Gauge(saved > 0 ? Parcels.YellowCord : Gauges.Life, 424, part, 12) + (saved > 0 ? left : ""), 16, 24), 92, 262);
    }

    public static string FeverBar(string label, string flags) => Group(Cards.Chip(label, "#D8574A", 18, 122, 32), 14, 944) + Group(flags, 148, 950);

    /// <summary>Leader and sub with their skills; a full one glows.</summary>
    public static string TeamCards(double leader = 1, double sub = .62, string note = "スキル つかえる！", string mood = "") =>
        Leader("hinoko", leader, note, mood) + Sub("nami", sub, note, mood);

    private static string Leader(string who, double part, string note, string mood) => Member(who, part, note, mood, "リーダー", Gold, new(16, 1008, 322, 116), true);

    private static string Sub(string who, double part, string note, string mood) => Member(who, part, note, mood, "サブ", "#F5E6CB", new(352, 1020, 272, 104), false);

    private readonly record struct Place(double X, double Y, double Width, double Height);

    private static string Member(string who, double part, string note, string mood, string role, string roleColour, Place p, bool large)
    {
        var recipe = Troupe.Characters[who];
        var panel = Panels[recipe.Panel];
        var totem = Totem.Of(recipe.Totem, recipe.Panel);
        bool full = part >= 1;
        double x = p.X, y = p.Y, words = x + (large ? 130 : 109);
        var shoulders = RoundPolygon([(x + 2, 900), (x + p.Width - 2, 900), (x + p.Width - 2, y + p.Height - 2), (x + 2, y + p.Height - 2)], 12);
        return Group(MemberCard(p.Width, p.Height, panel, full), x, y) + (full ? Light.Patch(x + 274, y + 36, 36, 36, "#FFF3B0", 12, .9) : "")
            + Group(Light.Cast(totem.Shapes, 3, 2.4, .4) + totem.Picture, x + (large ? 222 : 204), y + (large ? -24 : 6), large ? 1.06 : .6)
            + Clip(shoulders, Group(People.Shoulders(who, mood), x + (large ? 66 : 54), y + (large ? 62 : 70), large ? .98 : .7))
            + Group(Cards.Chip(role, roleColour, large ? 13 : 12.5), words, y + 7)
            + Text.Write(recipe.Name, words + 1, y + 54, large ? 25 : 20, White, Anchor.Start, outline: panel.Dark, outlineWidth: 3.4)
            + Group(Gauges.Gauge(panel.Base, large ? 176 : 148, Math.Min(1, part), 20, full ? note : "スキル", full), words, y + (large ? 80 : 70))
            + (full ? Bits.Sparkle(x + p.Width - 6, y + 6, 10) + Bits.Sparkle(x + 6, y + 10, 9) + Bits.Sparkle(x + p.Width - 12, y + p.Height - 8, 8) : "");
    }

    /// <summary>The card of a member from 0, 0; while his skill is full it glows.</summary>
    internal static string MemberCard(double width, double height, Panel panel, bool full)
    {
        var card = RoundBox(0, 0, width, height, 16);
        return (full ? Light.Glow(card, "#FFDC6E", 11, 1, 5) : "") + Paper.Cut(card, Mix(panel.Base, panel.Light, full ? .45 : .25), 2.8, lineWidth: 1.4, inset: 3,
            inside: Light.Rays(60, 70, 400, 18, "#FFFDF2", full ? .35 : .16), edgeColour: full ? "#FFF3C4" : Edge, shadow: (4, 4, .4), crayon: .25);
    }
}
