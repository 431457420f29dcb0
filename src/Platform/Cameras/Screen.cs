using System.Numerics;

namespace Rokkaku.Platform.Cameras;

/// <summary>The window's drawing area in pixels. Points on it count from its lower left corner.</summary>
public sealed class Screen
{
    public int Width { get; set; } = 640;

    public int Height { get; set; } = 1138;

    /// <summary>What no notch or rounded corner covers: x, y, width, height.</summary>
    public Vector4 SafeArea { get; set; } = new(0, 0, 640, 1138);

    /// <summary>The player can see it and has not turned to another window.</summary>
    public bool IsInFront { get; set; } = true;

    /// <summary>The window is minimised or hidden, or nobody has touched it since the computer slept.</summary>
    public bool IsAway { get; set; }

    public Vector2 Size => new(Width, Height);

    /// <summary>Pixels for one of the usual screen's. What lies beside the game in a wide window doesn't count.</summary>
    public float Scale => Math.Min(Width, Height) / 640f;
}
