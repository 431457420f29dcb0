using System.Diagnostics;
using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Loads pictures ahead of the frame that shows them. Other threads unpack them, and a few are uploaded to graphics memory in each frame.
/// </summary>
internal sealed class PicturePreloader
{
    /// <summary>The time for uploads in each frame. Once it is used up, no further upload starts.</summary>
    private static readonly TimeSpan TimePerFrame = TimeSpan.FromMilliseconds(2);

    /// <summary>
    /// While this many pixels are being unpacked or wait for their upload, no further picture is unpacked in advance. A pixel takes four bytes.
    /// </summary>
    private const float MaxUnpackedPixels = 16e6f;

    private readonly Queue<Sprite> waitingSprites = [];
    private readonly List<Sprite> unpackingSprites = [];

    public void Add(Sprite sprite)
    {
        waitingSprites.Enqueue(sprite);
        StartNext();
    }

    public void UploadUnpacked(Device device)
    {
        var start = Stopwatch.GetTimestamp();
        foreach (var sprite in unpackingSprites)
        {
            if (Stopwatch.GetElapsedTime(start) >= TimePerFrame) break;
            if (sprite.HasUnpackedPixels) sprite.GetPicture(device);
        }
        StartNext();
    }

    private void StartNext()
    {
        unpackingSprites.RemoveAll(static sprite => sprite is { IsUnpackingPixels: false, HasUnpackedPixels: false });
        var taken = unpackingSprites.Sum(static sprite => sprite.PixelSize.X * sprite.PixelSize.Y);
        while (taken < MaxUnpackedPixels && waitingSprites.TryDequeue(out var next))
        {
            if (!next.BeginUnpacking()) continue;
            unpackingSprites.Add(next);
            taken += next.PixelSize.X * next.PixelSize.Y;
        }
    }
}
