/*
 * Draws a sheet of samples in four bands: panel colours, papers, the making of one leaf step by
 * step, and shadows at several heights. The samples are painted with the same Paper and Light
 * calls as other pictures, so they show how those calls really look. Positions are fixed numbers
 * on a sheet of fixed size, so a longer list needs new spacing or a larger sheet.
 */
namespace Rokkaku.Art.Sheets;

/// <summary>The sheet of colours, which also shows how a piece of paper is made.</summary>
internal static class PaperSheet
{
    private const double Width = 1500;
    private const double Height = 700;
    /// <summary>
    /// Both the bare border and the finished leaves take their edge from this, so a change reaches
    /// all the steps that have one.
    /// </summary>
    private const double LeafEdge = 4;

    public static Picture Draw() => Picture.Sheet(SheetParts.Wall(Width, Height)
        + Heading("九つの色は、しるしでも わかる", 50, 62) + Each(Panels.Values, PanelColours) + Each(Papers, OnePaper)
        + Heading("紙一まいの つくり", 50, 448) + Each(Steps(), OneStep)
        + Heading("高さと かげ", 990, 448) + Each(Heights, OneHeight), Width, Height);

    /// <summary>
    /// The eleventh swatch ends at 52 + 1280 + 112 = 1444. A twelfth would end at 1572, beyond the
    /// width of 1500.
    /// </summary>
    private static readonly (string Name, string Colour)[] Papers = [
        ("紙", PaperCream), ("ふち", Edge), ("あつ紙", Kraft), ("木", Wood), ("はこ", Tray), ("まく", Curtain), ("ぬの", Cloth), ("金", Gold),
        ("危険", Danger), ("字", Ink), ("線", SoftInk)];

    private static readonly (string Name, Shadow Shadow, double Raised)[] Heights = [
        ("部品", (2, 1.5, .3), 0), ("こま", (2.6, 2.2, .42), 0), ("札", (4, 4, .4), 2), ("手の中", (17, 7, .55), 10), ("まど", (14, 14, .5), 6)];

    private static string Heading(string words, double x, double y) => Text.Write(words, x, y, 30, anchor: Anchor.Start);

    private static string Label(string words, double x, double y, double size, string colour = Ink) => Text.Write(words, x, y, size, colour, weight: 800);

    private static string PanelColours(Panel panel, int i)
    {
        double x = 130 + i * 155;
        // The light and dark swatches are 66 wide with a gap of 4, from x - 68 to x + 68, so the
        // pair is centred under the badge. The colour codes themselves are written as labels.
        return Group(SheetParts.PanelBadge(panel), x, 136) + Each([panel.Light, panel.Dark], (c, j) =>
                Paper.Cut(RoundBox(x - 68 + j * 70, 196, 66, 24, 7), c, 1.8, shadow: (2, 1.6, .3)) + Label(c, x - 35 + j * 70, 238, 13, SoftInk))
            + Label(panel.Base, x, 258, 15);
    }

    private static string OnePaper((string Name, string Colour) paper, int i)
    {
        double x = 52 + i * 128;
        return Paper.Cut(RoundBox(x, 296, 112, 44, 10), paper.Colour, 2.2, shadow: (3, 2.4, .34), crayon: .15)
            + Label(paper.Name, x + 56, 364, 17) + Label(paper.Colour, x + 56, 383, 13, SoftInk);
    }

    private static (string Name, string Drawing)[] Steps()
    {
        // The leaf is enlarged here, but the vein below is already given at the final size;
        // another factor has to be applied to both.
        var leaf = SmoothShape([(46, -44, 1), (46, 4), (14, 36), (-30, 32, 1), (-42, -2), (-12, -38)]).Resize(1.5);
        string green = Panels["green"].Base, shadow = Light.DropShadow(leaf, 7, 5, .45, 3.5);
        string vein = Pencil.Line([(-45, 48), (0, 0), (45, -42)], Darker(green, .4), 4, .8);
        // Each step draws the leaf anew with one thing more than the step before, and each begins
        // with the same shadow so that it lies underneath.
        return [
            ("影", shadow),
            ("ふち", shadow + Paper.Bordered(leaf, Edge, 2 * LeafEdge)),
            ("上からの 光", shadow + Paper.Cut(leaf, green, LeafEdge, Paper.NoLine, lit: .3, dim: .16)),
            ("内がわの 線", shadow + Paper.Cut(leaf, green, LeafEdge, lineWidth: 2.2, inset: 5, lit: .3, dim: .16)),
            ("色鉛筆", shadow + Paper.Cut(leaf, green, LeafEdge, crayon: .45, lineWidth: 2.2, inset: 5, lit: .3, dim: .16, inside: vein))];
    }

    /// <summary>
    /// The fifth step is centred at 140 + 688 = 828. A sixth would be at 1000, among the samples of
    /// height.
    /// </summary>
    private static string OneStep((string Name, string Drawing) step, int i) =>
        Group(step.Drawing, 140 + i * 172, 560) + Label(step.Name, 140 + i * 172, 662, 19);

    private static string OneHeight((string Name, Shadow Shadow, double Raised) height, int i)
    {
        string card = Paper.Cut(RoundBox(-34, -34, 68, 68, 12), PaperCream, 2.4, BrownPencil, shadow: height.Shadow);
        // Only the card is lifted by Raised; the label stays on its line.
        return Group(card, 1024 + i * 98, 552 - height.Raised) + Label(height.Name, 1024 + i * 98, 662, 19);
    }
}
