namespace Rokkaku.Platform.Figures;

/// <summary>Tells when a figure's eyes are closed: for a moment every few seconds. The seed decides when, except for the first time.</summary>
internal struct Blinking(int seed)
{
    private const float ClosedTime = 0.11f;
    private uint randomState = (uint)seed * 2654435761u | 1;
    private float secondsUntilBlink = 1;

    public bool IsClosed => secondsUntilBlink < 0;

    public void Advance(float seconds)
    {
        secondsUntilBlink -= seconds;
        if (secondsUntilBlink > -ClosedTime) return;
        randomState = randomState * 1664525 + 1013904223;
        secondsUntilBlink = 1.8f + (randomState >> 8) / (float)(1 << 24) * 3.5f;
    }
}
