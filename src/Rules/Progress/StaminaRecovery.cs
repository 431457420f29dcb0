namespace Rokkaku.Rules.Progress;

/// <summary>Calculates how stamina recovers over time, point by point, up to <see cref="MaxHeart"/>.</summary>
public static class StaminaRecovery
{
    public const int MaxHeart = 5;

    /// <summary>Returns the stamina at a given time, and when the recovery of the next point began.</summary>
    /// <param name="stamina">The last known stamina.</param>
    /// <param name="timer">When the recovery of the point after <paramref name="stamina"/> began.</param>
    /// <param name="now">The given time.</param>
    /// <param name="seconds">Seconds in which one point recovers.</param>
    public static (int Stamina, DateTime Timer) CalculateStaminaAt(int stamina, DateTime timer, DateTime now, double seconds)
    {
        var elapsed = (now - timer).TotalSeconds;
        if (elapsed < 0)
        {
            // The clock was set back. The recovery starts again, or else it would stand still until the clock has caught up.
            return (stamina, now);
        }

        if (elapsed <= seconds || stamina >= MaxHeart) return (stamina, timer);

        do
        {
            elapsed -= seconds;
            stamina++;
        }
        while (elapsed > seconds && stamina < MaxHeart);

        return (stamina, elapsed >= 1 && stamina < MaxHeart ? now.AddSeconds(-elapsed) : now);
    }
}
