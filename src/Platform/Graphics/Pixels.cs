/*
 * Converts a bitmap to an array with one uint per pixel, and derives enlarged or halved copies
 * from it. Of reads the bitmap without disposing of it. Extend and Halve write to new arrays and
 * leave their source as it was, so they can be chained to make mipmap levels with margins.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Rokkaku.Platform.Graphics;

/// <summary>Pixels on their way into graphics memory: premultiplied, red first, the upper row first.</summary>
internal readonly record struct Pixels(int Width, int Height, uint[] Data)
{
    private static readonly SKColorSpace? Untouched = null;

    public static Pixels Of(SKBitmap bitmap)
    {
        var pixels = new Pixels(bitmap.Width, bitmap.Height, new uint[bitmap.Width * bitmap.Height]);
        var info = new SKImageInfo(bitmap.Width, bitmap.Height, SKColorType.Rgba8888, SKAlphaType.Premul, Untouched);
        using var source = bitmap.PeekPixels();
        // Pinned, so that the garbage collector can't move the array while Skia writes to its
        // address.
        var handle = GCHandle.Alloc(pixels.Data, GCHandleType.Pinned);
        source.ReadPixels(info, handle.AddrOfPinnedObject(), info.RowBytes, 0, 0);
        handle.Free();
        return pixels;
    }

    /// <summary>The picture in the middle of a larger one whose margin repeats its edge.</summary>
    public Pixels Extend(int margin, int width, int height)
    {
        var wide = new Pixels(width, height, new uint[width * height]);
        for (var y = 0; y < height; y++)
        {
            // Clamping repeats the first and last rows: with a margin of 2 and a height of 4, rows
            // 0 to 2 come from row 0, and rows 5 and later from row 3. The new width must be at
            // least margin + Width, or the slices below throw.
            var from = Data.AsSpan(Math.Clamp(y - margin, 0, Height - 1) * Width, Width);
            var row = wide.Data.AsSpan(y * width, width);
            row[..margin].Fill(from[0]);
            from.CopyTo(row[margin..]);
            row[(margin + Width)..].Fill(from[^1]);
        }
        return wide;
    }

    /// <summary>Half as large, each pixel the mean of four.</summary>
    public Pixels Halve()
    {
        int width = Math.Max(Width / 2, 1), height = Math.Max(Height / 2, 1);
        var half = new Pixels(width, height, new uint[width * height]);
        // These steps are 0 if the picture is one pixel wide or high, so that the same pixel is
        // read twice instead of one outside. Of an odd size above 1, the last column or row is
        // dropped: 5 becomes 2.
        int right = Math.Min(1, Width - 1), below = Width * Math.Min(1, Height - 1);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var at = 2 * y * Width + 2 * x;
                half.Data[y * width + x] = Mean(Data[at], Data[at + right], Data[at + below], Data[at + right + below]);
            }
        }
        return half;
    }

    /// <summary>
    /// Averages two channels at once, each in 16 bits, where the largest sum, 4 * 255 + 2 = 1022,
    /// can't spill over. Adding 2 before the division rounds to the nearest: 1, 2, 2, 2 give 9
    /// &gt;&gt; 2 = 2.
    /// </summary>
    private static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint Even = 0x00FF00FF, Round = 0x00020002;
        var low = ((a & Even) + (b & Even) + (c & Even) + (d & Even) + Round) >> 2 & Even;
        var high = ((a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + Round) >> 2 & Even;
        return low | high << 8;
    }
}
