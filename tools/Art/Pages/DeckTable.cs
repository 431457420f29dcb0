using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Pages;

/// <summary>Draws parts of the pages on which decks are put together and decorated.</summary>
internal static class DeckTable
{
    private const double SheetWidth = 620, SheetHeight = 330;

    /// <summary>The colours of the index tabs, one for each deck.</summary>
    public static readonly string[] TabColours = ["#9CC4DE", "#E9C06A", "#BFDA9F", "#C8B0DF", "#F9C594"];

    /// <summary>The checked cloth on the table.</summary>
    public static string Gingham() => Flat(RoundBox(0, 0, ScreenWidth, ScreenHeight, 0), "#EFC3AE")
        + Repeat(26, i => $"""<path d="M0 {20 + i * 44}H{ScreenWidth}" stroke="#E39C8A" stroke-width="22" opacity=".32"/>""")
        + Repeat(15, i => $"""<path d="M{12 + i * 44} 0V{ScreenHeight}" stroke="#E39C8A" stroke-width="22" opacity=".32"/>""");

    /// <summary>The smooth backing paper on which stickers come.</summary>
    public static string Sheet()
    {
        static string Shine(double x, double width) => Flat(Polygon([(x, 0), (x + width, 0), (x + width - 220, SheetHeight), (x - 220, SheetHeight)]), "#FFFFFF", .3);
        return Cut(RoundBox(0, 0, SheetWidth, SheetHeight, 14), "#CFE3DC", 3, "#9DBDB2", lineWidth: 1.3, inset: 4, shadow: (5, 5, .4), crayon: .06, lit: .4,
            inside: Shine(200, 60) + Shine(280, 18) + Shine(640, 90));
    }

    /// <summary>The brown cover over a sheet of stickers while no more of their kind fit on the card.</summary>
    public static string FullSheet() => Cut(RoundBox(0, 0, SheetWidth, SheetHeight, 14), "#8E7A6A", 0, NoLine, crayon: .2);

    /// <summary>The back of a deck's card.</summary>
    public static string BackOfCard() => Cut(RoundBox(0, 0, 580, 528, 22).Turn(1.6, 290, 266), PaperCream, 3, shadow: (5, 6, .45))
        + Cut(RoundBox(0, 0, 580, 528, 22), Kraft, 3.4, NoLine, shadow: (5, 6, .45), crayon: .3, inside: CommonParts.Dots((0, 0, 580, 528), "#B98A58", 3, 30, .5))
        + Pencil.Inside(RoundBox(16, 16, 548, 496, 14), "#8E6A42", 1.5, 1, .5, 3, 7);

    /// <summary>The pot of glue, filled from 0 to 1. In the game it shows how much glue the stickers of a card take.</summary>
    public static string GluePot(double left)
    {
        double y = 88 * (1 - left);
        string level = Xml($"""<path d="M-14 {y}Q16 {y - 5} 32 {y}T86 {y}V94H-14Z" fill="#9CCBE0"/>""");
        return Cut(RoundBox(16, -12, 32, 18, 5), "#E8604C", 2.2, crayon: .2) + Cut(RoundBox(0, 0, 64, 88, 14), "#FFFDF4", 2.6, "#A9C2D0", inside: level, shadow: (3, 3, .35));
    }

    /// <summary>The strip of paper behind the name of a deck member.</summary>
    public static string Member(Panel panel) => Cut(RoundBox(0, 0, 300, 74, 14), Mix(panel.Base, PaperCream, .45), 2.6, lineWidth: 1.3, inset: 3, shadow: (4, 4, .4), crayon: .15);

    /// <summary>A paw of the cat that looks over the edge of a window.</summary>
    public static string Paw() => Cut(SmoothShape([(-15, 4), (-14, -10), (0, -17), (14, -10), (15, 4), (0, 14)]), "#5B5159", 4.4, shadow: (2, 2, .35), crayon: .25)
        + Each([-5, 5], x => Pencil.Line([(x, 12), (x, 4)], "#2F282F", 1.8, .8));

    /// <summary>The prints of the cat that has walked over the sheets.</summary>
    public static string Steps() => Repeat(6, i => Group(StampCard.Pawprint(13, "#8FB3A6"), 16 + (i * 34), 72 - (i * 17) + (i % 2 * 20) - (i % 2 * 6), turn: 58));
}
