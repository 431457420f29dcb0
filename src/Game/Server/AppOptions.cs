namespace Rokkaku.Game.Server;

/// <summary>What the player has set.</summary>
public sealed class AppOptions
{
    public int FrameRate = 60;

    /// <summary>The tap effect: 0 on touch, 1 on release, else none.</summary>
    public int TapEfx;
}
