using Rokkaku.Game.Home;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Tutorial;

/// <summary>The opening, which has three pictures. A tap skips to the next one.</summary>
public sealed class OpCutScene : PageBase
{
    private const int MusicStartEvent = 200, MusicFadeEvent = 201;

    /// <summary>The seconds at which the second and the third picture begin.</summary>
    private static readonly float[] PictureStarts = [5, 8];

    public TimelinePlayer? Timeline;

    private int soundSourceIndex;

    public bool IsPlaying => Timeline is { IsPlaying: true };

    /// <summary>Does nothing, since there is no page to go back to yet.</summary>
    public override void OnClicked(HomeScene.ButtonId id) { }

    /// <summary>Starts or stops the music. Called by the timeline.</summary>
    public void OnAnimEvent(int what)
    {
        if (what == MusicStartEvent) PlayBgm(SoundId.BGM_03_Gasha);
        else if (what == MusicFadeEvent) AudioManager.Instance.StopBGM();
    }

    protected override void OnCreated() => DiscardCache = true;

    protected override void OnStarted() => soundSourceIndex = AudioManager.Instance.PlaySound(SoundId.SE_0210_OpCutScene, false, 0, 0);

    protected override void Update()
    {
        if (!IsPlaying || !InputManager.IsInputBegan(0, true)) return;
        var next = Array.Find(PictureStarts, turn => turn > Timeline!.Time);
        if (next == 0) return;
        AudioManager.Instance.StopSound(soundSourceIndex, SoundId.SE_0210_OpCutScene);
        Timeline!.Time = next;
    }
}
