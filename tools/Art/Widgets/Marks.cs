namespace Rokkaku.Art.Widgets;

/// <summary>Small marks on other things, around 0, 0.</summary>
public static class Marks
{
    /// <summary>What a badge says about so many waiting things: nothing for none, "99+" at most.</summary>
    public static string Count(int waiting) => waiting switch { <= 0 => "", > 99 => "99+", _ => waiting.ToString() };

    /// <summary>A number, or "!" for something that waits.</summary>
    public static string Badge(string words, double radius = 12.5)
    {
        double width = Math.Max(2 * radius, Text.Width(words, radius * 1.25) + radius * .9);
        return Paper.Cut(RoundBox(-width / 2, -radius, width, 2 * radius, radius), Danger, 2, shadow: (1.8, 1.4, .4), lineWidth: .9, crayon: .2, lit: .25)
            + Text.Write(words, 0, radius * .45, radius * 1.25, "#FFFDF4");
    }

    public static string New(double size = 44) => Group(Paper.Cut(Star(0, 0, 21, .84, 2, 12), Danger, 2, shadow: (2, 1.6, .4), crayon: .25)
        + Icons.Icon.Digits("NEW", 13, "#FFF3B8", "#8A2F2C"), scale: size / 44, turn: -12);

    public static string Lock(double size = 40) => Group(Pencil.Rope([(-8, 0), (-8, -9), (0, -15.4), (8, -9), (8, 0)], "#8C98A8", 4.6)
        + Paper.Slip(RoundBox(-14, -3, 28, 21, 4), Gold, Paper.Low) + Bits.Dot(0, 5.6, 3, Ink)
        + $"""<path d="M0 6V11.4" stroke="{Ink}" stroke-width="2.8" stroke-linecap="round"/>""", scale: size / 40);

    /// <summary>Which of some pages is open.</summary>
    public static string PageDots(int count, int open, double gap = 22) => Repeat(count, i => Paper.Cut(
        Hexagon(i == open ? .21 : .13).Move((i - (count - 1) / 2.0) * gap, 0), i == open ? "#E8924A" : "#D9BD92", 1.4, shadow: (1.2, 1, .3), lineWidth: .7));
}
