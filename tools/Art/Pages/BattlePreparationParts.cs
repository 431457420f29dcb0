using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Screens;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Pages;

/// <summary>Whether a packet is closed, torn open, or tied up because it can't be taken.</summary>
internal enum PacketState { Closed, Torn, Locked }

/// <summary>Draws parts of the page before a battle: the curtain, the backdrops behind it, and the drawer with packets of boosts.</summary>
internal static class BattlePreparationParts
{
    private const double Top = 40, Hem = 530;
    private const int Waves = 6;

    /// <summary>The edges of the curtain's halves from top to bottom: how far each reaches in at which height.</summary>
    private static readonly (double In, double Y)[] Left = [(156, Top), (132, 200), (116, 380), (138, Hem)], Right = [(150, Top), (138, 200), (132, 380), (152, Hem)];

    /// <summary>One half of the curtain, drawn aside so that the villain behind it can be seen; -1 is the left half.</summary>
    public static string Curtain(int side)
    {
        var edge = side < 0 ? Left : Right;
        double X(double x) => side < 0 ? x : ScreenWidth - x;
        double At(double y)
        {
            int i = Math.Clamp(Array.FindIndex(edge, e => e.Y >= y), 1, edge.Length - 1);
            return edge[i - 1].In + (edge[i].In - edge[i - 1].In) * (y - edge[i - 1].Y) / (edge[i].Y - edge[i - 1].Y);
        }
        double end = edge[^1].In;
        var hem = Enumerable.Range(0, Waves).SelectMany(i => (OutlinePoint[])[(X(end * (1 - (i + .5) / Waves)), Hem + 11), (X(end * (1 - (i + 1.0) / Waves)), Hem - 1, 1)]);
        var cloth = SmoothShape([(X(-14), Top, 1), (X(edge[0].In), Top, 1), .. edge[1..^1].Select(e => new OutlinePoint(X(e.In), e.Y)), (X(end), Hem, 1), .. hem.SkipLast(1), (X(-14), Hem, 1)]);
        string Fold(int i, double right, string colour, double width, double opacity) => Pencil.Line(Enumerable.Range(0, 7).Select(k => Top + (Hem - Top) * k / 6)
            .Select(y => new OutlinePoint(X(Math.Max(At(y), 2) * (i + .5) / (Waves + .1) + right), y)), colour, width, opacity, .1);
        string folds = Repeat(Waves, i => Fold(i, 0, "#7E2F30", 5, .5) + Fold(i, 8, "#7E2F30", 3, .3) + Fold(i, -9, "#E58E7C", 4, .5));
        string trim = Pencil.Line([(X(end + 4), Hem - 20), .. Enumerable.Range(0, Waves).Select(i => new OutlinePoint(X(end * (1 - (i + .5) / Waves)), Hem - 9 + i % 2 * 2)), (X(-14), Hem - 18)], Gold, 7, 1, .01);
        return Paper.Cut(cloth, Palette.Curtain, 2.6, inside: folds + trim, shadow: (5, 7, .45), crayon: .14, step: 7);
    }

    /// <summary>The backdrop behind bosses: a night with a large moon.</summary>
    public static string Night() => Light.Radial(340, 300, 380, [(0, "#7D84C4"), (.5, "#4F5A9A"), (1, "#2F3766")])
        + Hanging.Star(166, 158, 11) + Hanging.Star(184, 214, 7) + Hanging.Star(484, 168, 9)
        + Light.Patch(344, 306, 170, 170, "#FFE9A8", 26, .7) + Paper.Cut(Ellipse(344, 306, 162), "#FBE7B0", 3.2, "#D9AE5A", 1.5, 6, shadow: (4, 8, .35), crayon: .1, lit: .5)
        + Landscape.Hills(470, 8, 4, "#4F6A86", 600) + Landscape.House(168, 486, .9, "#8E9AB8", "#5F6C98") + Landscape.House(480, 482, .8, "#8E9AB8", "#5F6C98");

    /// <summary>The backdrop of contests: hills in the open air, with notes in the sky.</summary>
    public static string OpenAir() => Landscape.Sky(344, 300, 300, 178, 146, 112) + Hanging.Cloud(186, 206, .6, from: 0) + Hanging.Cloud(476, 180, .7, from: 0)
        + Landscape.Hills(470, 8, 4, "#9CBBA2", 600) + Landscape.House(172, 486, .9, "#F3E2C4", "#C9705C") + Landscape.Tree(486, 486, .9)
        + Group(Icon.Of("music", 36), 206, 300, turn: -12) + Group(Icon.Of("music", 30), 452, 150, turn: 10);

    /// <summary>The floor in front of the curtain.</summary>
    public static string Boards() => Landscape.Boards(514, 880, "#C9945F", Light.Patch(330, 640, 250, 120, "#FFF3C4", 40, .6));

    /// <summary>The edge of the stage with its open drawer, but without the front of the drawer.</summary>
    public static string Drawer() => Paper.Cut(RoundBox(-14, 838, 668, 200, 4), "#A9764A", 2.6, shadow: (-3, 4, .35), crayon: .25,
            inside: Repeat(10, i => Xml($"""<path d="M{20 + i * 62} 820V1010" stroke="#7E5232" stroke-width="2" opacity=".5"/>""")))
        + Paper.Flat(RoundBox(14, 852, 612, 120, 12), "#4A2F26");

    public static string DrawerFront() => Paper.Cut(RoundBox(8, 920, 624, 110, 14), "#D3AE80", 2.8, shadow: (-2, 4, .45), crayon: .25, lineWidth: 1.3, inset: 4);

    /// <summary>A packet with a boost for the battle, around 0, 0. `kind` 0 is for strength, 1 for coins, 2 for time and 3 for skills.</summary>
    public static string Packet(int kind, PacketState state, bool hasWord = true)
    {
        string colour = Mix(((string[])["#DE7C78", "#E9A04C", "#5FA6A0", "#6E86C4"])[kind], "#B9AC9A", state == PacketState.Locked ? .72 : 0);
        string sign = kind switch { 0 => WarningParts.Weight(), 1 => Icon.Of("coin", 42), 2 => Icon.Of("clock", 42), _ => Bulb() };
        bool isTorn = state == PacketState.Torn;
        IEnumerable<OutlinePoint> Zigzag(double y, double up) => Enumerable.Range(0, 11)
            .Select(i => new OutlinePoint(-42 + 8.4 * i, y + (i % 2 == 0 ? 0 : up)));
        OutlinePoint[] top = isTorn ? [(-42, -37), (-26, -33), (-10, -39), (8, -34), (24, -40), (42, -35)] : [.. Zigzag(-50, -4)];
        string seals = Each((int[])(isTorn ? [42] : [-42, 42]), y => Xml($"""<path d="M-50 {y}H50" stroke="{Lighter(colour, .4)}" stroke-width="2" opacity=".8"/>"""));
        return (isTorn ? Paper.Cut(RoundPolygon([(-41, -30), (-40, -47), (-20, -51), (2, -47), (22, -52), (40, -46), (41, -30)], 1), Darker(colour, .3), 2, shadow: (2, 2, .3)) : "")
            + Paper.Cut(RoundPolygon([.. top, .. Zigzag(50, 4).Reverse()], .8), colour, hasWord ? 2.2 : 3.4, shadow: (3, 2.6, .4), crayon: .25, lineWidth: 1.2, inside: seals + Paper.Flat(Ellipse(0, 76, 60, 34), Darker(colour, .14), .5))
            + (hasWord ? "" : Paper.Cut(Ellipse(0, 0, 33), "#FFF6E2", 2, "#C49A6A", 1.4) + Group(sign, 0, 0, 1.16))
            + (!hasWord ? "" : Paper.Cut(Ellipse(0, -6, 28), "#FFF6E2", 1.8, "#C49A6A", 1) + Group(sign, 0, -6, .96) + Text.Write("もと", 0, 38, 15, "#FFFDF4", outline: Darker(colour, .5), outlineWidth: 2.2)) + (state == PacketState.Locked ? TiedUp() : "");
    }

    /// <summary>The lit place below a packet that is open, 100 x 100.</summary>
    public static string LitPlace()
    {
        var place = RoundBox(0, 0, 100, 100, 16);
        return Light.Glow(place, "#FFC94A", 7, 1, 3) + Paper.Flat(RoundBox(-3, -3, 106, 106, 18), "#FFE48A") + Paper.Flat(place, "#FBEBC4");
    }

    private static string TiedUp() => Each((OutlinePoint[][])[[(-43, -12), (-12, -52)], [(27, 53), (43, 33)], [(-8, -52), (43, -14)]], rope => Pencil.EdgedStrip(rope, "#D9B98C", 4)) + Group(Marks.Lock(38), 26, -28);

    private static string Bulb() => Paper.SmallPiece(SmoothShape([(0, -19), (12, -14), (15, -3), (8, 6), (6, 11, 1), (-6, 11, 1), (-8, 6), (-15, -3), (-12, -14)]), "#FFE48A", null, 1.6, DarkGold)
        + CommonParts.DotEye(-5, -4, 2) + CommonParts.DotEye(5, -4, 2) + Paper.SmallPiece(RoundBox(-6.5, 11, 13, 8, 2.4), "#8C98A8", null, 1.3);

    /// <summary>The shoes of a character behind the curtain, standing on 0, 0. The rest of the character is hidden.</summary>
    public static string Shoes(string name) => Clip(RoundBox(-60, -34, 120, 60, 0), People.Standing(name, 0, 0));
}
