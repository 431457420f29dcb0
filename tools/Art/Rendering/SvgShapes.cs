/*
 * Builds a new path from a shape's attributes, which the caller then owns and has to dispose.
 * Missing numbers count as 0.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Rokkaku.Art.Rendering;

/// <summary>Turns SVG shapes into paths.</summary>
internal static class SvgShapes
{
    public static SKPath Of(XElement element)
    {
        // Path data that can't be parsed comes back as null and ends in a FormatException, as does
        // an element without an outline, such as g.
        var form = element.Name.LocalName switch
        {
            "path" => SKPath.ParseSvgPathData(element.Word("d") ?? "") ?? throw new FormatException("a path has no readable outline"),
            "circle" => Oval(element, element.Number("r"), element.Number("r")),
            "ellipse" => Oval(element, element.Number("rx"), element.Number("ry")),
            "rect" => Box(element),
            var other => throw new FormatException($"a <{other}> has no outline"),
        };
        // `clip-rule` counts only if `fill-rule` is missing.
        if ((element.Word("fill-rule") ?? element.Word("clip-rule")) == "evenodd") form.FillType = SKPathFillType.EvenOdd;
        return form;
    }

    public static SKRect BoxOf(XElement element) => SKRect.Create(element.Number("x"), element.Number("y"), element.Number("width"), element.Number("height"));

    private static SKPath Box(XElement element)
    {
        using var form = new SKPathBuilder();
        // One radius serves both axes, and the default of 0 leaves square corners.
        float radius = element.Number("rx");
        form.AddRoundRect(BoxOf(element), radius, radius);
        return form.Detach();
    }

    private static SKPath Oval(XElement element, float radiusX, float radiusY)
    {
        float x = element.Number("cx"), y = element.Number("cy");
        using var form = new SKPathBuilder();
        // The oval takes its edges, not its middle: cx 10 with a radius of 4 reaches from 6 to 14.
        form.AddOval(new(x - radiusX, y - radiusY, x + radiusX, y + radiusY));
        return form.Detach();
    }
}
