namespace Rokkaku.Platform.Audio;

/// <summary>A recording of a mixer without a device: its sound, left and right in turn, and the time at which each cue started.</summary>
public sealed class MixerRecording
{
    public List<float> Samples { get; } = [];

    public List<(float Seconds, string Cue)> Cues { get; } = [];

    internal void AddCue(string cue) => Cues.Add((Samples.Count / 2f / Mixer.Rate, cue));
}
