namespace Rokkaku.Art.Widgets;

/// <summary>Draws small marks that lie on other things, around 0, 0.</summary>
public static class Marks
{
    /// <summary>The red badge for news. The game writes a number or a sign on it.</summary>
    public static string Badge() => Paper.Cut(RoundBox(-12.5, -12.5, 25, 25, 12.5), Danger, 2, shadow: (1.8, 1.4, .4), lineWidth: .9, crayon: .2, lit: .25);

    public static string New() => Group(Paper.Cut(Star(0, 0, 21, .84, 2, 12), Danger, 2, shadow: (2, 1.6, .4), crayon: .25)
        + Icons.Icon.Digits("NEW", 13, "#FFF3B8", "#8A2F2C"), turn: -12);

    public static string Lock(double size = 40) => Group(Pencil.EdgedStrip([(-8, 0), (-8, -9), (0, -15.4), (8, -9), (8, 0)], "#8C98A8", 4.6)
        + Paper.SmallPiece(RoundBox(-14, -3, 28, 21, 4), Gold, Paper.Low) + CommonParts.Dot(0, 5.6, 3, Ink)
        + $"""<path d="M0 6V11.4" stroke="{Ink}" stroke-width="2.8" stroke-linecap="round"/>""", scale: size / 40);

    /// <summary>The dot for one page of several; that of the open page is larger.</summary>
    public static string PageDot(bool isOpen) => Paper.Cut(Hexagon(isOpen ? .21 : .13), isOpen ? "#E8924A" : "#D9BD92", 1.4, shadow: (1.2, 1, .3), lineWidth: .7);
}
