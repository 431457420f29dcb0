namespace Rokkaku.Platform.Windowing;

/// <summary>What text fields need from the system: its input methods and its clipboard.</summary>
public interface ITextInputServices
{
    string Clipboard { get; set; }

    /// <summary>
    /// Starts text entry. The input method shows its list of words beside the area, which is given in pixels. Call this again when the area changes.
    /// </summary>
    void StartTextEntry(Rect area);

    void StopTextEntry();
}
