/*
 * Builds a parcel from paper layers: shade on the floor, the wrapped body with its folds, the cord
 * with its bow, and a label if there is a word. `Of` joins them in that order, because later
 * strings cover earlier ones. The layers share fixed coordinates, so a change to the outline or
 * the knot must be carried through the others.
 */
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Scenery;

/// <summary>Draws the parcels in which characters sleep.</summary>
public static class Parcels
{
    private const string YellowCord = "#F7D774";

    /// <summary>A parcel about 100 wide, its foot at 0, 0. Its colour stands for a panel, the pattern of its paper for the rank.</summary>
    public static string Of(int rank = 1, string colour = "#D8574A", string cord = YellowCord, string word = "")
    {
        var parcel = SmoothShape([(-44, 0, 1), (-50, -34), (-40, -66, 1), (-10, -72), (12, -71), (42, -65, 1), (50, -34), (45, 0, 1), (0, 3)]);
        // The folds start at the outline's corners, such as (-44, 0) and (42, -65), and meet at
        // (0, -38), close to the knot. The pattern's box is larger than the outline, so that no
        // edge stays bare.
        string folds = Ranks.PaperPattern(rank, (-56, -80, 56, 10), colour, 17, .8)
            + Paper.Flat(Polygon([(-44, 0), (0, -38), (45, 0)]), Darker(colour), .22)
            + Paper.Flat(Polygon([(-40, -66), (0, -38), (42, -65)]), "#FFF6E0", .22)
            + Pencil.Line([(-44, 0), (0, -38), (42, -65)], Edge, 1.6, .8, .02) + Pencil.Line([(45, 0), (0, -38), (-40, -66)], Edge, 1.6, .8, .02);
        return Light.FloorShade(0, 2, 48) + Paper.Cut(parcel, colour, 2.4, crayon: .25, lineWidth: 1.3, inside: folds, shadow: (4, 4, .4)) + Bow(cord)
            + (word == "" ? "" : Group(Label(word), 31, -62, turn: 14));
    }

    private static string Bow(string cord)
    {
        OutlinePoint[][] strings = [[(-1, -73), (2, -36), (0, 3)], [(-50, -34), (0, -31), (51, -34)]];
        // Each cord is a dark stroke under a narrower one, which leaves a rim of (8 - 5.4) / 2 =
        // 1.3 on both sides. The knot comes last and hides where the mirrored loops and ends
        // begin.
        return Each(strings, s => Pencil.Line(s, Darker(cord, .35), 8, .5, .02) + Pencil.Line(s, cord, 5.4, 1, .02))
            + Each([-1, 1], m => Paper.Cut(SmoothShape([(0, -34, 1), (m * 12, -50), (m * 30, -46), (m * 27, -32), (m * 12, -28)]), cord, 1.6, shadow: (2, 1.6, .35), crayon: .25)
                + Paper.Cut(SmoothShape([(0, -33, 1), (m * 10, -20), (m * 17, -6, 1), (m * 7, -9, 1), (m * 2, -20)]), cord, 1.4))
            + Paper.Cut(Ellipse(0, -34, 6.4), Lighter(cord), 1.4);
    }

    private static string Label(string word) =>
        Paper.Cut(RoundPolygon([(-13, -12), (13, -12), (13, 16), (0, 20), (-13, 16)], 3), "#FFFBF0", 1.8, "#C9A57A", shadow: (2, 2, .35))
        + Text.Write(word, 0, 12, 21, "#B5442F");
}
