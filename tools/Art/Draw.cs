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

    private static SKSvg Load(string document)
    {
        var svg = new SKSvg();
        svg.Settings.TypefaceProviders = [new Fonts.Provider()];
        if (svg.FromSvg(document) is null)
            throw new ArgumentException("not a readable SVG text");
        return svg;
    }
}
