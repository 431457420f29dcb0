using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Title;

/// <summary>Covers the screen while the title is first loaded: a closed curtain, and the notice that the play is about to begin.</summary>
public sealed class RegulationWindow : EngineBehaviour
{
    /// <summary>A copy of the title's curtain, shown until the title itself is ready.</summary>
    public Node? TitleCurtainCopy;

    public Node? PerformanceStartNotice;

    private bool hasRung;

    /// <summary>
    /// Rings the bell, and plays the animation of the notice that the play is about to begin. The notice disappears when the animation ends, or
    /// earlier if the player taps it.
    /// </summary>
    public void RingAndEndNotice()
    {
        hasRung = true;
        BindButton(PerformanceStartNotice!, PerformanceStartNotice!.Destroy);
        PlaySound(SoundId.SE_6015_BuiltinFx_1290);
        PerformanceStartNotice.Get<ClipPlayer>()!.Play("RegulationRings");
    }

    /// <summary>Removes the curtain, because the title is ready behind it.</summary>
    public void RemoveCurtain() => TitleCurtainCopy?.Destroy();

    protected override void Update()
    {
        if (hasRung && PerformanceStartNotice.OrNull()?.Get<ClipPlayer>() is { IsPlaying: false }) PerformanceStartNotice!.Destroy();
    }
}
