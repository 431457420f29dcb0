using Concentus;
using Rokkaku.Platform.Audio;

namespace Rokkaku.Sound.Cues;

/// <summary>Converts recordings to the game's sample rate and packs them.</summary>
internal static class WavePacker
{
    private const int Quality = 8, Margin = Wave.Rate / 10;

    /// <param name="loops">Whether the sound is repeated. Its end is then read before its start, so that the seam can't be heard.</param>
    public static byte[] Pack(Recording sound, bool loops)
    {
        int channels = sound.Channels, frames = sound.ChannelData[0].Length;
        var resampler = ResamplerFactory.CreateResampler(channels, Wave.Rate, Mixer.Rate, Quality);
        resampler.SkipZeroes();
        var samples = WithMargins(sound.ToSamples(), Margin * channels, loops);
        var result = new short[((int)((long)frames * Mixer.Rate / Wave.Rate) + 2 * PackedWave.PaddingFrames) * channels];
        int read = samples.Length / channels, written = result.Length / channels;
        resampler.ProcessInterleaved(samples, ref read, result, ref written);
        return PackedWave.Pack(result, channels);
    }

    private static short[] WithMargins(short[] samples, int margin, bool loops)
    {
        var result = new short[samples.Length + 2 * margin];
        samples.CopyTo(result, margin);
        // A loop may be shorter than the margin.
        for (var i = 0; loops && i < margin; i++)
        {
            result[margin - 1 - i] = samples[^(i % samples.Length + 1)];
            result[margin + samples.Length + i] = samples[i % samples.Length];
        }
        return result;
    }
}
