using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>Draws the shelves of furniture. Behind each piece is the wallpaper of its series.</summary>
public static class Shelves
{
    private const double Width = 114, Height = 146, StripWidth = 344, StripHeight = 76;

    public static readonly Box Field = (-10, -10, Width + 10, Height + 10);

    public static readonly Box StripField = (-4, -4, StripWidth + 4, StripHeight + 4);

    public static readonly Box GlowField = (-24, -24, Width + 24, Height + 24);

    /// <summary>The wallpaper for each series, by its number. The series of the halls begin at 101.</summary>
    public static readonly IReadOnlyDictionary<int, Wallpaper> Papers = new Dictionary<int, Wallpaper>
    {
        [1] = new("#F6E3BC", "dots"),
        [2] = new("#F4BFAE", "stripes"),
        [3] = new("#A9A6D6", "stars"),
        [4] = new("#F3D9A4", "tiles"),
        [5] = new("#9CCBD6", "waves"),
        [6] = new("#BCD3A0", "leaves"),
        [7] = new("#E9C3D6", "notes"),
        [8] = new("#C6DCEA", "snow"),
        [9] = new("#B3A3C4", "moons"),
        [10] = new("#8F9AC8", "hex"),
        [11] = new("#F2CBC4", "flowers"),
        [12] = new("#F6D88E", "suns"),

        [101] = new("#E9D3B0", "tiles"),
        [102] = new("#C3AED0", "hex"),
        [103] = new("#B9D6D0", "dots"),
        [104] = new("#EEC3A8", "stripes"),
    };

    public static string Compartment(Wallpaper paper) => Behind(RoundBox(0, 0, Width, Height, 11), paper, Width, Height);

    /// <summary>The wide strip for the banner of a whole series.</summary>
    public static string Strip(Wallpaper paper) => Behind(RoundBox(0, 0, StripWidth, StripHeight, 11), paper, StripWidth, StripHeight);

    /// <summary>The light behind the compartment of a highlighted piece.</summary>
    public static string Glow()
    {
        var shape = RoundBox(0, 0, Width, Height, 11);
        return Light.Glow(shape, "#FFC94A", 7, 1, 6) + Bordered(shape, "#FFDF7A", 9);
    }

    private static string Behind(Outline shape, Wallpaper paper, double width, double height) => Bordered(shape, Edge, 4.6) + Clip(shape, paper.Paper(width, height)
            + Xml($"""<rect y="{height - 27}" width="{width}" height="27" fill="#C9955E"/><path d="M0 {height - 27}H{width}" stroke="{Edge}" stroke-width="2" opacity=".8"/>""")
            + Light.Blur(Xml($"""<path d="M-9 -14H{width + 9}V7H-9Z" fill="#5A3426"/>"""), (-9, -14, width + 9, 8), 5))
        + Pencil.Inside(shape, "#8A6446", 1.3, .6, .6, 3);
}
