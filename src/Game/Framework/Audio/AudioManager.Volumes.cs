namespace Rokkaku.Game.Framework.Audio;

public sealed partial class AudioManager
{
    private const float JingleFade = 0.2f;

    private Routine? playedJingle;
    private (int Source, SoundId Sound) lastJingle = (-1, default);

    /// <summary>The player hears more than music.</summary>
    public static bool HasSounds => Volumes[1] > 0;

    private static float[] Volumes => AppClient.AppOptions.Volume!;

    /// <summary>Takes over what the player has set.</summary>
    public void UpdateVolumes()
    {
        BGMSource?.Player.Volume = Volumes[0];
        effects.SetVolume(Volumes[1]);
        effectLoops.SetVolume(Volumes[1]);
        voices.SetVolume(Volumes[2]);
        voiceLoops.SetVolume(Volumes[2]);
    }

    /// <summary>Fades the music towards a share of the volume that the player wants.</summary>
    public void SetBGMVolumeRate(float rate, float fadeDuration)
    {
        // Of two fades at once the one that ends last would win, not the one that was asked for last.
        StopRoutine(musicFade);
        musicFade = StartRoutine(FadeMusic(rate, fadeDuration));
    }

    /// <summary>A sound with a melody of its own: the music is silent until it has ended, also when its scene is over.</summary>
    public void PlayJingle(SoundId jingle)
    {
        StopRoutine(playedJingle);
        // Two melodies at once are noise.
        StopSound(lastJingle.Source, lastJingle.Sound);
        playedJingle = StartRoutine(CoJingle(jingle));
    }

    private IEnumerator<Wait?> CoJingle(SoundId jingle)
    {
        lastJingle = (PlaySound(jingle, false, 0, 0), jingle);
        // Whoever has switched sounds off would hear nothing at all.
        SetBGMVolumeRate(HasSounds ? 0 : 1, JingleFade);
        yield return Wait.While(() => IsPlayingSound(lastJingle.Source, jingle));
        SetBGMVolumeRate(1, JingleFade);
    }

    private IEnumerator<Wait?> FadeMusic(float rate, float duration)
    {
        if (BGMSource?.Player is not { } source) yield break;
        for (var left = duration; left > 0; left -= World.DeltaTime)
        {
            source.Volume = float.Lerp(source.Volume, Volumes[0] * rate, 1 - left / duration);
            yield return null;
        }
        source.Volume = Volumes[0] * rate;
    }
}
