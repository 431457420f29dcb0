namespace Rokkaku.Art.Pages;

/// <summary>Draws a bingo card: a baker's kitchen with a shelf for prizes, and the tray for the buns with the numbers.</summary>
internal static class BingoParts
{
    private const string Metal = "#A8949C", Oven = "#5B4038", Wood = "#C58F5C", Paste = "#F6D77E";

    public static readonly Box Room = (20, 150, 620, 796);
    public static readonly Box Tray = (22, 288, 620, 730);

    public static string Kitchen()
    {
        var wall = RoundBox(26, 156, 588, 634, 20);
        var stripes = Repeat(13, i => Xml($"""<rect x="{26 + i * 48}" y="150" width="24" height="650" fill="#FBE5A4"/>"""));
        return Paper.Bordered(wall, Edge, 7) + Clip(wall, Paper.Flat(wall, "#F6D689") + stripes
            + Paper.Cut(RoundBox(16, 762, 608, 40, 4), Wood, 2, crayon: .3, shadow: (0, -2, .3))) + Pencil.Inside(wall, "#B58A66", 1.6, 1, .6, 3, 7);
    }

    public static string Draw() => Paper.Cut(RoundBox(32, 298, 576, 422, 20), Metal, 3, Paper.NoLine, shadow: (5, 6, .45), crayon: .2)
        + Paper.Bordered(RoundBox(47, 310, 546, 394, 12), "#D9CDD2", 3) + Paper.Flat(RoundBox(47, 310, 546, 394, 12), Oven)
        + Light.Patch(320, 316, 270, 8, "#2A1A16", 7, .6)
        + Each(Between(), spot => Paper.Flat(Star(spot.X, spot.Y, 4.5, .3, 0, 4), "#7C5A4E"));

    /// <summary>The strip of baking paper under a full line. The game stretches it along the line.</summary>
    public static string Strip() => Paper.Cut(RoundBox(0, 0, 120, 38, 3), Paste, 2, "#C99A45", 1, shadow: (2, 2, .3),
        inside: Repeat(12, i => Xml($"""<rect x="{i * 10}" y="{i % 2 * 10 - 1}" width="10" height="10" fill="#FFF1C2"/><rect x="{i * 10}" y="{i % 2 * 10 + 19}" width="10" height="10" fill="#FFF1C2"/>""")));

    /// <summary>A peg at the end of a row or column. When that is full, the game shows a star instead.</summary>
    public static string Peg() => Paper.Flat(Hexagon(.2, 2), "#8A6A5E");

    private static IEnumerable<OutlinePoint> Between() => Enumerable.Range(0, 16).Select(i => new OutlinePoint(142 + i % 4 * 95, 379 + i / 4 * 75.6));
}
