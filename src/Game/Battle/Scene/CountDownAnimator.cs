namespace Rokkaku.Game.Battle.Scene;

/// <summary>Plays the sounds of the last seconds. The clip of the countdown calls these methods.</summary>
public sealed class CountDownAnimator : EngineBehaviour
{
    private bool playedFinal;

    public void PlayCountDown() => PlaySound(SoundId.SE_0540_CountDown);

    /// <summary>Plays the sound of the last second. Only once, even if a fever adds time or a practice has further rounds.</summary>
    public void PlayCountDownFinal()
    {
        if (!playedFinal) PlayCountDown();
        playedFinal = true;
    }
}
