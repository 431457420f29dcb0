namespace Rokkaku.Game.Battle.Board;

/// <summary>
/// Measures how many times per second, on average, the player picks up a piece and lets go of it. Frames in which
/// <see cref="BattleClock.GameTick"/> is 0 don't count.
/// </summary>
public sealed class APSCounter
{
    private float timer = 1, seconds;
    private int pending, total;

    public float CurrentAPS { get; private set; }

    public void CountUp() => pending++;

    public void TickAPS(float gameTick)
    {
        var counted = gameTick > 0 ? pending : 0;
        pending = 0;
        if (gameTick <= 0) return;
        total += counted;
        timer -= gameTick;
        if (timer > 0) return;
        timer++;
        CurrentAPS = total / ++seconds;
    }
}
