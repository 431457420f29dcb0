namespace Rokkaku.Platform.Windowing;

/// <summary>How the window opens. Without a size it is upright and fits the screen.</summary>
public sealed record WindowOptions
{
    public string Title { get; init; } = "Rokkaku";

    public int Width { get; init; }

    public int Height { get; init; }

    public bool IsHidden { get; init; }

    /// <summary>Whether showing a frame waits for the screen to refresh (vertical sync).</summary>
    public bool IsSynchronised { get; init; } = true;
}
