using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Server;

/// <summary>Notices at a later time. The desktop shows them while the program runs; one that has ended tells nothing.</summary>
internal sealed class LocalNotification(World world)
{
    private readonly DesktopNotices desktop = DesktopNotices.OfSession("ロッカク", world.Log);
    private readonly List<Task> sent = [];
    private CancellationTokenSource wanted = new();

    public void Send(int seconds, string text, string channel, Sprite? picture) =>
        sent.Add(desktop.ShowAsync(DateTime.UtcNow.AddSeconds(seconds), channel, text, picture?.ReadPixels(), wanted.Token));

    /// <summary>Takes back also those that are already shown.</summary>
    public Task CancelAll()
    {
        var gone = Task.WhenAll([wanted.CancelAsync(), .. sent]);
        sent.Clear();
        wanted = new();
        return gone;
    }
}
