using static Rokkaku.Art.Effects.EffectParts;

namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Hinoko's and Don's skills, such as fireworks, drumsticks and earplugs.</summary>
internal static class Fireworks
{
    private static readonly string[] Festive = ["#DB5A4B", "#FFF3DC", "#F2B83E", "#FFF3DC"];
    private static readonly (double Reach, string Colour)[] Wreaths = [(1, "#F2B83E"), (.74, "#DB5A4B"), (.5, "#FFF3DC")];

    /// <summary>A drumstick with its tip at 0, 0.</summary>
    public static string Bachi(double length = 92) =>
        Paper.Cut(SoftStrip(length, 5.2, 7.4), "#E3B57C", 2, crayon: .3, shadow: (3, 2.6, .4), inside: Xml($"""<path d="M-12 {length - 26}h24v12h-24z" fill="#D8574A"/>"""));

    public static string Rosette(double radius = 60) => Ring(radius * .4, radius, 32, Festive, -270, 90);

    /// <summary>One fold of a rosette that has burst, standing on its narrow end.</summary>
    public static string Pleat(string colour) =>
        Paper.Cut(RoundPolygon([(-4, 0), (-8, -30), (0, -34), (8, -30), (4, 0)], 1.5), colour, 1.6, lineWidth: .8, shadow: (2, 1.8, .35),
            inside: Xml($"""<path d="M0 -40H10V2H0Z" fill="{Darker(colour, .3)}" opacity=".3"/>"""));

    /// <summary>A piece of cotton wool for one ear.</summary>
    public static string Plug() =>
        Paper.Cut(SmoothShape(Wavy(10, 10, .84)), "#FFFDF6", 1.3, line: "#C9B49A", lineWidth: 1, shadow: (1.6, 1.4, .4))
            + Pencil.Line([(-4, -1), (0, 3), (4, -2)], "#D9C8B0", 1.4, .9);

    /// <summary>Cotton wool in both ears of a piece.</summary>
    public static string Plugs() => Group(Plug(), -27, 15) + Group(Plug(), 30, 11, .9);

    /// <summary>A long petal of a firework, pointing right.</summary>
    public static string Petal(double length, double width, string colour)
    {
        OutlinePoint[] way = [(0, 0), (length / 2, 0), (length, 0)];
        return Pencil.Line(way, Edge, width + 3.4, 1, .6, ends: (.3, .4)) + Pencil.Line(way, colour, width, 1, .6, ends: (.15, .25));
    }

    /// <summary>One of the firework's three wreaths of petals, which lie inside one another; 0 is the outermost.</summary>
    public static string Wreath(int which, double radius = 200, int petals = 14)
    {
        const double Free = 20;
        var (reach, colour) = Wreaths[which];
        return Repeat(petals, i => Group(Group(Petal((radius - Free) * reach, 17 * (1 - which * .16), colour), Free), turn: 360 * (i + which * .5) / petals));
    }

    /// <summary>The last sparks of the firework, which hang down like a willow.</summary>
    public static string Willow()
    {
        string Strip(int k, int from, int to, double width)
        {
            OutlinePoint[] all = [(9 * k, 22), (18 * k, 40), (24 * k, 84), (25.4 * k, 138), (25.6 * k, 196 - Math.Abs(k) * 7)];
            var way = all[from..to].Select(p => p + (0, Math.Abs(k) * 3 - 110)).ToArray();
            return Pencil.Line(way, Edge, width + 3.4, 1, .5, ends: (.2, .3)) + Pencil.Line(way, Festive[(k + 6) % 3], width, 1, .5, ends: (.1, .2));
        }
        return Each(Enumerable.Range(-6, 13), k => Strip(k, 1, 4, 7) + Strip(k, 2, 5, 9));
    }
}
