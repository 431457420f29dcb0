using System.Diagnostics;
using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Loads pictures ahead of the frame that shows them. All cores unpack them, as many at once as the memory limit allows, and a few of
/// them are uploaded to graphics memory in each frame.
/// </summary>
internal sealed class PicturePreloader
{
    /// <summary>The time for uploads in each frame.</summary>
    private static readonly TimeSpan TimePerFrame = TimeSpan.FromMilliseconds(2);

    /// <summary>The limit for unpacked pictures in memory, in pixels of four bytes.</summary>
    private const float MaxUnpackedPixels = 16e6f;

    private readonly Queue<Sprite> requested = [];
    private readonly List<Sprite> unpacking = [];

    public void Add(Sprite sprite)
    {
        requested.Enqueue(sprite);
        StartNext();
    }

    public void UploadUnpacked(Device device)
    {
        var start = Stopwatch.GetTimestamp();
        foreach (var sprite in unpacking)
        {
            if (Stopwatch.GetElapsedTime(start) >= TimePerFrame) break;
            if (sprite.IsUnpacked) sprite.GetPicture(device);
        }
        StartNext();
    }

    private void StartNext()
    {
        unpacking.RemoveAll(static sprite => sprite is { IsUnpacking: false, IsUnpacked: false });
        var taken = unpacking.Sum(static sprite => sprite.PixelSize.X * sprite.PixelSize.Y);
        while (taken < MaxUnpackedPixels && requested.TryDequeue(out var next))
        {
            if (!next.BeginUnpacking()) continue;
            unpacking.Add(next);
            taken += next.PixelSize.X * next.PixelSize.Y;
        }
    }
}
