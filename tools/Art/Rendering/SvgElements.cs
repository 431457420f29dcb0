/*
 * Checks elements against a table of allowed attributes and turns attribute text into words and
 * numbers. `Checked` looks only at the element it is given, so callers have to use it on each
 * child they visit. The readers answer a missing attribute with null, a usual value or an empty
 * array, but text that is no number throws a FormatException.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Rokkaku.Art.Rendering;

/// <summary>Reads and checks the small part of SVG that drawings are written in. Anything else in a drawing is reported as a mistake.</summary>
internal static class SvgElements
{
    /// <summary>
    /// Shared by the shapes and text. The entries below put a space before it, as "r" and "fill"
    /// would otherwise merge into one unknown word.
    /// </summary>
    private const string Look = "fill fill-opacity fill-rule stroke stroke-opacity stroke-width stroke-linecap stroke-linejoin stroke-dasharray opacity transform style filter";

    /// <summary>
    /// Maps an element's name to the attributes it may have. An attribute that the renderer starts
    /// to read must be added here too, or `Checked` refuses each drawing that uses it.
    /// </summary>
    private static readonly Dictionary<string, HashSet<string>> Known = new()
    {
        ["svg"] = Words("width height viewBox xmlns"),
        ["g"] = Words("id transform opacity clip-path filter style"),
        ["path"] = Words("d clip-rule " + Look),
        ["circle"] = Words("cx cy r " + Look),
        ["ellipse"] = Words("cx cy rx ry " + Look),
        ["rect"] = Words("x y width height rx " + Look),
        ["text"] = Words("x y font-family font-weight font-size text-anchor " + Look),
        ["clipPath"] = Words("id"),
        ["linearGradient"] = Words("id x1 y1 x2 y2 gradientUnits"),
        ["radialGradient"] = Words("id cx cy r gradientUnits"),
        ["stop"] = Words("offset stop-color stop-opacity"),
        ["filter"] = Words("id x y width height filterUnits"),
        ["feGaussianBlur"] = Words("stdDeviation"),
        ["feTurbulence"] = Words("type baseFrequency numOctaves seed result"),
        ["feDiffuseLighting"] = Words("in lighting-color surfaceScale diffuseConstant"),
        ["feDistantLight"] = Words("azimuth elevation"),
    };

    /// <exception cref="FormatException">The element isn't supported, or one of its attributes isn't.</exception>
    public static XElement Checked(this XElement element)
    {
        // Local names leave out the namespace. LINQ to XML counts a default namespace declaration
        // as an attribute, which is why "xmlns" is listed for svg.
        string name = element.Name.LocalName;
        if (!Known.TryGetValue(name, out var words)) throw new FormatException($"a drawing knows no <{name}>");
        foreach (var attribute in element.Attributes())
            if (!words.Contains(attribute.Name.LocalName))
                throw new FormatException($"a drawing knows no \"{attribute.Name.LocalName}\" of a <{name}>");
        return element;
    }

    public static string? Word(this XElement element, string name) => element.Attribute(name)?.Value;

    /// <summary>
    /// `usual` only replaces a missing attribute; an empty one reaches `Parse` and throws.
    /// </summary>
    public static float Number(this XElement element, string name, float usual = 0) => element.Word(name) is { } text ? Parse(text) : usual;

    public static float[] Numbers(this XElement element, string name) => element.Word(name) is { } text ? ReadNumbers(text) : [];

    /// <summary>
    /// Commas and spaces separate alike, and empty pieces are dropped: "0, 0 64,64" gives four
    /// numbers, and blank text gives none.
    /// </summary>
    public static float[] ReadNumbers(string text) => [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Parse)];

    private static float Parse(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : throw new FormatException($"\"{text}\" is no number");

    private static HashSet<string> Words(string all) => [.. all.Split(' ')];
}
