namespace Rokkaku.Platform.Figures;

/// <summary>Tells when a figure's eyes are closed: for a moment every few seconds.</summary>
internal struct Blinking(Random random)
{
    private const float ClosedTime = 0.11f;
    private float secondsUntilBlink = ChoosePause(random);

    public bool IsClosed => secondsUntilBlink < 0;

    public void Advance(float seconds)
    {
        secondsUntilBlink -= seconds;
        if (secondsUntilBlink <= -ClosedTime) secondsUntilBlink = ChoosePause(random);
    }

    private static float ChoosePause(Random random) => 1.8f + (random.NextSingle() * 3.5f);
}
