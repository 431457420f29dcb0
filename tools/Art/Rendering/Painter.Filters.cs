using System.Xml.Linq;
using SkiaSharp;

namespace Rokkaku.Art.Rendering;

/// <summary>Shadows and lights are blurred groups, the tooth of paper is a filtered box.</summary>
internal sealed partial class Painter
{
    private void DrawFiltered(XElement element, XElement filter, float opacity)
    {
        var effect = filter.Elements().First().Checked();
        if ((element.Name.LocalName, effect.Name.LocalName) is ("rect", "feTurbulence"))
            DrawGrain(element, filter, opacity);
        else if ((element.Name.LocalName, effect.Name.LocalName) is not ("g", "feGaussianBlur"))
            throw new FormatException($"a drawing knows no <{effect.Name.LocalName}> of a <{element.Name.LocalName}>");
        else if (element.Elements().ToArray() is [var only] && IsSilhouette(only))
            DrawSilhouette(only.Checked(), effect.Number("stdDeviation"), opacity);
        else
            DrawBlurred(element, filter, effect.Number("stdDeviation"), opacity);
    }

    private void DrawGrain(XElement box, XElement filter, float opacity)
    {
        using var form = Forms.Of(box);
        using var grain = Grain.Of(filter, form.Bounds);
        using var paint = inks.Paint(box, Inks.Fill, form, opacity);
        paint.ImageFilter = grain;
        canvas.DrawPath(form, paint);
    }

    /// <summary>
    /// Nearly all shadows: one outline in one colour can be blurred while it is drawn, in a fraction of the time. Not so several
    /// outlines with an edge: where they turn in different directions, edge and ground would cancel each other.
    /// </summary>
    private static bool IsSilhouette(XElement form)
    {
        if (form.Name.LocalName is "g" or "text")
            return false;
        bool isBoth = Inks.Both.All(ink => Inks.Has(form, ink));
        return !isBoth || form.Word(Inks.Fill) == form.Word(Inks.Stroke) && form.Word("d")?.LastIndexOfAny(['M', 'm']) == 0;
    }

    private void DrawSilhouette(XElement element, float blur, float opacity)
    {
        Place(element);
        using var form = Forms.Of(element);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = inks.Paint(element, Inks.Both.Last(ink => Inks.Has(element, ink)), form, opacity * element.Number("opacity", 1));
        if (Inks.Both.All(ink => Inks.Has(element, ink)))
            paint.Style = SKPaintStyle.StrokeAndFill;
        paint.MaskFilter = soft;
        canvas.DrawPath(form, paint);
    }

    private void DrawBlurred(XElement group, XElement filter, float blur, float opacity)
    {
        using var soft = SKImageFilter.CreateBlur(blur, blur);
        using var whole = new SKPaint { ImageFilter = soft, ColorF = Inks.Clear(opacity) };
        canvas.SaveLayer(Forms.BoxOf(filter), whole);
        foreach (var part in group.Elements())
            Draw(part);
    }
}
