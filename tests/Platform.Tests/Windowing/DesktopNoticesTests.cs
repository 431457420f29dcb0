/*
 * Runs DesktopNotices against a private message bus, on which TestDesktop acts as the desktop and
 * keeps the notices on display in Shown. Every test has its own bus, started with the field and
 * killed in Dispose, and its own log queue. The log shows whether delivery failed, so it must stay
 * empty when the service answers.
 */
using System.Collections.Concurrent;
using SkiaSharp;

namespace Rokkaku.Platform.Tests.Windowing;

public sealed class DesktopNoticesTests : IDisposable
{
    private readonly TestDesktop desktop = new();
    private readonly ConcurrentQueue<string> log = [];

    public void Dispose() => desktop.Dispose();

    [DesktopFact]
    public async Task ANoticeComesWhenItIsDueAndGoesWhenThePlayerIsBack()
    {
        await desktop.OpenAsync();
        using var back = new CancellationTokenSource();
        using var picture = new SKBitmap(2, 3);
        var notices = new DesktopNotices("Game", log.Enqueue, desktop.Address);
        Task[] all =
        [
            notices.ShowWhenDueAsync(DateTime.UtcNow, "Rice", "is ready", picture, back.Token),
            notices.ShowWhenDueAsync(DateTime.UtcNow.AddSeconds(1), "Friend", "is back", null, back.Token),
            notices.ShowWhenDueAsync(DateTime.UtcNow.AddHours(1), "Later", "", null, back.Token),
        ];
        // The third notice is due in an hour, so only two can appear; it ends through the
        // cancellation alone.
        for (var tries = 0; desktop.Shown.Count < 2 && tries < 1000; tries++) await Task.Delay(100);
        Assert.Equal(["Game: Friend is back", "Game: Rice is ready 2x3"], desktop.Shown.Values.Order());
        await back.CancelAsync();
        await Task.WhenAll(all);
        Assert.Empty(desktop.Shown);
        Assert.Empty(log);
    }

    [DesktopFact]
    public async Task WhereNobodyShowsNoticesTheGameGoesOn()
    {
        // OpenAsync isn't called here, so the first address leads to a bus without the service. No
        // address may throw.
        foreach (var address in (string?[])[desktop.Address, null, "unix:path=/nowhere"])
            await new DesktopNotices("Game", log.Enqueue, address).ShowWhenDueAsync(DateTime.UtcNow, "Rice", "is ready", null, default);
        Assert.Equal(3, log.Count);
    }
}
