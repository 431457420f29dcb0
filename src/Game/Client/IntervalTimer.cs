namespace Rokkaku.Game.Client;

/// <summary>An interval timer, for work that needn't be done in each frame.</summary>
/// <param name="seconds">The length of the interval.</param>
public sealed class IntervalTimer(int seconds = 1)
{
    private long lastIntervalNumber;

    /// <summary>Starts the next interval if its time has come, and returns whether it did. True on the first call.</summary>
    public bool TryStartInterval()
    {
        var intervalNumber = AppClient.CurrentDateTime.Ticks / (seconds * TimeSpan.TicksPerSecond);
        if (intervalNumber == lastIntervalNumber) return false;
        lastIntervalNumber = intervalNumber;
        return true;
    }
}
