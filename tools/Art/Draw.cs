using Rokkaku.Art.Rendering;
using SkiaSharp;

namespace Rokkaku.Art;

/// <summary>Turns SVG text into pixels.</summary>
public static class Draw
{
    /// <summary>A PNG file with transparent ground.</summary>
    public static byte[] Png(string document, double scale = 1)
    {
        using var picture = Bitmap(document, scale);
        using var file = picture.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    /// <summary>The pixels themselves, premultiplied.</summary>
    /// <exception cref="FormatException">The text says something that drawings don't know.</exception>
    public static SKBitmap Bitmap(string document, double scale = 1)
    {
        var sheet = Sheet.Read(document);
        var bitmap = new SKBitmap((int)Math.Ceiling(sheet.Width * scale), (int)Math.Ceiling(sheet.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale((float)scale);
        sheet.DrawOn(canvas);
        return bitmap;
    }
}
