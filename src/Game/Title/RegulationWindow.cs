using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Title;

/// <summary>
/// What is seen first: a closed curtain, and the notice that the play is about to begin.
/// It hangs there while all else is loaded; a tap ends it.
/// </summary>
public sealed class RegulationWindow : EngineBehaviour
{
    /// <summary>Looks like that of the title, until that is there.</summary>
    public Node? Curtain;

    public Node? Notice;

    private bool hasRung;

    /// <summary>The bell. Soon after it the notice goes by itself.</summary>
    public void Ring()
    {
        hasRung = true;
        Bind(Notice!, Notice!.Destroy);
        PlaySound(SoundId.SE_6015_BuiltinFx_1290);
        Notice.Get<ClipPlayer>()!.Play("RegulationRings");
    }

    /// <summary>The title stands behind it.</summary>
    public void GiveWay() => Curtain?.Destroy();

    protected override void Update()
    {
        if (hasRung && Notice.OrNull()?.Get<ClipPlayer>() is { IsPlaying: false }) Notice!.Destroy();
    }
}
