/*
 * Holds a table of small signs by name, each with a function that draws it and the field it needs.
 * Nothing is drawn until a caller invokes Draw. Most entries scale and combine a few shared
 * shapes, above all Heart, so a change to that shape shows in many signs, and fields are not
 * adjusted by themselves.
 */
using Rokkaku.Art.Icons;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>Draws how much a character likes a gift, the hearts that count the affection, and other small signs.</summary>
public static class GiftMarks
{
    /// <summary>
    /// The constant Light hides the class of the same name in here, which is why "gift_meant"
    /// writes Craft.Light.
    /// </summary>
    private const string Rose = "#E8718A", Light = "#F4A2B4", Dull = "#C9B08C";

    private static readonly Shadow Low = (2, 1.6, .4);

    /// <summary>
    /// A field gives left, top, right and bottom, with room around the shape. The heart is 20 wide
    /// on each side, so at scale 1.5 it reaches 30 within a field of 38. Raise a scale and its
    /// field together.
    /// </summary>
    public static readonly OrderedDictionary<string, (Func<string> Draw, Box Field)> All = new()
    {
        ["gift_hated"] = (() => Group(RainCloud(), scale: 1.6), (-28, -28, 28, 34)),
        ["gift_liked"] = (() => Group(Up(Rose), scale: 1.6), (-28, -28, 28, 28)),
        ["gift_loved"] = (() => Group(Up(Rose), -8, 4, 1.4) + Group(Heart(Light), 15, -12, .9, 14), (-38, -34, 38, 34)),
        ["gift_meant"] = (() => Craft.Light.Rays(0, 0, 33, 10, "#FFD873", .8) + Group(Up("#E04F72"), scale: 1.7), (-36, -36, 36, 36)),
        ["icon_placed"] = (() => Group(Icon.Of("furniture"), -3, 3, .9) + Group(Icon.Of("confirm"), 11, -11, .52), (-24, -24, 24, 24)),
        ["mark_key"] = (Key, (-16, -26, 18, 26)),
        ["mark_toothbrushes"] = (Toothbrushes, (-18, -26, 18, 24)),
        ["gift_rail"] = (Rail, (-20, -14, 700, 18)),
        ["gauge_heart"] = (() => Group(Heart(Rose), scale: 1.5), (-38, -36, 38, 38)),
        ["gauge_heart_light"] = (() => Group(Heart(Light), scale: .96), (-24, -24, 24, 24)),
        ["gauge_heart_dull"] = (() => Group(Heart(Dull), scale: 1.24), (-31, -31, 31, 31)),
        ["heart_board"] = (Board, (-39, -206, 39, 206)),
    };

    private static string Heart(string colour) => SmallPiece(SmoothShape([(0, -8, 1), (10, -17), (20, -9), (15, 5), (0, 18, 1), (-15, 5), (-20, -9), (-10, -17)]), colour, Low, 1.8);

    /// <summary>
    /// Only the heart is reduced to .74; the arrow is drawn over it at full size.
    /// </summary>
    private static string Up(string colour) => Group(Heart(colour), scale: .74) + Flat(RoundPolygon([(-6, 4), (-6, .6), (0, -6), (6, .6), (6, 4), (0, -1.6)], .8), "#FFFDF4");

    /// <summary>A cloud with rain, for a gift that the character dislikes.</summary>
    private static string RainCloud() => Each([-6, 1, 8], x => Pencil.EdgedStrip([(x, 9), (x - 1.4, 13), (x - 3, 17)], "#4F8FC2", 2.4))
        + SmallPiece(SmoothShape([(-12, 4), (-13, -3), (-6, -6, 1), (-2, -12), (5, -11), (8, -5, 1), (13, -3), (12, 4)]), "#8C98A8", Low, 1.9)
        + Pencil.Firm([(-4, 1), (0, -1.6), (4, 1)], "#FFFDF4", 1.8);

    /// <summary>The key to the room of a character.</summary>
    private static string Key() => Group(SmallPiece(RoundPolygon([(-3, -4), (3, -4), (3, 9), (9, 9), (9, 13), (3, 13), (3, 16), (8, 16), (8, 20), (-3, 20)], 1), "#E9B23C", Low, 1.8)
        + SmallPiece(Ellipse(0, -11, 10, 10), "#F4C654", Low, 1.8) + Flat(Ellipse(0, -13, 3.6, 3.6), "#8A5A2A"), turn: 18);

    /// <summary>Two toothbrushes in one mug, for a character who has moved in.</summary>
    private static string Toothbrushes() => Brush(-5, -12, "#D8574A") + Brush(5, 12, "#4F8FC2")
        + SmallPiece(RoundPolygon([(-12, -3), (12, -3), (10, 18), (-10, 18)], 3), "#8FC0DC", Low, 1.8) + Group(Heart("#FFFDF4"), 0, 7, .24);

    /// <summary>
    /// The sign of `turn` also picks the side of the bristles: -12 puts them at -6.6 to -1.4, 12 at
    /// 1.4 to 6.6, so both brushes have them on the outside.
    /// </summary>
    private static string Brush(double x, double turn, string colour) =>
        Group(SmallPiece(RoundBox(Math.Sign(turn) * 4 - 2.6, -12, 5.2, 8, 1), "#B9D9E4", Low, 1.2) + SmallPiece(RoundBox(-2, -13, 4, 28, 1.8), colour, Low, .8), x, -8, turn: turn);

    private static string Rail() => Cut(RoundBox(-10, -8, 700, 16, 5), "#B98050", 2.6, shadow: (5, 6, .42), crayon: .3);

    private static string Board()
    {
        // The groove is 304 high, and 304 / 5 is 60.8, so the four marks at 91.2, 30.4, -30.4 and
        // -91.2 divide it into five equal parts.
        string marks = Repeat(4, i => Xml($"""<path d="M-19 {152 - 60.8 * (i + 1)}h7" stroke="#8A5A3A" stroke-width="2.4" stroke-linecap="round"/>"""));
        // The marks must follow the board, which would cover them, and they end at x -12, just
        // left of the groove.
        return Cut(RoundBox(-23, -182, 46, 364, 14), "#E3BE8A", 2.6, "#A87C50", 1.4, shadow: (4, 5, .42), crayon: .25) + marks + Flat(RoundBox(-10, -154, 20, 308, 9), "#5B3F34") + Bordered(RoundBox(-8, -152, 16, 304, 7), "#4A322A", 1);
    }
}
