namespace Rokkaku.Game.Framework.Audio;

public sealed partial class AudioManager
{
    private const float JingleFadeSeconds = 0.2f;

    private Routine? jingleRoutine;
    private (int Source, SoundId Sound) lastJingle = (-1, default);

    /// <summary>The share of the player's music volume last set by <see cref="SetBGMVolumeRate"/>. The music may still be fading to it.</summary>
    private float musicVolumeRate = 1;

    /// <summary>Whether the player's volume for sound effects is above 0.</summary>
    public static bool AreEffectsAudible => Volumes[1] > 0;

    private static float[] Volumes => AppClient.AppOptions.Volume!;

    /// <summary>Applies the volumes from the player's options.</summary>
    public void UpdateVolumes()
    {
        BGMSource?.AudioSource.Volume = Volumes[0] * musicVolumeRate;
        effects.SetVolume(Volumes[1]);
        effectLoops.SetVolume(Volumes[1]);
        voices.SetVolume(Volumes[2]);
        voiceLoops.SetVolume(Volumes[2]);
    }

    /// <summary>Fades the music to a share of the volume that the player has chosen.</summary>
    public void SetBGMVolumeRate(float rate, float fadeDuration)
    {
        // Otherwise an earlier fade would go on, and could bring the music to the new volume too soon.
        StopRoutine(musicFadeRoutine);
        musicVolumeRate = rate;
        musicFadeRoutine = StartRoutine(CoFadeMusic(fadeDuration));
    }

    /// <summary>Plays a sound with its own melody. If effects are audible, the music is silent until this sound ends or the scene changes.</summary>
    public void PlayJingle(SoundId jingle)
    {
        StopRoutine(jingleRoutine);
        // Two melodies at once would be noise.
        StopSound(lastJingle.Source, lastJingle.Sound);
        jingleRoutine = StartRoutine(CoJingle(jingle));
    }

    private IEnumerator<Wait?> CoJingle(SoundId jingle)
    {
        lastJingle = (PlaySound(jingle, false, 0, 0), jingle);
        // If the player has switched sound effects off, the jingle can't be heard either. The music goes on then, so that there is no silence.
        SetBGMVolumeRate(AreEffectsAudible ? 0 : 1, JingleFadeSeconds);
        yield return Wait.While(() => IsPlayingSound(lastJingle.Source, jingle));
        SetBGMVolumeRate(1, JingleFadeSeconds);
    }

    private IEnumerator<Wait?> CoFadeMusic(float duration)
    {
        if (BGMSource?.AudioSource is not { } source) yield break;
        for (var left = duration; left > 0; left -= World.DeltaTime)
        {
            source.Volume = float.Lerp(source.Volume, Volumes[0] * musicVolumeRate, 1 - left / duration);
            yield return null;
        }
        source.Volume = Volumes[0] * musicVolumeRate;
    }
}
