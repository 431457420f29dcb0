using SkiaSharp;
using Svg.Skia;

namespace Rokkaku.Art;

/// <summary>Turns SVG text into pixels.</summary>
public static class Draw
{
    /// <summary>A PNG file with transparent ground.</summary>
    public static byte[] Png(string document, double scale = 1)
    {
        using var svg = Load(document);
        using var stream = new MemoryStream();
        svg.Save(stream, SKColors.Transparent, SKEncodedImageFormat.Png, 100, (float)scale, (float)scale);
        return stream.ToArray();
    }

    /// <summary>The pixels themselves, premultiplied.</summary>
    public static SKBitmap Bitmap(string document, double scale = 1)
    {
        using var svg = Load(document);
        var field = svg.Picture!.CullRect;
        var bitmap = new SKBitmap((int)Math.Ceiling(field.Width * scale), (int)Math.Ceiling(field.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale((float)scale);
        canvas.DrawPicture(svg.Picture);
        return bitmap;
    }

    private static SKSvg Load(string document)
    {
        var svg = new SKSvg();
        svg.Settings.TypefaceProviders = [new Fonts.Provider()];
        if (svg.FromSvg(document) is null)
            throw new ArgumentException("not a readable SVG text");
        return svg;
    }
}
