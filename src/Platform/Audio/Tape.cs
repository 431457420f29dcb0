namespace Rokkaku.Platform.Audio;

/// <summary>What a mixer without a device would have let one hear: its sound, left and right in turn, and when which cue began.</summary>
public sealed class Tape
{
    public List<float> Samples { get; } = [];

    public List<(float Seconds, string Cue)> Cues { get; } = [];

    internal void Note(string cue) => Cues.Add((Samples.Count / 2f / Mixer.Rate, cue));
}
