/*
 * Draws an undecorated deck card with one of several printed pictures. Boards maps a name to a
 * function, so a picture is drawn only when Board asks for it. The pictures may run over their
 * edge, because Board clips them to Picture before it draws the pencil line around them.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Scenery;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>Draws the card of a deck, which players decorate with stickers.</summary>
internal static class DeckCard
{
    private const double CardWidth = 580;
    private const double CardHeight = 528;
    /// <summary>
    /// Leaves a border of 16 all round: 16 + 548 + 16 = 580 and 16 + 496 + 16 = 528.
    /// </summary>
    private static readonly Outline Picture = RoundBox(16, 16, 548, 496, 14);

    /// <summary>The pictures that can be printed on the cards.</summary>
    public static readonly OrderedDictionary<string, Func<string>> Boards = new()
    {
        ["hills"] = Hills,
        ["waves"] = () => Flat(Picture, "#A9CFE0") + Patterns.Of("sea", (0, 0, CardWidth, CardHeight), "#FFFDF4", 36, .75, 3.4),
        ["stars"] = () => Flat(Picture, "#565B98") + Patterns.Of("star", (0, 0, CardWidth, CardHeight), "#F7D774", 46, .85),
        ["festival"] = () => Flat(Picture, "#FFF6E4") + Repeat(9, i => Flat(RoundBox(i * 68 - 8, 0, 34, CardHeight, 0), "#E58A7C"))
            + Repeat(5, i => Group(Icon.Lantern(i % 2 == 0 ? Red : Orange), 62 + i * 114, 62, 1.3)),
    };

    /// <summary>The landscape of the first card.</summary>
    private static string Hills()
    {
        // The sides and the bottom lie beyond Picture, which ends at 564 and 512, so only the wavy
        // upper edge of the hill is seen.
        var hill = SmoothShape([(0, 426, 1), (140, 402), (300, 420), (450, 398), (590, 420, 1), (590, 536, 1), (0, 536, 1)]);
        return Light.Radial(290, 306, 420, [(0, "#FDF3D4"), (.5, "#BFE0DC"), (1, "#7FBAC4")], 10, 6, 560, 520)
            + Patterns.Of("flower", (16, 16, 570, 516), "#FFFDF4", 30, .32) + Hanging.Cloud(100, 266, 1.1) + Hanging.Cloud(498, 232, 1.2)
            + Cut(hill, "#F4A99A", 2.6, inside: CommonParts.Dots((10, 396, 570, 526), "#FFF3E4", 5, 34, .8), shadow: (-3, 4, .3), crayon: .15);
    }

    /// <summary>A card without stickers, as players can choose it.</summary>
    public static string Board(string name)
    {
        // A name that is not in Boards throws a KeyNotFoundException.
        string land = Boards[name]();
        var card = RoundBox(0, 0, CardWidth, CardHeight, 22);
        // The same outline, turned by 1.6 about a point near its middle, goes first in brown; its
        // corners show from under the straight card.
        return Cut(card.Turn(1.6, 290, 266), Kraft, 3, shadow: (5, 6, .45), crayon: .2) + Cut(card, "#FFFBF0", 3.4, NoLine, shadow: (5, 6, .45))
            + Clip(Picture, land) + Pencil.Inside(Picture, "#8E7A5E", 1.5, 1, .5, 3, 7);
    }
}
