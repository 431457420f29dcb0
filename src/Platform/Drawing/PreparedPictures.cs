using System.Diagnostics;
using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Drawing;

/// <summary>Pictures that were unpacked ahead reach graphics memory a few at a time, before the frame that shows them all.</summary>
internal sealed class PreparedPictures
{
    /// <summary>Of each frame.</summary>
    private static readonly TimeSpan Share = TimeSpan.FromMilliseconds(2);

    private readonly Queue<Sprite> waiting = [];

    public void Add(Sprite sprite) => waiting.Enqueue(sprite);

    public void Load(Device device)
    {
        var start = Stopwatch.GetTimestamp();
        while (waiting.TryPeek(out var next) && !next.IsUnpacking && Stopwatch.GetElapsedTime(start) < Share)
        {
            waiting.Dequeue();
            if (next.IsUnpacked) next.GetPicture(device);
        }
    }
}
