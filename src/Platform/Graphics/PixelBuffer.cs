using System.Runtime.InteropServices;
using SkiaSharp;

namespace Rokkaku.Platform.Graphics;

/// <summary>
/// The pixels of a picture before their upload to graphics memory: premultiplied, red first, the top row first. Dispose them after
/// the upload: they are native memory, which the garbage collector would free too late.
/// </summary>
internal sealed class PixelBuffer : IDisposable
{
    private static readonly SKColorSpace? NoColourSpace = null;

    /// <param name="bitmap">The picture. This object owns it from now on, and disposes of it.</param>
    /// <param name="needsOwnTexture">Whether the picture gets a texture of its own, however small it is.</param>
    public PixelBuffer(SKBitmap bitmap, bool needsOwnTexture = false)
    {
        (Width, Height) = (bitmap.Width, bitmap.Height);
        var plain = ConvertToRgba(bitmap);
        Mipmaps = needsOwnTexture || !Atlas.Fits(Width, Height) ? [plain] : Atlas.MakePictureMipmaps(plain);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>The picture alone, or if it goes into the atlas, all its mipmap levels with their margins.</summary>
    public SKBitmap[] Mipmaps { get; }

    public static Span<uint> GetSpan(SKBitmap bitmap) => MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());

    /// <summary>
    /// Returns a second bitmap that shares the pixels in memory, for code that disposes of its bitmap. SKBitmap.Copy would draw them anew,
    /// which is slow.
    /// </summary>
    public static SKBitmap MakeShallowCopy(SKBitmap bitmap)
    {
        var shared = new SKBitmap();
        bitmap.ExtractSubset(shared, bitmap.Info.Rect);
        return shared;
    }

    /// <summary>Returns a copy, enlarged to the given width and height. The new space around the picture repeats the picture's edges.</summary>
    /// <param name="margin">The width of the new space on the left, and its height above the picture.</param>
    public static SKBitmap CopyWithMargin(SKBitmap bitmap, int margin, int width, int height)
    {
        var wide = MakeEmptyBitmap(width, height);
        Span<uint> data = GetSpan(bitmap), rows = GetSpan(wide);
        for (var y = 0; y < height; y++)
        {
            var from = data.Slice(Math.Clamp(y - margin, 0, bitmap.Height - 1) * bitmap.Width, bitmap.Width);
            var row = rows.Slice(y * width, width);
            row[..margin].Fill(from[0]);
            from.CopyTo(row[margin..]);
            row[(margin + from.Length)..].Fill(from[^1]);
        }
        return wide;
    }

    /// <summary>Returns a copy of half the size, in which each pixel is the mean of four.</summary>
    public static SKBitmap Halve(SKBitmap bitmap)
    {
        int width = Math.Max(bitmap.Width / 2, 1), height = Math.Max(bitmap.Height / 2, 1), wide = bitmap.Width;
        var half = MakeEmptyBitmap(width, height);
        Span<uint> data = GetSpan(bitmap), means = GetSpan(half);
        int right = Math.Min(1, wide - 1), below = wide * Math.Min(1, bitmap.Height - 1);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var at = 2 * y * wide + 2 * x;
                means[y * width + x] = AverageFourPixels(data[at], data[at + right], data[at + below], data[at + right + below]);
            }
        }
        return half;
    }

    public void Dispose()
    {
        foreach (var level in Mipmaps) level.Dispose();
    }

    private static SKBitmap MakeEmptyBitmap(int width, int height) =>
        new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul, NoColourSpace));

    private static SKBitmap ConvertToRgba(SKBitmap bitmap)
    {
        if (bitmap is { ColorType: SKColorType.Rgba8888, AlphaType: not SKAlphaType.Unpremul }
            && bitmap.RowBytes == bitmap.Width * sizeof(uint))
            return bitmap;
        var ordered = MakeEmptyBitmap(bitmap.Width, bitmap.Height);
        using (bitmap)
        using (var source = bitmap.PeekPixels()) source.ReadPixels(ordered.Info, ordered.GetPixels(), ordered.RowBytes, 0, 0);
        return ordered;
    }

    private static uint AverageFourPixels(uint a, uint b, uint c, uint d)
    {
        const uint EvenByteMask = 0x00FF00FF, Round = 0x00020002;
        var low = ((a & EvenByteMask) + (b & EvenByteMask) + (c & EvenByteMask) + (d & EvenByteMask) + Round) >> 2 & EvenByteMask;
        var high = ((a >> 8 & EvenByteMask) + (b >> 8 & EvenByteMask) + (c >> 8 & EvenByteMask) + (d >> 8 & EvenByteMask) + Round)
            >> 2 & EvenByteMask;
        return low | high << 8;
    }
}
