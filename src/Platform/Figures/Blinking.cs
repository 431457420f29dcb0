namespace Rokkaku.Platform.Figures;

/// <summary>Closes the eyes for a moment every few seconds; several figures don't blink in step.</summary>
internal struct Blinking(int seed)
{
    private const float Closed = 0.11f;
    private uint _state = (uint)seed * 2654435761u | 1;
    private float _next = 1;

    public bool IsClosed => _next < 0;

    public void Advance(float seconds)
    {
        _next -= seconds;
        if (_next > -Closed) return;
        _state = _state * 1664525 + 1013904223;
        _next = 1.8f + (_state >> 8) / (float)(1 << 24) * 3.5f;
    }
}
