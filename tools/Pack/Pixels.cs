using SkiaSharp;

namespace Rokkaku.Pack;

/// <summary>Encodes drawn pictures as files.</summary>
internal static class Pixels
{
    /// <summary>The level of PNG compression. Higher levels hardly shrink the files and take much longer.</summary>
    private const int Compression = 4;

    /// <summary>
    /// WebP qualities at which the eye can't tell the picture from the drawing. The files are much smaller than PNG files.
    /// For large pictures, a lower quality is enough.
    /// </summary>
    private const float Quality = 94, LargeQuality = 84;

    private const int SmallArea = 48 * 48, LargeArea = 300 * 300;

    public static byte[] ToPng(SKBitmap picture) =>
        Encode(picture, pixels => pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, Compression)));

    /// <summary>Encodes a picture as WebP. Tiny ones, and small ones that are stretched, become PNG, as each of their pixels is seen.</summary>
    public static byte[] ToFile(SKBitmap picture, bool isStretched)
    {
        var area = picture.Width * picture.Height;
        return area < (isStretched ? LargeArea : SmallArea) ? ToPng(picture) : ToWebp(picture, area < LargeArea ? Quality : LargeQuality);
    }

    private static byte[] ToWebp(SKBitmap picture, float quality) =>
        (Webp.IsAvailable ? Webp.Encode(picture, quality) : null)
        ?? Encode(picture, pixels => pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, quality)));

    private static byte[] Encode(SKBitmap picture, Func<SKPixmap, SKData?> encode)
    {
        using var pixels = picture.PeekPixels();
        using var file = encode(pixels)!;
        return file.ToArray();
    }
}
