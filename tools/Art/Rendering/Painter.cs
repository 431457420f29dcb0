using System.Xml.Linq;
using SkiaSharp;

namespace Rokkaku.Art.Rendering;

/// <summary>
/// Draws one element after the other onto the canvas. Shadows and lights are groups with a blur, the texture of paper is a box with a filter.
/// </summary>
internal sealed class Painter(SKCanvas canvas)
{
    private readonly PaintSource inks = new();

    /// <param name="element">The element to draw. A gradient, filter or clip path is only kept for later.</param>
    /// <param name="opacity">The opacity that the group around the element hands down to its parts; 1 if the group has a layer for it.</param>
    /// <exception cref="FormatException">The element can't be drawn.</exception>
    public void Draw(XElement element, float opacity = 1)
    {
        if (inks.KeepIfNamed(element.Checked())) return;
        opacity *= element.Number("opacity", 1);
        int before = canvas.Save();
        Place(element);
        if (element.Word("filter") is { } filter) DrawFiltered(element, inks.Find(filter), opacity);
        else DrawPlain(element, opacity);
        canvas.RestoreToCount(before);
    }

    private void Place(XElement element)
    {
        if (element.Word("transform") is { } steps) canvas.Concat(Transforms.Read(steps));
        if (element.Word("clip-path") is not { } clip) return;
        using var form = SvgShapes.Of(inks.Find(clip).Elements().Single().Checked());
        canvas.ClipPath(form, antialias: true);
    }

    private void DrawPlain(XElement element, float opacity)
    {
        var blend = PaintSource.BlendOf(element);
        if (blend != SKBlendMode.SrcOver || opacity < 1 && Overlaps(element))
        {
            using var whole = new SKPaint { BlendMode = blend, ColorF = PaintSource.Clear(opacity) };
            canvas.SaveLayer(whole);
            opacity = 1;
        }
        if (element.Name.LocalName != "g") DrawForm(element, opacity);
        else
            foreach (var part in element.Elements()) Draw(part, opacity);
    }

    /// <summary>
    /// Whether the element's parts may show through each other, so that they need a common layer for their opacity. A layer costs much
    /// more.
    /// </summary>
    private static bool Overlaps(XElement element) => element.Name.LocalName == "g"
        ? element.Elements().Count(part => !PaintSource.IsNamed(part)) > 1
        : PaintSource.Has(element, PaintSource.Fill) && PaintSource.Has(element, PaintSource.Stroke);

    private void DrawForm(XElement element, float opacity)
    {
        if (PaintSource.FillAndStroke.All(ink => element.Word(ink) is null))
            throw new FormatException($"a <{element.Name.LocalName}> says neither fill nor stroke");
        bool isText = element.Name.LocalName == "text";
        using var form = isText ? new SKPath() : SvgShapes.Of(element);
        foreach (string ink in PaintSource.FillAndStroke.Where(ink => PaintSource.Has(element, ink)))
        {
            using var paint = inks.Paint(element, ink, form, opacity);
            if (isText) TextLines.Draw(canvas, element, paint);
            else canvas.DrawPath(form, paint);
        }
    }

    private void DrawFiltered(XElement element, XElement filter, float opacity)
    {
        var effect = filter.Elements().First().Checked();
        if ((element.Name.LocalName, effect.Name.LocalName) is ("rect", "feTurbulence")) DrawGrain(element, filter, opacity);
        else if ((element.Name.LocalName, effect.Name.LocalName) is not ("g", "feGaussianBlur"))
            throw new FormatException($"a drawing knows no <{effect.Name.LocalName}> of a <{element.Name.LocalName}>");
        else if (element.Elements().ToArray() is [var only] && IsSilhouette(only))
            DrawSilhouette(only.Checked(), effect.Number("stdDeviation"), opacity);
        else DrawBlurred(element, filter, effect.Number("stdDeviation"), opacity);
    }

    private void DrawGrain(XElement box, XElement filter, float opacity)
    {
        using var form = SvgShapes.Of(box);
        using var grain = PaperTexture.Of(filter, form.Bounds);
        using var paint = inks.Paint(box, PaintSource.Fill, form, opacity);
        paint.ImageFilter = grain;
        canvas.DrawPath(form, paint);
    }

    /// <summary>
    /// Whether a form can be blurred while it is drawn, which is faster. Several outlines with both fill and stroke can't: where they run in
    /// different directions, stroke and fill would cancel each other.
    /// </summary>
    private static bool IsSilhouette(XElement form)
    {
        if (form.Name.LocalName is "g" or "text") return false;
        bool isBoth = PaintSource.FillAndStroke.All(ink => PaintSource.Has(form, ink));
        return !isBoth || form.Word(PaintSource.Fill) == form.Word(PaintSource.Stroke) && form.Word("d")?.LastIndexOfAny(['M', 'm']) == 0;
    }

    private void DrawSilhouette(XElement element, float blur, float opacity)
    {
        Place(element);
        using var form = SvgShapes.Of(element);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = inks.Paint(element, PaintSource.FillAndStroke.Last(ink => PaintSource.Has(element, ink)), form,
            opacity * element.Number("opacity", 1));
        if (PaintSource.FillAndStroke.All(ink => PaintSource.Has(element, ink))) paint.Style = SKPaintStyle.StrokeAndFill;
        paint.MaskFilter = soft;
        canvas.DrawPath(form, paint);
    }

    private void DrawBlurred(XElement group, XElement filter, float blur, float opacity)
    {
        using var soft = SKImageFilter.CreateBlur(blur, blur);
        using var whole = new SKPaint { ImageFilter = soft, ColorF = PaintSource.Clear(opacity) };
        canvas.SaveLayer(SvgShapes.BoxOf(filter), whole);
        foreach (var part in group.Elements()) Draw(part);
    }
}
