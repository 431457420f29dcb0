using System.Xml.Linq;
using SkiaSharp;

namespace Rokkaku.Art.Rendering;

/// <summary>Makes the paint for fills and strokes, and keeps the gradients, filters and clip paths that a drawing refers to by their ids.</summary>
internal sealed class PaintSource
{
    public const string Fill = "fill", Stroke = "stroke";

    private const string Link = "url(#";

    private readonly Dictionary<string, XElement> named = [];

    /// <summary>Fill and stroke, in the order in which they are drawn.</summary>
    public static IReadOnlyList<string> FillAndStroke { get; } = [Fill, Stroke];

    public static bool Has(XElement element, string ink) => element.Word(ink) is not (null or "none");

    public static bool IsNamed(XElement element) => element.Name.LocalName is "clipPath" or "filter" or "linearGradient" or "radialGradient";

    /// <summary>Keeps an element that others refer to by its id, like a gradient. Returns false for an element that has to be drawn.</summary>
    public bool KeepIfNamed(XElement element)
    {
        if (!IsNamed(element)) return false;
        named[element.Word("id") ?? ""] = element;
        return true;
    }

    public XElement Find(string link) =>
        link.StartsWith(Link, StringComparison.Ordinal) && named.TryGetValue(link[Link.Length..^1], out var found) ? found : throw new FormatException($"nothing before it is called \"{link}\"");

    /// <summary>Makes the paint for the fill or the stroke of a form.</summary>
    public SKPaint Paint(XElement element, string ink, SKPath form, float opacity)
    {
        string colour = element.Word(ink)!;
        opacity *= element.Number(ink + "-opacity", 1);
        var paint = new SKPaint { IsAntialias = true, ColorF = Clear(opacity) };
        if (colour.StartsWith(Link, StringComparison.Ordinal))
        {
            using var gradient = Gradients.Of(Find(colour), form);
            paint.Shader = gradient;
        }
        else paint.ColorF = ReadColour(colour, opacity);
        if (ink == Stroke) TakeEdge(paint, element);
        return paint;
    }

    public static SKColorF Clear(float opacity) => new(0, 0, 0, opacity);

    public static SKColorF ReadColour(string colour, float opacity = 1) =>
        SKColor.TryParse(colour, out var read) ? ((SKColorF)read).WithAlpha(opacity) : throw new FormatException($"\"{colour}\" is no colour");

    public static SKBlendMode BlendOf(XElement element) => element.Word("style") switch
    {
        null => SKBlendMode.SrcOver,
        "mix-blend-mode:multiply" => SKBlendMode.Multiply,
        "mix-blend-mode:soft-light" => SKBlendMode.SoftLight,
        var other => throw new FormatException($"a drawing knows no style \"{other}\""),
    };

    private static void TakeEdge(SKPaint paint, XElement element)
    {
        paint.IsStroke = true;
        paint.StrokeWidth = element.Number("stroke-width", 1);
        paint.StrokeCap = element.Word("stroke-linecap") == "round" ? SKStrokeCap.Round : SKStrokeCap.Butt;
        paint.StrokeJoin = element.Word("stroke-linejoin") == "round" ? SKStrokeJoin.Round : SKStrokeJoin.Miter;
        if (element.Word("stroke-dasharray") is null or "none") return;
        using var dashes = SKPathEffect.CreateDash(element.Numbers("stroke-dasharray"), 0);
        paint.PathEffect = dashes;
    }
}
