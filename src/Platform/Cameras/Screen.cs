namespace Rokkaku.Platform.Cameras;

/// <summary>The window's drawing area in pixels. Positions are measured from its lower left corner.</summary>
public sealed class Screen
{
    public int Width { get; set; } = 640;

    public int Height { get; set; } = 1138;

    /// <summary>The part of the screen that no notch or rounded corner covers: x, y, width, height.</summary>
    public Vector4 SafeArea { get; set; } = new(0, 0, 640, 1138);

    /// <summary>Whether the player can see the window and hasn't turned to another one.</summary>
    public bool IsWindowActive { get; set; } = true;

    /// <summary>Whether the window is paused (see <see cref="Windowing.Window.IsPaused"/>), or hasn't been used since the computer slept.</summary>
    public bool IsWindowPaused { get; set; }

    public Vector2 Size => new(Width, Height);

    /// <summary>The scale of the window: 1 if its shorter side has 640 pixels.</summary>
    public float Scale => Math.Min(Width, Height) / 640f;
}
