namespace Rokkaku.Game.Server;

/// <summary>What the player has set.</summary>
public sealed class AppOptions
{
    /// <summary>How loud music, effects and voices are.</summary>
    public float[] Volume = [1, 1, 1];

    public int FrameRate = 60;

    /// <summary>The tap effect: 0 on touch, 1 on release, else none.</summary>
    public int TapEfx;
}
