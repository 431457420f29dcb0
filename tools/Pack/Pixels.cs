using SkiaSharp;

namespace Rokkaku.Pack;

/// <summary>Drawn pictures as files.</summary>
internal static class Pixels
{
    /// <summary>Beyond this, files hardly shrink and take much longer.</summary>
    private const int Compression = 4;

    /// <summary>
    /// From here on the eye can't tell the picture from the drawing, and the file has a fourth of its size.
    /// In large ones, which are seen from further away, it needs less.
    /// </summary>
    private const float Quality = 94, LargeQuality = 84;

    private const int SmallArea = 48 * 48, LargeArea = 300 * 300;

    public static byte[] ToPng(SKBitmap picture) =>
        Encode(picture, pixels => pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, Compression)));

    /// <summary>As WebP, for players download them. What is tiny, or small and stretched, is kept to the point: each of its pixels is seen.</summary>
    public static byte[] ToFile(SKBitmap picture, bool isStretched)
    {
        var area = picture.Width * picture.Height;
        return area < (isStretched ? LargeArea : SmallArea) ? ToPng(picture) : ToWebp(picture, area < LargeArea ? Quality : LargeQuality);
    }

    private static byte[] ToWebp(SKBitmap picture, float quality) =>
        (Webp.IsThere ? Webp.Encode(picture, quality) : null)
        ?? Encode(picture, pixels => pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, quality)));

    private static byte[] Encode(SKBitmap picture, Func<SKPixmap, SKData?> encode)
    {
        using var pixels = picture.PeekPixels();
        using var file = encode(pixels)!;
        return file.ToArray();
    }
}
