namespace Rokkaku.Rules.Progress;

/// <summary>Time brings stamina back point by point, up to <see cref="MaxHeart"/>.</summary>
public static class StaminaRecovery
{
    public const int MaxHeart = 5;

    /// <summary>What stands at a later time; time towards the next point is kept.</summary>
    /// <param name="stamina">The points so far.</param>
    /// <param name="timer">When the time towards the next point began.</param>
    /// <param name="now">The later time.</param>
    /// <param name="seconds">Seconds for one point.</param>
    public static (int Stamina, DateTime Timer) Recover(int stamina, DateTime timer, DateTime now, double seconds)
    {
        var elapsed = (now - timer).TotalSeconds;
        if (elapsed < 0)
        {
            // The clock was set back: nobody waits for as long.
            return (stamina, now);
        }

        if (elapsed <= seconds || stamina >= MaxHeart)
        {
            return (stamina, timer);
        }

        do
        {
            elapsed -= seconds;
            stamina++;
        }
        while (elapsed > seconds && stamina < MaxHeart);

        return (stamina, elapsed >= 1 && stamina < MaxHeart ? now.AddSeconds(-elapsed) : now);
    }
}
