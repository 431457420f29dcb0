using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Rokkaku.Art.Rendering;

/// <summary>A whole drawing: its size, and the part of it that is shown.</summary>
internal sealed record SvgDocument(XElement Root, float Width, float Height)
{
    /// <exception cref="FormatException">The document can't be read as a drawing.</exception>
    public static SvgDocument Read(string document)
    {
        try
        {
            var root = XElement.Parse(document).Checked();
            // Rounded to whole units, as the game lays pictures out by their size.
            return new(root, MathF.Round(root.Number("width")), MathF.Round(root.Number("height")));
        }
        catch (XmlException failure)
        {
            throw new FormatException(failure.Message);
        }
    }

    public void DrawOn(SKCanvas canvas)
    {
        if (Root.Numbers("viewBox") is [var left, var top, var width, var height])
        {
            float scale = Math.Min(Width / width, Height / height);
            canvas.Translate((Width - width * scale) / 2, (Height - height * scale) / 2);
            canvas.Scale(scale);
            canvas.Translate(-left, -top);
        }
        var painter = new Painter(canvas);
        foreach (var element in Root.Elements()) painter.Draw(element);
    }
}
