namespace Rokkaku.Game.Battle.Board;

/// <summary>Measures how often the player picks up a piece and lets go of it, on average per second of battle time.</summary>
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
