/*
 * Offers the shop's wall and its hanging sign as separate layers, each with its area and a
 * function that draws it as SVG text when called.
 */
using Rokkaku.Art.Scenery;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>The wall of the parcel shop, and its sign.</summary>
internal static class ParcelShopParts
{
    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["wall"] = ((0, 0, ScreenWidth, ScreenHeight), Wall),
        ["sign"] = ((150, 0, 490, 164), ShopSign),
    };

    /// <summary>
    /// The lines between the planks stand 48 apart, from x = 20 to 644; the lamp's glow lies over
    /// them and fades to nothing.
    /// </summary>
    private static string Wall() => Flat(RoundBox(0, 0, ScreenWidth, ScreenHeight, 0), "#9C6B48")
        + Repeat(14, i => $"""<path d="M{20 + i * 48} 0V1010" stroke="#7C5238" stroke-width="2" opacity=".5"/>""") + Light.Radial(320, 260, 600, [(0, "#FFE0A0", .5), (1, "#FFE0A0", 0)]);

    private static string ShopSign() => Hanging.Thread(210, 0, 78) + Hanging.Thread(430, 0, 78)
        + Group(Cut(RoundBox(0, 0, 308, 66, 14), "#E3BE8A", 3, lineWidth: 1.6, inset: 4, shadow: (5, 5, .45), crayon: .3)
            + Text.Write("つつみや", 154, 48, 40, "#FFFDF4", outline: "#7A4A26", outlineWidth: 4.4), 166, 78);
}
