namespace Rokkaku.Platform.Audio;

/// <summary>A slot of the mixer that plays one cue. While the cue fades out, the slot no longer belongs to a source.</summary>
internal sealed class MixerSlot
{
    private const float VolumeChangeSeconds = 0.01f, MusicFadeInSeconds = 0.2f;
    private double position, speed;
    private float volume, targetVolume, volumeStep, leftVolume, rightVolume;
    private bool isMute;

    public AudioSource? Owner { get; private set; }

    public Cue? Cue { get; private set; }

    public long StartedAt { get; private set; }

    /// <summary>The current position in the cue, in milliseconds.</summary>
    public int PositionMilliseconds => (int)(position * 1000 / Mixer.Rate);

    public int Priority { get; private set; }

    public float TargetVolume => targetVolume;

    public bool IsLooping { get; private set; }

    public bool IsDetached => Owner is null;

    private int EndPosition => IsLooping ? Cue!.LoopEnd : Cue!.Wave.FrameCount;

    /// <param name="mute">Whether the cue runs without being heard.</param>
    public void Start(AudioSource by, long now, bool mute)
    {
        (Owner, Cue, StartedAt, isMute) = (by, by.Cue, now, mute);
        (IsLooping, Priority) = (by.Loop, by.Priority);
        position = Math.Max(0, by.StartMilliseconds) * (Mixer.Rate / 1000.0);
        speed = SpeedOf(by);
        UpdateVolume(by);
        var startsSoftly = Cue!.Category == CueCategory.Music;
        volume = startsSoftly ? 0 : targetVolume;
        volumeStep = 1 / ((startsSoftly ? MusicFadeInSeconds : VolumeChangeSeconds) * Mixer.Rate);
    }

    public bool PlaysSameSoundAs(AudioSource other) => ReferenceEquals(Cue, other.Cue) && speed == SpeedOf(other) && !isMute && !IsDetached;

    /// <summary>Returns a copy that plays the same sound, but belongs to no <see cref="AudioSource"/>.</summary>
    public MixerSlot CloneWithoutOwner()
    {
        if (Owner is { } by) UpdateVolume(by);
        var copy = (MixerSlot)MemberwiseClone();
        copy.Owner = null;
        return copy;
    }

    /// <summary>Separates the cue from its source and fades it out.</summary>
    public void FadeOut(float fadeSeconds)
    {
        Owner?.MixerSlot = null;
        Owner = null;
        targetVolume = 0;
        volumeStep = volume / Math.Max(1, fadeSeconds * Mixer.Rate);
    }

    /// <summary>
    /// Advances the cue and adds its next frames to the output, once they are unpacked. If the output is empty, the cue only advances.
    /// </summary>
    public void MixNextFrames(Span<float> output, int frames)
    {
        if (!output.IsEmpty && !Cue!.Wave.IsReady((int)(position + frames * speed) + 1)) return;
        if (Owner is { } by)
        {
            by.Status = AudioStatus.Playing;
            UpdateVolume(by);
        }
        for (var done = 0; done < frames && Cue is not null;)
        {
            var count = Math.Min(frames - done, (int)Math.Ceiling((EndPosition - position) / speed));
            if (count > 0)
            {
                if (output.IsEmpty) Skip(count);
                else MixInto(output.Slice(done * 2, count * 2));
                done += count;
            }
            else if (IsLooping) position -= Cue.LoopEnd - Cue.LoopStart;
            else Finish();
        }
        if (IsDetached && volume <= 0) Cue = null;
    }

    public void Finish()
    {
        if (Owner is not null) (Owner.Status, Owner.MixerSlot) = (AudioStatus.Ended, null);
        (Owner, Cue) = (null, null);
    }

    private static double SpeedOf(AudioSource source) => Math.Pow(2, source.PitchCents / 1200);

    private void UpdateVolume(AudioSource by)
    {
        targetVolume = isMute ? 0 : Cue!.Volume * by.Volume;
        var angle = (Math.Clamp(by.Pan, -1, 1) + 1) * MathF.PI / 4;
        (leftVolume, rightVolume) = (MathF.Cos(angle), MathF.Sin(angle));
        if (Cue!.Wave.ChannelCount == 2)
        {
            (leftVolume, rightVolume) = (MathF.Min(1, leftVolume * MathF.Sqrt(2)), MathF.Min(1, rightVolume * MathF.Sqrt(2)));
        }
    }

    private void Skip(int frames)
    {
        position += frames * speed;
        volume += Math.Clamp(targetVolume - volume, -volumeStep * frames, volumeStep * frames);
    }

    private void MixInto(Span<float> output)
    {
        var samples = Cue!.Wave.UnpackedSamples;
        int channels = Cue.Wave.ChannelCount, last = Cue.Wave.FrameCount - 1;
        for (var i = 0; i < output.Length; i += 2, position += speed)
        {
            volume += Math.Clamp(targetVolume - volume, -volumeStep, volumeStep);
            // Rounding errors of many small steps may lead slightly beyond the end.
            var frame = Math.Min((int)position, last);
            int here = frame * channels, next = Math.Min(frame + 1, last) * channels;
            float part = (float)(position - frame), loud = volume / 32768;
            output[i] += (samples[here] + (samples[next] - samples[here]) * part) * loud * leftVolume;
            if (channels == 2) (here, next) = (here + 1, next + 1);
            output[i + 1] += (samples[here] + (samples[next] - samples[here]) * part) * loud * rightVolume;
        }
    }
}
