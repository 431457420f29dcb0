using SkiaSharp;

namespace Rokkaku.Pack;

/// <summary>Drawn pictures as files.</summary>
internal static class Pixels
{
    /// <summary>Beyond this, files hardly shrink and take much longer.</summary>
    private const int Compression = 4;

    /// <summary>From here on the eye can't tell the picture from the drawing, and the file has a fourth of its size.</summary>
    private const float Quality = 92;

    private const int LargeArea = 300 * 300;

    public static byte[] ToPng(SKBitmap picture) => Encode(picture, pixels => pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, Compression)));

    /// <summary>Small ones are kept to the point; large ones as WebP, for players download them.</summary>
    public static byte[] ToFile(SKBitmap picture) => picture.Width * picture.Height < LargeArea
        ? ToPng(picture)
        : Encode(picture, pixels => pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, Quality)));

    private static byte[] Encode(SKBitmap picture, Func<SKPixmap, SKData?> encode)
    {
        using var pixels = picture.PeekPixels();
        using var file = encode(pixels)!;
        return file.ToArray();
    }
}
