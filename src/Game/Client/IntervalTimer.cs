namespace Rokkaku.Game.Client;

/// <summary>An interval timer, for work that needn't be done in each frame.</summary>
/// <param name="seconds">The length of the interval.</param>
public sealed class IntervalTimer(int seconds = 1)
{
    private long lastIntervalNumber;

    /// <summary>Returns whether a new interval has begun since the last call. True on the first call.</summary>
    public bool IsDue()
    {
        var intervalNumber = AppClient.CurrentDateTime.Ticks / (seconds * TimeSpan.TicksPerSecond);
        if (intervalNumber == lastIntervalNumber) return false;
        lastIntervalNumber = intervalNumber;
        return true;
    }
}
