using SkiaSharp;

namespace Rokkaku.Pack;

internal static class Png
{
    /// <summary>Beyond this, files hardly shrink and take much longer.</summary>
    private const int Compression = 4;

    public static byte[] Of(SKBitmap picture)
    {
        using var pixels = picture.PeekPixels();
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, Compression))!;
        return png.ToArray();
    }
}
