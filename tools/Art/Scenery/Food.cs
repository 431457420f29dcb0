/*
 * Each picture is SVG text in which later pieces paint over earlier ones, so the candles and the
 * cuts in the crust come last.
 */
namespace Rokkaku.Art.Scenery;

/// <summary>Draws food: a cake that stands on 0, 0, and loaves around (x, y).</summary>
public static class Food
{
    public static string Cake() => Paper.SmallPiece(RoundBox(-17, -14, 34, 14, 3), Cream, null, 1.2, "#C9A57A") + Paper.SmallPiece(RoundBox(-11, -25, 22, 12, 3), Pink, null, 1.2)
        + Each([-6, 0, 6], x => Pencil.Firm([(x, -25), (x, -32)], Blue, 2.4) + Paper.Flat(Ellipse(x, -34.4, 1.8, 2.8), "#F7A83C"));

    /// <summary>
    /// Each cut rises to the right: cut = 4.4 gives a stroke from x + 2.4 to x + 6.4.
    /// </summary>
    public static string Loaf(double x, double y, string colour = "#D79A52") => Paper.SmallPiece(Ellipse(x, y, 10, 6.4), colour, (1, .8, .3), 1.1)
        + Each([-4.4, 0, 4.4], cut => Pencil.Firm([(x + cut - 2, y + 2), (x + cut + 2, y - 3.4)], "#FBE3B0", 1.7));
}
