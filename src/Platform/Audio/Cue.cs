namespace Rokkaku.Platform.Audio;

/// <summary>One sound of a cue sheet.</summary>
/// <param name="LoopStart">The frame at which it goes on after <paramref name="LoopEnd"/>, when it is looped.</param>
public sealed record Cue(string Name, CueCategory Category, float Volume, int LoopStart, int LoopEnd, Waveform Wave);
