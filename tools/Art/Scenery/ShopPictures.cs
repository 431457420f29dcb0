/*
 * Composes whole shop pictures from parcels, characters and stamp cards, looked up by name in one
 * table. `Of` runs the drawing function of the entry and wraps the result in a `Picture` of the
 * entry's size. The small pictures go through `Sheet`, which adds a lit ground, and `Sparkling`
 * builds its own background; both end in `Framed`, which cuts everything to a rounded frame.
 * Things may therefore reach past the edges while they are being drawn.
 */
using Rokkaku.Art.Puppets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Scenery;

/// <summary>
/// Draws the pictures on the sheets of the parcel shop: a wide one for the sparkling parcels, and small ones for the others.
/// </summary>
public static class ShopPictures
{
    private const double Wide = 580, WideHeight = 356, Small = 250, SmallHeight = 260;

    /// <summary>
    /// The functions run only when a picture is asked for, and again on each request. The size in
    /// an entry must equal the one that its function hands to `Framed`, or the picture's box won't
    /// fit its frame.
    /// </summary>
    private static readonly OrderedDictionary<string, (double Width, double Height, Func<string> Draw)> All = new()
    {
        ["sparkling"] = (Wide, WideHeight, Sparkling),
        ["usual"] = (Small, SmallHeight, () => Sheet("#FFF3CF", "#F0B27A", Group(Parcels.Of(4, Red, "#FFF3DC", "？"), 76, 190, 1.06, -5) + Group(Parcels.Of(3, Blue, word: "？"), 184, 196, .88, 6))),
        ["bag"] = (Small, SmallHeight, () => Sheet("#FFF6D8", "#E9C25E", People.Standing("komugi", 125, 236, .8) + Group(Parcels.Of(3, Green), 44, 244, .7, -6) + Group(Parcels.Of(5, Red), 208, 244, .74, 5))),
        ["stairs"] = (Small, SmallHeight, () => Sheet("#E3F1F5", "#7DB0C4", Stairs())),
        ["stamps"] = (Small, SmallHeight, () => Sheet("#FBE9EE", "#DDA0B0", Group(Pages.StampCard.Field(5), 74, 84, .9, -6) + Group(Pages.StampCard.Field(), 180, 84, .9, 5)
            + Group(Pages.StampCard.Stamped(false), 180, 84, .8, 12) + Group(Parcels.Of(5, Purple), 125, 236, 1.06, -2))),
    };

    public static IEnumerable<string> Names => All.Keys;

    /// <summary>
    /// An unknown name throws a KeyNotFoundException; take names from `Names`, which keeps the
    /// order of the table.
    /// </summary>
    public static Picture Of(string name)
    {
        var (width, height, draw) = All[name];
        return Picture.Thing(draw(), (-4, -4, width + 4, height + 4));
    }

    /// <summary>A flag for one letter, which hangs by its upper edge.</summary>
    public static string Pennant(string panel) => Cut(RoundPolygon([(-31, 0), (31, 0), (31, 50), (0, 66), (-31, 50)], 3), Panels[panel].Base, 2.4, shadow: (3, 4, .4), crayon: .3, lineWidth: 1.4, inset: 3);

    private static string Framed(double width, double height, string inside)
    {
        var frame = RoundBox(0, 0, width, height, 18);
        // The pencil line comes after the clipped contents, so that they can't cover it.
        return Bordered(frame, Edge, 7) + Clip(frame, inside) + Pencil.Inside(frame, "#7A6A5E", 1.5, 1, .5, 3, 7);
    }

    /// <summary>
    /// The light is centred on the sheet and its ground reaches 10 past each side, so no gap shows
    /// along the frame.
    /// </summary>
    private static string Sheet(string light, string ground, string things) => Framed(Small, SmallHeight,
        Light.Radial(Small / 2, 130, 190, [(0, light), (1, ground)], -10, -10, Small + 20, SmallHeight + 20) + Light.Rays(Small / 2, 130, 260, 20, "#FFFDF2", .4) + things);

    /// <summary>
    /// Later steps are higher and cover the right part of the one before, leaving a tread 78 wide:
    /// their tops lie at 196, 144 and 92. Each parcel stands 40 from the left end of its step and 2
    /// below its top, so steps and parcels must move together. The frame cuts off what hangs over
    /// below and at the right.
    /// </summary>
    private static string Stairs() => Repeat(3, i => Cut(RoundBox(10 + i * 78, 196 - i * 52, 260, 120 + i * 60, 4), i == 2 ? "#E7C37E" : "#D9A877", 2.6, shadow: (4, 4, .35), crayon: .25))
        + Group(Parcels.Of(3, Blue), 50, 198, .72, -3) + Group(Parcels.Of(4, Purple), 128, 146, .76, 2) + Group(Parcels.Of(6, Red), 206, 94, .86, -2);

    /// <summary>The picture of two characters: one stands in the night, the other in the day.</summary>
    private static string Sparkling()
    {
        // The border between night and day slants from x = 330.6 at the top to 249.4 at the
        // bottom. The other sides lie 10 outside the picture, where the clip hides their cut
        // edges.
        var night = Polygon([(-10, -10), (Wide * .57, -10), (Wide * .43, WideHeight + 10), (-10, WideHeight + 10)]);
        var floor = SmoothShape([(-10, WideHeight - 70, 1), (Wide * .3, WideHeight - 82), (Wide * .7, WideHeight - 68), (Wide + 10, WideHeight - 80, 1), (Wide + 10, WideHeight + 20, 1), (-10, WideHeight + 20, 1)]);
        (double X, double Y, double Size)[] stars = [(30, 120, 9), (76, 78, 6), (42, 190, 6), (236, 40, 10), (282, 92, 6), (262, 150, 7), (200, 24, 5), (560, 150, 7), (540, 210, 5), (344, 60, 7)];
        // Day fills the whole picture and night is laid over its left part, so only night needs a
        // shape of its own. The rays of each half have their own centre.
        string day = Flat(RoundBox(0, 0, Wide, WideHeight, 18), "#FBE7D2") + Light.Rays(Wide * .74, WideHeight * .55, 500, 24, "#FFFFFF", .8) + Patterns.Of("hemp", (0, 0, Wide, WideHeight), "#E0A9A0", 26, .2);
        string dark = Light.DropShadow(night, 0, 7, .45, 0, 5) + Cut(night, "#3B3658", 2.6, NoLine,
            inside: Light.Rays(Wide * .25, WideHeight * .55, 500, 24, "#6D5F8E", .6) + Patterns.Of("star", (0, 0, Wide * .6, WideHeight), "#FFF3DC", 30, .1));
        // The floor comes after both skies and the stars, and so hides the foot of the border;
        // parcels and characters follow to stand on it.
        return Framed(Wide, WideHeight, day + dark + Each(stars, s => CommonParts.Sparkle(s.X, s.Y, s.Size)) + Cut(floor, "#FFFDF8", 2.4, "#D9C3AC", shadow: (-3, 4, .3))
            + Group(Parcels.Of(6, "#C9483C"), 56, WideHeight - 36, .8, -4) + Group(Parcels.Of(6, "#E88FA4"), Wide - 52, WideHeight - 34, .82, 5)
            + People.Standing("don", 176, WideHeight - 56, 1.06) + People.Standing("momo", 408, WideHeight - 54, .84));
    }
}
