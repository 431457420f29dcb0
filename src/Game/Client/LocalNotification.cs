using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Client;

/// <summary>Shows notices on the desktop at a later time. They only appear while the program runs.</summary>
internal sealed class LocalNotification(World world)
{
    private readonly List<Task> scheduled = [];
    private CancellationTokenSource cancellation = new();

    private DesktopNotices Desktop => world.GetOrCreateService(static game => DesktopNotices.OfSession("ロッカク", game.Log));

    public void Send(int seconds, string text, string channel, Sprite? picture) =>
        scheduled.Add(Desktop.ShowWhenDueAsync(DateTime.UtcNow.AddSeconds(seconds), channel, text, picture?.ReadPixels(), cancellation.Token));

    /// <summary>Cancels all notices, and removes those that are already shown.</summary>
    public Task CancelAll()
    {
        var gone = Task.WhenAll([cancellation.CancelAsync(), .. scheduled]);
        scheduled.Clear();
        cancellation = new();
        return gone;
    }
}
