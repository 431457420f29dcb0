namespace Rokkaku.Platform.Windowing;

/// <summary>A finger on the screen, or the mouse while its left button is held. Positions are pixels from the window's lower left corner.</summary>
public readonly record struct Touch(long Finger, TouchPhase Phase, Vector2 Position, int TapCount, double ChangedAt)
{
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}
