using System.Runtime.InteropServices;

namespace Rokkaku.Sound;

/// <summary>A finished sound with one or two channels.</summary>
public sealed record Recording(double[][] ChannelData, int Rate = Wave.Rate)
{
    public int Channels => ChannelData.Length;

    /// <summary>Returns the sound as 16-bit samples, those of the left and the right channel in turn.</summary>
    public short[] ToSamples()
    {
        var samples = new short[ChannelData[0].Length * Channels];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)Math.Round(Math.Clamp(ChannelData[i % Channels][i / Channels], -1, 1) * short.MaxValue);
        return samples;
    }

    public byte[] ToBytes() => MemoryMarshal.AsBytes<short>(ToSamples()).ToArray();

    /// <summary>Writes a WAV file.</summary>
    public void Save(string path)
    {
        var samples = ToBytes();
        using var file = new BinaryWriter(File.Create(path));
        file.Write("RIFF"u8);
        file.Write(36 + samples.Length);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)Channels);
        file.Write(Rate);
        file.Write(Rate * Channels * 2);
        file.Write((short)(Channels * 2));
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(samples.Length);
        file.Write(samples);
    }
}
