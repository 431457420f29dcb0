namespace Rokkaku.Platform.Audio;

/// <summary>
/// Mixes the cues that are playing. An audio device calls <see cref="Mix"/>, usually on a thread of its own. Without a device, the game calls
/// <see cref="AdvanceWithoutDevice"/> in each frame, and everything runs and ends in silence.
/// </summary>
public sealed class Mixer
{
    public const int Rate = 48000;

    /// <summary>
    /// The greatest number of effects and voices that play at once. Those that are fading out don't count. Looped ones aren't stopped for
    /// others, so many of them can exceed this number.
    /// </summary>
    public const int EffectLimit = 16;

    private const long AudioFramesBetweenRepeats = Rate * 40 / 1000;
    private const float ReplacedCueFadeSeconds = 0.02f;

    // Space for the effects, for as many that fade out, and for music.
    private readonly MixerSlot[] slots = new MixerSlot[EffectLimit * 2 + 8];
    private readonly Lock slotsLock = new();
    private long now;

    public Mixer()
    {
        for (var i = 0; i < slots.Length; i++) slots[i] = new MixerSlot();
    }

    /// <summary>Whether an audio device fetches the sound, so that the cues run on by themselves.</summary>
    public bool HasDevice { get; internal set; }

    /// <summary>If set, receives the sound and the start of each cue while there is no audio device. For developers.</summary>
    public MixerRecording? Recording { get; set; }

    /// <summary>Fills the output with the next part of the sound: two channels, left and right in turn.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        MixSlots(output, output.Length / 2);
        foreach (ref var sample in output) sample = SoftLimit(sample);
    }

    /// <summary>Lets the cues run on if there is no audio device.</summary>
    public void AdvanceWithoutDevice(double seconds)
    {
        if (HasDevice) return;
        var frames = (int)Math.Round(seconds * Rate);
        if (Recording is null) MixSlots([], frames);
        else
        {
            var sound = new float[frames * 2];
            Mix(sound);
            Recording.Samples.AddRange(sound);
        }
    }

    /// <summary>Returns a copy that plays on by itself, whatever happens to the sources from now on.</summary>
    internal Mixer Clone()
    {
        var copy = new Mixer();
        lock (slotsLock)
            for (var i = 0; i < slots.Length; i++) copy.slots[i] = slots[i].CloneWithoutOwner();
        return copy;
    }

    internal void PlaySource(AudioSource source)
    {
        lock (slotsLock)
        {
            source.MixerSlot?.FadeOut(ReplacedCueFadeSeconds);
            source.Status = source.Cue is null ? AudioStatus.Error : AudioStatus.Preparing;
            if (source.Cue is null) return;
            if (HasDevice) source.Cue.Wave.StartUnpacking();
            else if (Recording is not null)
            {
                source.Cue.Wave.WaitUntilUnpacked();
                Recording.AddCue(source.Cue.Name);
            }
            var isRepeated = !source.Loop && SoundsAlready(source);
            if (source.Cue.Category != CueCategory.Music) MakeRoomForEffect();
            source.MixerSlot = FindFree();
            source.MixerSlot.Start(source, now, isRepeated);
        }
    }

    internal void StopSource(AudioSource source, float fadeSeconds)
    {
        lock (slotsLock)
        {
            source.MixerSlot?.FadeOut(fadeSeconds);
            source.Status = AudioStatus.Stop;
        }
    }

    // Compresses loud samples smoothly, so that none goes beyond 1.
    private static float SoftLimit(float sample)
    {
        const float SoftLimitStart = 0.7f;
        var size = MathF.Abs(sample);
        return size <= SoftLimitStart ? sample
            : MathF.CopySign(SoftLimitStart + (1 - SoftLimitStart) * MathF.Tanh((size - SoftLimitStart) / (1 - SoftLimitStart)), sample);
    }

    private void MixSlots(Span<float> output, int frames)
    {
        lock (slotsLock)
        {
            foreach (var slot in slots)
                if (slot.Cue is not null) slot.MixNextFrames(output, frames);
            now += frames;
        }
    }

    // Whether the same cue can be heard already, started at the same pitch a moment ago. A second one would only make it louder.
    private bool SoundsAlready(AudioSource source)
    {
        foreach (var slot in slots)
            if (slot.Cue is not null && now - slot.StartedAt < AudioFramesBetweenRepeats && slot.PlaysSameSoundAs(source)) return true;
        return false;
    }

    private void MakeRoomForEffect()
    {
        var count = 0;
        MixerSlot? least = null;
        foreach (var slot in slots)
        {
            if (slot.Cue is null or { Category: CueCategory.Music } || slot.IsDetached) continue;
            count++;
            // Looped cues aren't stopped for others, as nothing would start them again.
            if (!slot.IsLooping && (least is null || IsLessImportant(slot, least))) least = slot;
        }
        if (count >= EffectLimit && least is not null) FadeOutSlot(least);
    }

    // Whether one cue is stopped before another: the one with the lower priority; if that is equal, the quieter one, then the older one.
    private static bool IsLessImportant(MixerSlot one, MixerSlot other) =>
        (one.Priority, one.TargetVolume, one.StartedAt).CompareTo((other.Priority, other.TargetVolume, other.StartedAt)) < 0;

    private static void FadeOutSlot(MixerSlot slot)
    {
        slot.Owner!.Status = AudioStatus.Ended;
        slot.FadeOut(ReplacedCueFadeSeconds);
    }

    private MixerSlot FindFree()
    {
        foreach (var slot in slots)
            if (slot.Cue is null) return slot;
        var fading = Array.Find(slots, static c => c.IsDetached) ?? slots[0];
        fading.Finish();
        return fading;
    }
}
