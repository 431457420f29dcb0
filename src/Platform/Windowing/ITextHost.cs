namespace Rokkaku.Platform.Windowing;

/// <summary>What text fields need of the system: its input methods and its clipboard.</summary>
public interface ITextHost
{
    string Clipboard { get; set; }

    /// <summary>Starts text entry; the input method shows its words beside the area, in pixels.</summary>
    void StartTextEntry(Rect area);

    void StopTextEntry();
}
