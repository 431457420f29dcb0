/*
 * Tests how ShelfPacker hands out and takes back room in a square. One test mixes thousands of
 * placements and releases and checks each new place against a list of those still held; the other
 * frees neighbouring strips and expects them to join into one higher space.
 */
using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Tests.Graphics;

public class ShelvesTests
{
    [Fact]
    public void PicturesNeverOverlapAndFreedRoomServesAgain()
    {
        const int Size = 256;
        var shelves = new ShelfPacker(Size);
        // The fixed seed gives the same sequence in repeated runs, so a failure can be reproduced.
        var random = new Random(7);
        var placed = new List<(int X, int Y, int Width, int Height)>();
        for (var i = 0; i < 4000; i++)
        {
            int width = random.Next(4, 60), height = random.Next(4, 60);
            if (shelves.TryPlace(width, height, out var x, out var y))
            {
                Assert.InRange(x + width, 1, Size);
                Assert.InRange(y + height, 1, Size);
                // Two rectangles overlap if they do so on both axes. The strict comparisons let
                // edges touch: one from 0 to 10 and one starting at 10 are apart.
                Assert.DoesNotContain(placed, p => x < p.X + p.Width && p.X < x + width && y < p.Y + p.Height && p.Y < y + height);
                placed.Add((x, y, width, height));
            }
            else
            {
                // When there is no room, one random rectangle goes and the refused one is dropped,
                // so holes of many sizes arise.
                var gone = placed[random.Next(placed.Count)];
                placed.Remove(gone);
                shelves.Release(gone.X, gone.Y, gone.Width);
            }
        }

        foreach (var (x, y, width, _) in placed) shelves.Release(x, y, width);
        Assert.Equal(0, shelves.UsedArea);
        // A rectangle as large as the whole square fits only if the freed pieces have been joined
        // again completely.
        Assert.True(shelves.TryPlace(Size, Size, out _, out _));
    }

    [Fact]
    public void LowPicturesThatHaveGoneMakeRoomForAHighOne()
    {
        var shelves = new ShelfPacker(100);
        for (var i = 0; i < 10; i++) Assert.True(shelves.TryPlace(100, 10, out _, out _));
        // The order frees two separate strips, then the one between them, then the one before
        // them. Together they leave y 20 to 60 empty, exactly the 40 needed below.
        foreach (var y in (int[])[30, 50, 40, 20]) shelves.Release(0, y, 100);
        Assert.True(shelves.TryPlace(60, 40, out _, out var top));
        Assert.Equal(20, top);
    }
}
