namespace Rokkaku.Art.Pages;

/// <summary>Draws the front of the house, into which the characters' windows are set. Its wall and ledges can be repeated side by side.</summary>
internal static class HouseFront
{
    public const double Width = 660, Height = 85;

    private const double Plank = 17, Wave = 33;

    public static string Wall(string colour)
    {
        string Seams(double down) => Repeat((int)(Height / Plank), i => Xml($"M0 {i * Plank + down}H{Width}"));
        return Xml($"""<rect width="{Width}" height="{Height}" fill="{colour}"/><path d="{Seams(8)}" stroke="{Darker(colour, .32)}" stroke-width="1.6" opacity=".5"/>""")
            + Xml($"""<path d="{Seams(9.6)}" stroke="{Lighter(colour, .5)}" stroke-width="1.4" opacity=".45"/>""");
    }

    /// <summary>The ledge between two floors, with a scalloped edge.</summary>
    public static string Ledge(string colour)
    {
        const double End = Width + Wave;
        var hem = Enumerable.Range(0, (int)((End + Wave) / Wave)).SelectMany(i => (OutlinePoint[])[(End - (i + .5) * Wave, 20), (End - (i + 1) * Wave, 12, 1)]);
        return Paper.Cut(SmoothShape([(-Wave, 0, 1), (End, 0, 1), (End, 12, 1), .. hem]), colour, 2, lineWidth: 1, crayon: .2, shadow: (4, 4, .4));
    }

    /// <summary>The sign with the name of a group, which hangs on two strings; 140 wide.</summary>
    public static string Sign(string colour) => Each([28, 112], x => Pencil.Line([(x, -30), (x, 4)], "#FFF4DC", 2.4, 1, .01))
        + Paper.Cut(RoundBox(0, 0, 140, 42, 12), colour, 2.6, lineWidth: 1.4, inset: 4, crayon: .25, shadow: (5, 5, .45));
}
