namespace Rokkaku.GameServer.Tests.Support;

/// <summary>A clock that stands still until a test moves it. It starts at noon in Japan.</summary>
internal sealed class TestClock : TimeProvider
{
    public DateTimeOffset Time { get; set; } = new(2026, 4, 1, 3, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Time;
}
