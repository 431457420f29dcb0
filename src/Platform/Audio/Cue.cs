using System.Runtime.InteropServices;

namespace Rokkaku.Platform.Audio;

/// <summary>One sound of a cue sheet.</summary>
/// <param name="Channels">1 or 2; two have left and right in turn.</param>
/// <param name="LoopStart">The frame at which it goes on after <paramref name="LoopEnd"/>, when it is looped.</param>
/// <param name="Data">16-bit samples at the mixer's rate, as bytes.</param>
public sealed record Cue(
    string Name, CueCategory Category, int Channels, float Volume, int LoopStart, int LoopEnd, ReadOnlyMemory<byte> Data)
{
    /// <summary>Its length in moments; each has a sample for every channel.</summary>
    public int Frames => Data.Length / sizeof(short) / Channels;

    internal ReadOnlySpan<short> Samples => MemoryMarshal.Cast<byte, short>(Data.Span);
}
