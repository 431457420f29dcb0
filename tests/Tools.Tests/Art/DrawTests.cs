/*
 * Draws small pieces of SVG with SvgRenderer and checks a single pixel of each, or the message of
 * the error when a piece uses something that the renderer does not support. Document wraps a piece
 * in an svg element whose units equal pixels, so coordinates in the drawings can be used directly
 * to pick the pixel.
 */
namespace Rokkaku.Tools.Tests.Art;

/// <summary>Each drawing is 20 x 20 units large.</summary>
public class DrawTests
{
    private const string Soft =
        """<filter id="b" filterUnits="userSpaceOnUse" x="-20" y="-20" width="60" height="60"><feGaussianBlur stdDeviation="1"/></filter>""";

    /// <summary>
    /// Red covers 0 to 12 and blue 8 to 20, so both lie at x = 10. If each were made transparent by
    /// itself, red would shine through the blue there.
    /// </summary>
    private const string TwoBoxes = """<rect width="12" height="20" fill="#F00"/><rect x="8" width="12" height="20" fill="#00F"/>""";

    /// <summary>
    /// The pixels lie where a wrong rule would show. An edge 10 wide reaches 5 inwards, so x = 2 is
    /// edge over fill. Nested opacities give .5 * .5 = .25, or 40 in hex. The gradient spans 10 to
    /// 15, so row 12 is its middle. Scaling before moving puts the square at 10 to 18; the other
    /// order would start it at 20, outside. An edge 8 wide around the hole from 8 to 12 closes it,
    /// so no light may remain.
    /// </summary>
    [Theory]
    [InlineData("a group is transparent as one", $"""<g opacity=".5">{TwoBoxes}</g>""", 10, 10, "#800000FF")]
    [InlineData("so are fill and edge", """<path d="M0 0H20V20H0Z" fill="#F00" stroke="#00F" stroke-width="10" opacity=".5"/>""", 2, 10, "#800000FF")]
    [InlineData("a group with one part leaves its opacity to it",
        """<g opacity=".5"><g opacity=".5"><rect width="20" height="20" fill="#F00"/></g></g>""",
        10, 10, "#40FF0000")]
    [InlineData("gradients span their form",
        """<linearGradient id="g" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#000"/><stop offset="1" stop-color="#FFF"/></linearGradient><rect y="10" width="20" height="5" fill="url(#g)"/>""",
        10, 12, "#FF7F7F7F")]
    [InlineData("a clip with a hole",
        """<clipPath id="c"><path d="M0 0H20V20H0ZM5 5H15V15H5Z" clip-rule="evenodd"/></clipPath><g clip-path="url(#c)"><rect width="20" height="20" fill="#F00"/></g>""",
        10, 10, "#00000000")]
    [InlineData("steps of a transform go from left to right",
        """<g transform="translate(10 0) scale(2)"><rect width="4" height="4" fill="#F00"/></g>""",
        16, 6, "#FFFF0000")]
    [InlineData("multiplied with what lies below",
        """<rect width="20" height="20" fill="#F0F"/><rect width="20" height="20" fill="#FF0" style="mix-blend-mode:multiply"/>""",
        10, 10, "#FFFF0000")]
    [InlineData("the shadow of a hole with an edge has no light ring",
        $"""{Soft}<g filter="url(#b)"><path d="M-20 -20H40V40H-20ZM8 8V12H12V8Z" fill="#000" stroke="#000" stroke-width="8"/></g>""",
        6, 10, "#FF000000")]
    [InlineData("a blurred shadow keeps the opacity around it",
        $"""{Soft}<g opacity=".5"><g filter="url(#b)"><path d="M-20 -20H40V40H-20Z" fill="#000" stroke="#000"/></g></g>""",
        10, 10, "#80000000")]
    public void ItLooksAsWritten(string what, string drawing, int x, int y, string colour)
    {
        using var picture = SvgRenderer.Bitmap(Document(drawing));
        var (seen, wanted) = (picture.GetPixel(x, y), SKColor.Parse(colour));
        // Takes the largest difference of the four channels.
        int off = new[] { seen.Alpha - wanted.Alpha, seen.Red - wanted.Red, seen.Green - wanted.Green, seen.Blue - wanted.Blue }.Max(Math.Abs);
        // Up to 3 of 255 may be lost to rounding, but full transparency has to match exactly: an
        // alpha of 2 where 0 is wanted fails.
        Assert.True(off <= 3 && (wanted.Alpha == 0) == (seen.Alpha == 0), $"{what}: {seen}, not {wanted}");
    }

    /// <summary>
    /// Unsupported input has to throw instead of being skipped, and the message must name the
    /// culprit. Even valid SVG is refused, such as a fill on a group or a shape without any paint.
    /// </summary>
    [Theory]
    [InlineData("""<image href="cat.png"/>""", "<image>")]
    [InlineData("""<rect width="9" height="9" fill="#F00" mask="url(#m)"/>""", "mask")]
    [InlineData("""<g fill="#F00"><rect width="9" height="9"/></g>""", "fill")]
    [InlineData("""<rect width="9" height="9"/>""", "neither fill nor stroke")]
    [InlineData("""<rect width="9" height="9" fill="reddish"/>""", "reddish")]
    [InlineData("""<rect width="9" height="9" fill="url(#none)"/>""", "#none")]
    [InlineData("""<rect width="9" height="9" fill="#F00" transform="skewX(4)"/>""", "skewX")]
    public void WhatItDoesNotKnowIsAMistake(string drawing, string named) =>
        Assert.Contains(named, Assert.Throws<FormatException>(() => SvgRenderer.Bitmap(Document(drawing))).Message);

    private static string Document(string drawing) =>
        $"""<svg xmlns="http://www.w3.org/2000/svg" width="20" height="20" viewBox="0 0 20 20">{drawing}</svg>""";
}
