/*
 * Draws a bust of each character on one wall, with a column for each colour.
 */
using Rokkaku.Art.Puppets;

namespace Rokkaku.Art.Sheets;

/// <summary>The cards for lists of characters; hats are allowed out.</summary>
internal static class BustSheet
{
    private const double Column = 268;
    private const double Row = 362;
    private const double Width = 60 + 9 * Column;
    private const double Height = 2 * Row + 40;

    /// <summary>
    /// The second name of the first colour stands at 34 + 134 = 168 across and 724 - 92 = 632 down.
    /// </summary>
    public static Picture Draw() => Picture.Sheet(SheetParts.Wall(Width, Height) + Each(SheetParts.Pairs, (pair, i) => Each(pair, (name, row) =>
        Group(Bust.Draw(Troupe.Characters[name]), 34 + Column * (i + .5), Row * (row + 1) - 92))), Width, Height, .8);
}
