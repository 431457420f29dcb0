/*
 * Gathers the colours as hex text that the drawing code writes straight into SVG attributes. The
 * constants serve papers, lines and shadows directly, while `Panels` groups a base, a light and a
 * dark tone with a sign under each board colour's name.
 */
namespace Rokkaku.Art.Craft;

/// <summary>The colours of the theatre's papers, pencils and lights.</summary>
public static class Palette
{
    /// <summary>
    /// `Paper.Cut` uses this as a default parameter value, so it must stay a constant, as must
    /// `Shade` for `Light`.
    /// </summary>
    public const string Edge = "#FFF9EE";
    public const string Ink = "#4E342B";
    public const string SoftInk = "#80604F";
    public const string Shade = "#4A2B24";
    public const string PaperCream = "#F7ECD8";
    public const string Cream = "#FFF6E4";
    public const string BrownPencil = "#C49A6A";
    public const string Kraft = "#C9A47A";
    public const string Wood = "#D3AE80";
    public const string Tray = "#76543F";
    public const string Curtain = "#B5544B";
    public const string Cloth = "#54807F";
    public const string Gold = "#E9B44C";
    public const string PaleGold = "#FBE2A0";
    public const string DarkGold = "#AD7420";
    public const string Danger = "#D2453E";

    /// <summary>
    /// The colours from here to `Pink` are also the base tones in `Panels`, so changing one changes
    /// its panel too, but not the light and dark tones written there.
    /// </summary>
    public const string Red = "#DB5A4B";
    public const string Blue = "#5C93C7";
    public const string Green = "#7DB05C";
    public const string Yellow = "#F2C54E";
    public const string Purple = "#8F6DB3";
    public const string Orange = "#EC8B41";
    public const string Pink = "#F0A0B4";
    public const string Teal = "#5E9C97";
    public const string Brown = "#9A6B48";

    /// <summary>
    /// Enumeration follows the order of the entries below. A lookup by a name that isn't listed
    /// throws.
    /// </summary>
    public static readonly OrderedDictionary<string, Panel> Panels = new()
    {
        ["red"] = new(Red, "#F4A594", "#9F3733", "flame"),
        ["blue"] = new(Blue, "#ABCDE8", "#37618F", "drop"),
        ["green"] = new(Green, "#BFDA9F", "#4A783A", "leaf"),
        ["yellow"] = new(Yellow, "#FCE7A6", "#B27F1F", "sun"),
        ["purple"] = new(Purple, "#C8B0DF", "#5D4182", "moon"),
        ["orange"] = new(Orange, "#F9C594", "#AD571B", "bell"),
        ["pink"] = new(Pink, "#FCD6DD", "#BC5F7B", "heart"),
        ["black"] = new("#5B5159", "#94888F", "#2F282F", "diamond"),
        ["white"] = new("#EFE7DA", "#FFFFFF", "#A99B8A", "snow"),
    };
}
