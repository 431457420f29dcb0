/*
 * Turns the stops and coordinates of a gradient element into a Skia shader, which the caller
 * disposes, as PaintSource.Paint does after handing it to its paint.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Rokkaku.Art.Rendering;

internal static class Gradients
{
    /// <summary>Makes the shader of a gradient. It spans the form that it fills, unless the gradient uses the coordinates of the drawing.</summary>
    public static SKShader Of(XElement gradient, SKPath form)
    {
        var stops = gradient.Elements().Select(SvgElements.Checked).ToArray();
        SKColorF[] colours = [.. stops.Select(stop => PaintSource.ReadColour(stop.Word("stop-color")!, stop.Number("stop-opacity", 1)))];
        float[] offsets = [.. stops.Select(stop => stop.Number("offset"))];
        var span = gradient.Word("gradientUnits") == "userSpaceOnUse" ? SKMatrix.Identity : Over(form.TightBounds);
        return gradient.Name.LocalName == "radialGradient"
            ? SKShader.CreateRadialGradient(new(gradient.Number("cx"), gradient.Number("cy")), gradient.Number("r"), colours, null, offsets, SKShaderTileMode.Clamp, span)
            : SKShader.CreateLinearGradient(new(gradient.Number("x1"), gradient.Number("y1")), new(gradient.Number("x2", 1), gradient.Number("y2")), colours, null, offsets, SKShaderTileMode.Clamp, span);
    }

    /// <summary>
    /// Maps the unit square onto the box: with Left 10 and Width 40, x = .5 lands at .5 * 40 + 10 =
    /// 30. In a box that isn't square, a radial gradient is stretched to an ellipse.
    /// </summary>
    private static SKMatrix Over(SKRect box) => new(box.Width, 0, box.Left, 0, box.Height, box.Top, 0, 0, 1);
}
