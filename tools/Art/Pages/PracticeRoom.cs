namespace Rokkaku.Art.Pages;

/// <summary>
/// Draws parts of the pages on which characters grow: a practice hall with a mirror and a rail, and a paper flower that opens for a new rank or
/// a higher level cap.
/// </summary>
internal static class PracticeRoom
{
    /// <summary>Size of the practice hall, which begins at 0, 0.</summary>
    public const double Width = 540, Height = 402;

    private static readonly string[] Blossom = ["#A83A5E", "#E0708E", "#F8B8C6", "#F2C54E", "#FFF8DC"];

    /// <summary>Where the flower opens, in the coordinates of the page, which is 640 x 1138.</summary>
    private const double FlowerX = 320, FlowerY = 548;

    public static string Hall()
    {
        const double Floor = Height * .79;
        string gaps = Each(Enumerable.Range(-9, 19), i => Xml($"M{Width / 2 + i * 40} {Height * .77}L{Width / 2 + i * 62} {Height + 8}"));
        return Xml($"""<rect width="{Width}" height="{Height}" fill="#7FAFA4"/>""") + Repeat(14, i => Xml($"""<path d="M{10 + i * 38} 0V{Floor}" stroke="#9CC4B8" stroke-width="13" opacity=".5"/>"""))
            + Mirror(Floor - 22) + Paper.Cut(RoundBox(-10, Floor - 10, Width + 20, 14, 2), "#F2E4C4", 1.4, "#B98A5A")
            + Paper.Cut(RoundBox(-10, Floor, Width + 20, Height, 0), "#D9A872", 0, Paper.NoLine, crayon: .12, inside: $"""<path d="{gaps}" stroke="#8F6240" stroke-width="1.7" opacity=".5"/>""")
            + Each([26, 336, Width - 30], x => Paper.Cut(RoundBox(x, Floor - 78, 8, 26, 3), "#8A6446", 1.3))
            + Paper.Cut(RoundBox(-10, Floor - 84, Width + 20, 10, 5), "#C98E52", 1.8, shadow: (5, 4, .35), crayon: .25);
    }

    /// <summary>The backdrop of rarity breaks: a hill under the stars, as large as the practice hall.</summary>
    public static string Night() => Clip(RoundBox(0, 0, Width, Height, 12), Light.Radial(360, 150, 420, [(0, "#5B7BB0"), (1, "#1F3560")], 0, 0, Width, Height)
        + Each([(34, 96, 9), (250, 52, 9), (512, 262, 9)], star => Scenery.Hanging.Star(star.Item1, star.Item2, star.Item3))
        + Paper.Cut(SmoothShape([(-30, 316), (190, 290), (Width + 30, 330), (Width + 30, Height + 30, 1), (-30, Height + 30, 1)]), "#3F6E68", 2.4));

    /// <summary>The sky at dawn, in whose light the flower opens.</summary>
    public static string Dawn() =>
        Light.Radial(FlowerX, FlowerY, 640, [(0, "#FFE2A0"), (.4, "#C9687A"), (.56, "#5B4A78"), (.74, "#223558"), (1, "#0E1830")]) + Light.Rays(FlowerX, FlowerY, 900, 24, "#FFE9B8", .1);

    /// <summary>The hill at dawn, on which the characters stand who look at the flower.</summary>
    public static string Hill() => Paper.Cut(SmoothShape([(-150, 1310, 1), (-150, 918, 1), (100, 870), (320, 842), (540, 870), (790, 918, 1), (790, 1310, 1)]), "#3E5A70", 2.4, shadow: (-6, 8, .4), crayon: .2, lit: .5, step: 8,
        inside: Light.Patch(FlowerX, 850, 250, 60, "#FFD08A", 30, .8));

    /// <summary>The sparks around the open flower, whose middle is 0, 0. The nearer ones are larger.</summary>
    public static string Sparks()
    {
        string[] papers = ["#F2C54E", "#F8B8C6", "#FFF3C4"];
        double[] far = [326, 372, 346, 418, 334, 446, 360, 398];
        return Repeat(44, i =>
        {
            double angle = (i + .5) * 360 / 44, radius = far[i % far.Length], size = 1.15 - (radius - 326) / 190;
            var (sin, cos) = Math.SinCos(double.DegreesToRadians(angle));
            return Light.Patch(radius * cos, radius * sin, 5 * size, 5 * size, "#FFD873", 5, .8)
                + Group(Paper.Cut(RoundPolygon([(0, -13), (5, 0), (0, 13), (-5, 0)], 1), papers[i % 3], 1.3, lineWidth: .7), radius * cos, radius * sin, size, angle + 90);
        });
    }

    /// <summary>A small flower that hangs on a thread. Its middle is at 0, 0.</summary>
    public static string HungFlower(string panel)
    {
        const double Radius = 50;
        var (own, light, dark) = (Panels[panel].Base, Panels[panel].Light, Panels[panel].Dark);
        return Scenery.Hanging.Thread(0, -300, -Radius) + Light.Patch(0, 0, Radius, Radius, own, Radius * .3, .55)
            + Each([dark, own, Lighter(light, .5)], (colour, ring) => Ring(Radius, 13, colour, 1 - ring * .25, Math.Max(.06, 1 - (ring + 1.55) * .25), ring % 2, 1.4));
    }

    /// <summary>A paper tube that holds a glass marble up to its middle. Its foot is at 0, 0.</summary>
    public static string Tube() => Paper.Cut(RoundPolygon([(-24, -44), (24, -44), (21, 0), (-21, 0)], 3), Blossom[1], 2, shadow: (3, 3, .4), crayon: .25, lineWidth: 1.2,
        inside: Patterns.Of("flower", (-26, -46, 26, 2), "#FFE3EA", 13, .6)) + Paper.Cut(RoundBox(-26, -47, 52, 7, 3), "#FFF3DC", 1.4, lineWidth: .8);

    /// <summary>The opening of the tube, which is seen while there is no marble in it.</summary>
    public static string TubeInside() => Paper.Cut(Ellipse(0, -46, 24, 8), "#5A2440", 1.8, lit: 0);

    private static string Mirror(double low)
    {
        var glass = SmoothShape([(74, low, 1), (74, 110), (112, 46), (190, 22), (268, 46), (306, 110), (306, low, 1)]);
        var (definition, fill) = Light.Gradient(190, 150, 230, [(0, "#FFFDF0"), (.6, "#E4F0EA"), (1, "#B9D8D6")]);
        string Shine(double x, double width) => Paper.Flat(Polygon([(x, -20), (x + width, -20), (x + width - 190, 400), (x - 190, 400)]), "#FFFFFF", .5);
        return Light.DropShadow(glass, 5, 5, .35, 9) + Paper.Bordered(glass, Edge, 19) + Paper.Bordered(glass, Gold, 14) + Pencil.Inside(glass, DarkGold, 1.4, -6, .7, 3)
            + definition + Paper.Flat(glass, fill) + Clip(glass, Shine(250, 26) + Shine(296, 10));
    }

    /// <summary>A training book that lies flat, with its spine or its pages to the front. It stands on 0, 0.</summary>
    public static string Book(bool showsPages)
    {
        string inside = showsPages
            ? Paper.Flat(RoundBox(-44, -11.6, 82, 8.2, 0), "#FFF6E2") + Pencil.Line([(-42, -9), (37, -9)], "#D9BD92", .8) + Pencil.Line([(-42, -6.3), (37, -6.3)], "#D9BD92", .8)
            : Paper.Flat(RoundBox(-33, -17, 4, 19, 0), "#F7D774") + Paper.Flat(RoundBox(29, -17, 4, 19, 0), "#F7D774") + Paper.Flat(RoundBox(-13, -11.4, 26, 7.6, 2), "#FFF6E2")
                + Paper.Flat(Star(0, -7.5, 3.4), "#3F6B30");
        return Paper.Cut(RoundBox(-42, -15, 84, 15, showsPages ? 3 : 5), Green, 1.7, shadow: (2, 1.8, .36), lineWidth: .9, crayon: .2, inside: inside);
    }

    /// <summary>A spark for each rarity break of a character. Sparks shine when the character has all of them.</summary>
    public static string Spark(bool isThere, bool isShining = false)
    {
        var spark = Star(0, 0, 11, .42, 1.5, 4);
        if (!isThere) return Paper.Bordered(spark, Edge, 2.6) + Paper.Flat(spark, "#CDB287");
        return (isShining ? Light.Glow(spark, "#FFC845", 4.4, .9, 2) : "") + Paper.Cut(spark, "#F7CB4E", 1.7, "#8E5218", .9, lit: .5, shadow: (1.6, 1.3, .35));
    }

    /// <summary>One ring of the folded flower. Ring 0 is the outermost, and light comes from the middle.</summary>
    public static string FlowerRing(int ring, double radius = 250, int petals = 24)
    {
        const double Core = .4;
        double step = (1 - Core) / Blossom.Length;
        string drawing = Ring(radius, petals, Blossom[ring], 1 - ring * step, Math.Max(.06, 1 - (ring + 1.55) * step), ring % 2, 2);
        // The innermost ring also draws the light, so that no gap shows around a character's head.
        return ring < Blossom.Length - 1 ? drawing : Light.Patch(0, 0, radius * .5, radius * .5, "#FFFBE0", 10) + drawing + Light.Patch(0, 0, radius * .4, radius * .4, "#FFFBE0", 22);
    }

    private static string Ring(double radius, int petals, string colour, double outer, double low, int turn, double edge)
    {
        var sides = Petals(radius, petals, outer, low, turn).ToArray();
        return Light.DropShadow([.. sides.Select(s => s.Whole)], radius * .012 + 1, radius * .014 + 1, .4, edge) + Each(sides, s => Paper.Bordered(s.Whole, Edge, edge * 2))
            + Each(sides, s => Paper.Flat(s.Whole, Lighter(colour, .14)) + Paper.Flat(s.Shaded, Darker(colour, .16), .75));
    }

    /// <summary>The dashed outline of a flower that hasn't opened yet.</summary>
    public static string Wish(double radius = 122)
    {
        string Ring(double outer, double low, int ring) => Each(Petals(radius, 18, outer, low, ring), s =>
            Xml($"""<path d="{s.Whole}" fill="#FFF3C4" fill-opacity=".07" stroke="#FFF3C4" stroke-width="{2.2 - ring * .4}" stroke-dasharray="6 4.4" stroke-linecap="round"/>"""));
        return Light.Patch(0, 0, radius * .8, radius * .8, "#FFE9A8", radius * .3, .3) + Ring(1, .6, 0) + Ring(.7, .3, 1);
    }

    private static IEnumerable<(Outline Whole, Outline Shaded)> Petals(double radius, int count, double outer, double low, int ring)
    {
        double half = 180.0 / count, middle = outer - (outer - low) * .34;
        for (int i = 0; i < count; i++)
        {
            double angle = i * 2 * half + ring * half;
            OutlinePoint foot = Effects.EffectParts.At(radius * low, angle), tip = Effects.EffectParts.At(radius * outer, angle), side = Effects.EffectParts.At(radius * middle, angle + half * .96);
            yield return (RoundPolygon([foot, Effects.EffectParts.At(radius * middle, angle - half * .96), tip, side], radius * .012), Polygon([foot, tip, side]));
        }
    }
}
