using Rokkaku.Art.Puppets;

namespace Rokkaku.Art.Pages;

/// <summary>Draws the shop in a magician's hat.</summary>
internal static class HatShop
{
    private const double Width = 256, Height = 260;

    /// <summary>The magician, who comes out of his hat. The hat's edge is at 0.</summary>
    public static string Magician() => Clip(RoundBox(-160, -330, 320, 330, 0), Group(People.Actor("doron", "joy"), -4, 140, 1.02));

    /// <summary>The stage on which the shop's first offer stands.</summary>
    public static string Stage() => Clip(RoundBox(0, 0, Width, Height, 14), Light.Radial(Width / 2, 145, 190, [(0, "#FFF6DA"), (.45, "#B79BC9"), (1, "#5D4182")], 0, 0, Width, Height)
        + Light.Rays(Width / 2, 145, 260, 20, "#FFF6E4", .16) + Paper.Cut(Ellipse(Width / 2, Height, 118).Resize((1, .16), 0, Height), "#8F6DB3", 2.4, shadow: (-2, 3, .3)));

    public static string Curtain() => Clip(RoundBox(0, 0, Width, Height, 14), Each([-1, 1], side =>
    {
        double X(double x) => Width / 2 + side * x;
        return Paper.Cut(SmoothShape([(X(Width / 2 + 6), -8, 1), (X(Width / 2 - 58), -8, 1), (X(Width / 2 - 36), 50), (X(Width / 2 - 4), 92), (X(Width / 2 + 6), 96, 1)]), "#B5445E", 2, shadow: (4, 4, .4), crayon: .3);
    }));

    /// <summary>A paper sign that says "buy".</summary>
    public static string Sign() => Paper.Cut(RoundBox(-31, -44, 62, 88, 2), "#FFFDF8", 2, "#C9B79A", shadow: (3, 3, .4)) + Text.Write("買", 0, 18, 50, "#2F282F");

    public static string Band() => Paper.Cut(RoundBox(-306, -30, 612, 60, 3), Gold, 2.6, lineWidth: 1.4, inset: 3.4, shadow: (4, 4, .4), crayon: .2);
}
