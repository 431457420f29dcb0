using Rokkaku.Art.Rendering;
using SkiaSharp;

namespace Rokkaku.Art;

/// <summary>Turns SVG text into pixels.</summary>
public static class SvgRenderer
{
    /// <summary>Draws an SVG document as a PNG file with a transparent background.</summary>
    public static byte[] Png(string document, double scale = 1)
    {
        using var picture = Bitmap(document, scale);
        using var file = picture.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    /// <summary>Draws an SVG document as premultiplied pixels.</summary>
    /// <exception cref="FormatException">The document can't be read, or has an element or an attribute that isn't supported.</exception>
    public static SKBitmap Bitmap(string document, double scale = 1)
    {
        var sheet = SvgDocument.Read(document);
        var bitmap = new SKBitmap((int)Math.Ceiling(sheet.Width * scale), (int)Math.Ceiling(sheet.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale((float)scale);
        sheet.DrawOn(canvas);
        return bitmap;
    }
}
