namespace Rokkaku.Game.Battle.Scene;

/// <summary>The last seconds can be heard: their clip calls these.</summary>
public sealed class CountDownAnimator : EngineBehaviour
{
    private bool playedFinal;

    public void PlayCountDown() => PlaySound(SoundId.SE_0540_CountDown);

    /// <summary>Time that was won back doesn't end twice.</summary>
    public void PlayCountDownFinal()
    {
        if (!playedFinal) PlayCountDown();
        playedFinal = true;
    }
}
