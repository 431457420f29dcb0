namespace Rokkaku.Game.Server;

/// <summary>Strikes with the server's clock, for what tells or awaits a time: nothing has to be reckoned in each frame.</summary>
/// <param name="seconds">From one stroke to the next.</param>
public sealed class Chime(int seconds = 1)
{
    private long struck;

    /// <summary>Once for each stroke, and when it is first asked.</summary>
    public bool Strikes()
    {
        var stroke = AppClient.Now.Ticks / (seconds * TimeSpan.TicksPerSecond);
        if (stroke == struck) return false;
        struck = stroke;
        return true;
    }
}
