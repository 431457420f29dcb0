namespace Rokkaku.Platform.Windowing;

/// <summary>How the window opens. Without a size it takes a portrait that fits the screen.</summary>
public sealed record WindowOptions
{
    public string Title { get; init; } = "Rokkaku";

    public int Width { get; init; }

    public int Height { get; init; }

    public bool IsHidden { get; init; }

    /// <summary>Wait for the screen's own rhythm when showing a frame.</summary>
    public bool IsSynchronised { get; init; } = true;
}
