/*
 * Draws a grid with one cell for each icon, followed by one cell for each paper that shows a few
 * icons on it. Place turns a running number into a position for both kinds of cell, and the height
 * of the sheet comes from the last of them, so the sheet grows with the list of icons.
 */
using Rokkaku.Art.Icons;

namespace Rokkaku.Art.Sheets;

/// <summary>The sheet of all icons, enlarged and at their real size.</summary>
internal static class IconSheet
{
    private const int Columns = 8;
    private const double CellWidth = 158;
    private const double CellHeight = 138;
    private const double Top = 84;
    private const double Left = 28;

    private static readonly string[] Papers = [Curtain, Cloth, Tray];

    public static Picture Draw()
    {
        // The papers follow the icons, so the last cell has the number of both together, less one.
        double width = Columns * CellWidth + 2 * Left, height = Place(Icon.Names.Count + Papers.Length - 1).Y + CellHeight + 30;
        return Picture.Sheet(SheetParts.Wall(width, height) + Text.Write("アイコン", 42, 60, 34, anchor: Anchor.Start)
            + Text.Write("48 × 48 の紙の小物。大きいほうは 2 倍、右下が ほんとうの大きさ。", 208, 58, 19, SoftInk, Anchor.Start, 700)
            + Each(Icon.Names, One) + Each(Papers, OnPaper), width, height);
    }

    private static string One(string name, int i)
    {
        var (x, y) = Place(i);
        return Cell(x, y, PaperCream, "#D9BD92") + Group(Icon.Of(name, 92), x + 56, y + 56) + Group(Icon.Of(name), x + CellWidth - 34, y + 80)
            + Text.Write(Icon.Label(name), x + CellWidth / 2, y + CellHeight - 17, 14.5, weight: 800);
    }

    /// <summary>Some icons on one of the papers on which the game shows them.</summary>
    private static string OnPaper(string paper, int i)
    {
        var (x, y) = Place(Icon.Names.Count + i);
        // Each paper shows other icons: those at 1 to 6, 15 to 20 and 29 to 34, counted from 0, in
        // two lines of three. If the list ends sooner, fewer are drawn.
        return Cell(x, y, paper) + Each(Icon.Names.Skip(i * 14 + 1).Take(6), (name, j) => Group(Icon.Of(name, 40), x + 33 + j % 3 * 46, y + 42 + j / 3 * 46));
    }

    /// <summary>
    /// The division is between whole numbers and gives the row. Cell 10 is in column 2 of row 1, at
    /// 28 + 316 = 344 and 84 + 138 = 222.
    /// </summary>
    private static (double X, double Y) Place(int cell) => (Left + cell % Columns * CellWidth, Top + cell / Columns * CellHeight);

    private static string Cell(double x, double y, string colour, string? line = null) => Paper.Cut(
        RoundBox(x + 5, y + 5, CellWidth - 10, CellHeight - 12, 14), colour, 1.8, line, 1, 3, lit: .2, dim: .03, shadow: (2, 1.8, .28));
}
