/*
 * Draws furniture as SVG text, with a character in it if `who` isn't empty. The character is
 * painted before the parts that should cover it: the blanket, the tub or the table. In the tub and
 * at the table it's also clipped at a height that those parts hide, so the cut isn't seen. Guest
 * draws a sleeper without a bed, cut to the line of a blanket, for a picture that already has one.
 */
using Rokkaku.Art.Faces;
using Rokkaku.Art.Heads;
using Rokkaku.Art.Puppets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>Furniture that can be drawn with a character in it.</summary>
public static partial class Furniture
{
    /// <summary>A bed, seen from its long side. Of a sleeping character only the head on the pillow is seen.</summary>
    public static string Bed(string who = "")
    {
        // An empty name leaves the bed empty; any other has to be a key of
        // CharacterData.Characters.
        string sleeper = who == "" ? "" : Sleeper(CharacterData.Characters[who]);
        OutlinePoint[] stars = [(-6, -22), (10, -32), (20, -18), (36, -27), (40, -14), (4, -13)];
        var blanket = SmoothShape([(-20, -14, 1), (-16, -32), (2, -42), (26, -36), (47, -29, 1), (49, -9, 1), (-20, -9, 1)]);
        // The order matters: the pillow lies under the head, and the blanket over the head's lower
        // part. The rail comes last and covers the blanket's lower edge.
        return SmallPiece(RoundBox(-56, -54, 11, 54, 5), Brown, Near) + SmallPiece(RoundBox(46, -38, 9, 38, 4), Brown, Near) + SmallPiece(RoundBox(-50, -26, 100, 17, 3), "#E9DCC4")
            + SmallPiece(SmoothShape([(-47, -24), (-44, -38), (-24, -39), (-16, -26)]), "#FFFBF0", null, 1.4, "#C9B49A") + sleeper
            + SmallPiece(blanket, "#7A64B0", Near, inside: Each(stars, s => Flat(Star(s.X, s.Y, 4.4), "#F7D774"))) + SmallPiece(RoundBox(-53, -11, 104, 8, 3), Brown, null, 1.2);
    }

    /// <summary>Nemuru asleep in a bed of the shop, with a tag that says "not for sale". The middle of his face is 0, 0.</summary>
    public static string Guest()
    {
        var recipe = CharacterData.Characters["nemuru"].In("proud");
        var head = Head.Draw(recipe, CharacterFigure.Height(recipe));
        // Cuts off what lies under the blanket.
        return Clip(SmoothShape([(-110, -110, 1), (180, -110, 1), (180, -20, 1), (60, 2), (36, 26), (-10, 34), (-110, 40, 1)]), Group(Light.DropShadow(head.Shapes, 4, 4, .4) + head.Back + head.Front, 0, 0, .72, -38)) + Pencil.EdgedStrip([(8, -28), (26, -42), (46, -48)], "#D9B98C", 2) + Group(Tag(), 40, -52, .9, -7);
    }

    /// <summary>
    /// The tag's point is at 0, 0 and the rest lies to the right, so Guest can place it at the end
    /// of the string.
    /// </summary>
    private static string Tag() => Cut(RoundPolygon([(0, 0), (14, -25), (140, -25), (140, 25), (14, 25)], 5), "#FFFBF0", 2.2, "#D8574A", 1.5, shadow: (4, 4, .42)) + CommonParts.Pin(13, 0, 3)
        + Text.Write("うりものでは", 79, -4, 15.5, "#B5342C") + Text.Write("ありません", 79, 16, 15.5, "#B5342C");

    private static string Sleeper(Recipe recipe)
    {
        // The same head as in Guest, but scaled to .44 instead of .72 and without a shadow.
        var head = Head.Draw(recipe, CharacterFigure.Height(recipe));
        return Group(head.Back + head.Front, -22, -44, .44, -34);
    }

    /// <summary>A bathtub. A character in it fishes, and has caught a rubber duck.</summary>
    public static string Tub(string who = "")
    {
        // The figure is drawn at half size with its arms raised to fish, and without the prop it
        // would otherwise hold.
        string bather = who == "" ? "" : Group(People.Actor(who, prop: false, angles: new() { ["armU_f"] = -58, ["armL_f"] = -46, ["armU_n"] = 30, ["armL_n"] = -60 }), -12, 12, .5);
        (double X, double Size)[] foam = [(-42, 6), (-33, 8), (24, 7), (36, 9), (45, 5)];
        var tub = SmoothShape([(-52, -38, 1), (52, -38, 1), (47, -14), (32, -5), (-32, -5), (-47, -14)]);
        // The clip ends at -36, behind the rim that spans -43 to -34 and is painted last. Rod,
        // line and duck are drawn with or without a bather. The line has to start at the tip of
        // the rod, 58, -112, and end at the duck, so the three move together.
        return Clip(RoundBox(-90, -190, 200, 154, 0), bather) + Pencil.EdgedStrip([(16, -46), (38, -84), (58, -112)], "#A8703F", 2.4)
            + $"""<path d="M58 -112V-78" stroke="{Edge}" stroke-width="1.3"/>""" + Group(Duck(), 58, -68, turn: 12)
            + Each(foam, f => SmallPiece(Ellipse(f.X, -39, f.Size), "#EAF6F6", null, 1, lineWidth: .7, crayon: 0)) + Each([-34, 34], x => SmallPiece(Ellipse(x, -3, 6, 4.4), Gold, null, 1.2))
            + SmallPiece(tub, "#F4F0E4", (2.4, 2, .35), 1.8, "#9FB4BC")
                + SmallPiece(RoundBox(-57, -43, 114, 9, 4.4), "#FFFDF6", (1.4, 1.1, .3), 1.4, "#9FB4BC");
    }

    private static string Duck() => SmallPiece(SmoothShape([(-10, 0), (-13, -5, 1), (-5, -4), (2, -5), (1, -12), (8, -15), (13, -9), (11, -3), (9, 5), (-3, 7)]), Yellow, null, 1.3)
        + SmallPiece(SmoothShape([(12, -10, 1), (18, -8), (12, -6, 1)]), Orange, null, .8) + CommonParts.Dot(7.6, -9.6, 1.4, Ink);

    /// <summary>A heated table with a quilt, at which a character can sit.</summary>
    public static string WarmTable(string who = "")
    {
        // Sits at the table as the bather does in the tub; the clip below ends at -32, behind the
        // table top from -36 to -28.
        string sitter = who == "" ? "" : Group(People.Actor(who, prop: false, angles: new() { ["armU_n"] = 18, ["armL_n"] = -50, ["armU_f"] = -24, ["armL_f"] = 40 }), 0, 12, .5);
        var quilt = SmoothShape([(-46, -30, 1), (46, -30, 1), (56, -8), (60, 0, 1), (30, -3), (0, 1), (-30, -3), (-60, 0, 1), (-56, -8)]);
        // Rows are given as height and shift. The shift of 9, half the spacing of 18, staggers the
        // middle row against the others.
        string pattern = Each([(-25, 9), (-14, 0), (-3, 9)], row => Repeat(7, i => Flat(Hexagon(.12).Move(-60 + i * 18 + row.Item2, row.Item1), Lighter("#D65C4D", .45), .9)));
        // The third orange rests on the other two, so it has to come last.
        OutlinePoint[] oranges = [(26, -41), (37, -41), (31.6, -50)];
        return Clip(RoundBox(-90, -190, 180, 158, 0), sitter) + SmallPiece(quilt, "#D65C4D", (2.2, 1.8, .35), 1.8, inside: pattern)
            + SmallPiece(RoundBox(-50, -36, 100, 8, 3), "#B98050", (1.6, 1.2, .35))
            + Each(oranges, o => SmallPiece(Ellipse(o.X, o.Y, 6), Orange, (1, .8, .3), 1.1) + Flat(Ellipse(o.X, o.Y - 5, 1.8, 1), "#5D8A4A"));
    }
}
