namespace Rokkaku.Platform.Audio;

/// <summary>One sound of a cue sheet.</summary>
/// <param name="LoopStart">The frame at which a looped cue continues after <paramref name="LoopEnd"/>.</param>
public sealed record Cue(string Name, CueCategory Category, float Volume, int LoopStart, int LoopEnd, Waveform Wave);
