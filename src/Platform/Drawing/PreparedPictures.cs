using System.Diagnostics;
using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Pictures that were asked for ahead. All cores unpack them, as many at once as there is room for, and they reach graphics memory a few at a
/// time, before the frame that shows them all.
/// </summary>
internal sealed class PreparedPictures
{
    /// <summary>Of each frame.</summary>
    private static readonly TimeSpan Share = TimeSpan.FromMilliseconds(2);

    /// <summary>In pixels of four bytes.</summary>
    private const float Room = 16e6f;

    private readonly Queue<Sprite> asked = [];
    private readonly List<Sprite> unpacking = [];

    public void Add(Sprite sprite)
    {
        asked.Enqueue(sprite);
        GoOn();
    }

    public void Load(Device device)
    {
        var start = Stopwatch.GetTimestamp();
        foreach (var sprite in unpacking)
        {
            if (Stopwatch.GetElapsedTime(start) >= Share) break;
            if (sprite.IsUnpacked) sprite.GetPicture(device);
        }
        GoOn();
    }

    private void GoOn()
    {
        unpacking.RemoveAll(static sprite => sprite is { IsUnpacking: false, IsUnpacked: false });
        var taken = unpacking.Sum(static sprite => sprite.PixelSize.X * sprite.PixelSize.Y);
        while (taken < Room && asked.TryDequeue(out var next))
        {
            if (!next.BeginUnpacking()) continue;
            unpacking.Add(next);
            taken += next.PixelSize.X * next.PixelSize.Y;
        }
    }
}
