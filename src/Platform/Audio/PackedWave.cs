using System.Buffers.Binary;
using Concentus;
using Concentus.Enums;

namespace Rokkaku.Platform.Audio;

/// <summary>
/// A sound compressed with Opus. Its format, with little-endian numbers:
/// <code>
/// byte channels; int frames; int lead: how many frames the decoder returns before the first that counts;
/// then the packets of 20 ms, each after its length as a ushort
/// </code>
/// </summary>
public sealed class PackedWave
{
    /// <summary>The number of frames to add before and after a sound when it is packed, so that it begins and ends cleanly.</summary>
    public const int PaddingFrames = Mixer.Rate / 10;

    private const int HeaderSize = 9, PacketFrames = Mixer.Rate / 50, SeamFrames = Mixer.Rate / 200, BitRatePerChannel = 64000, LongestPacket = 1275;

    private readonly ReadOnlyMemory<byte> packets;
    private readonly int leadFrames;

    // All computers use the same decoder, whatever else is installed.
    static PackedWave() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    /// <exception cref="InvalidDataException">The bytes aren't a complete sound in this format.</exception>
    public PackedWave(ReadOnlyMemory<byte> bytes)
    {
        if (bytes.Length < HeaderSize) throw new InvalidDataException("a sound is too short");
        var head = bytes.Span;
        ChannelCount = head[0];
        FrameCount = BinaryPrimitives.ReadInt32LittleEndian(head[1..]);
        leadFrames = BinaryPrimitives.ReadInt32LittleEndian(head[5..]);
        packets = bytes[HeaderSize..];
        if (ChannelCount is not (1 or 2) || FrameCount <= 0 || leadFrames < 0 || (long)leadFrames + FrameCount > (long)CountPackets() * PacketFrames)
            throw new InvalidDataException("a sound has another length than it says");
    }

    public int ChannelCount { get; }

    public int FrameCount { get; }

    /// <param name="samples">
    /// The sound at the mixer's rate, with <see cref="PaddingFrames"/> extra frames before it and after it. For a loop, its end is repeated before
    /// the start, and its start after the end. Else the extra frames are silent.
    /// </param>
    public static byte[] Pack(short[] samples, int channels)
    {
        var encoder = OpusCodecFactory.CreateEncoder(Mixer.Rate, channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        (encoder.Bitrate, encoder.UseVBR, encoder.SignalType) = (BitRatePerChannel * channels, true, OpusSignal.OPUS_SIGNAL_MUSIC);
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write((byte)channels);
        writer.Write(samples.Length / channels - 2 * PaddingFrames);
        writer.Write(PaddingFrames + encoder.Lookahead);
        var step = PacketFrames * channels;
        var packet = new byte[LongestPacket];
        Array.Resize(ref samples, (samples.Length + step - 1) / step * step);
        for (var at = 0; at < samples.Length; at += step)
        {
            var length = encoder.Encode(samples.AsSpan(at, step), PacketFrames, packet, packet.Length);
            writer.Write((ushort)length);
            writer.Write(packet, 0, length);
        }
        return bytes.ToArray();
    }

    /// <param name="into">Receives the samples. It has to be exactly as long as the sound.</param>
    /// <param name="ready">Called after each packet with the number of frames ready so far. It is 0 or negative during the lead-in.</param>
    internal void Unpack(Span<short> into, Action<int> ready)
    {
        var decoder = OpusCodecFactory.CreateDecoder(Mixer.Rate, ChannelCount);
        Span<short> part = new short[PacketFrames * ChannelCount], before = new short[SeamFrames * ChannelCount];
        var at = -leadFrames;
        for (var rest = packets.Span; at < FrameCount; ready(Math.Min(at, FrameCount)))
        {
            decoder.Decode(ReadNextPacket(ref rest), part, PacketFrames, false);
            CopyWithCrossfade(part, at * ChannelCount, before, into);
            at += PacketFrames;
        }
    }

    /// <summary>
    /// Copies an unpacked part into the sound. Compression changes the end and the start of a loop differently, so the jump between them would
    /// click. But the frames packed before the start repeat the loop's end, and lead smoothly into the start. So the end fades into these frames.
    /// </summary>
    private static void CopyWithCrossfade(ReadOnlySpan<short> part, int at, Span<short> before, Span<short> into)
    {
        for (var i = Math.Max(0, -before.Length - at); i < part.Length && at + i < into.Length; i++)
        {
            int place = at + i, left = into.Length - place;
            if (place < 0) before[^-place] = part[i];
            else if (left > before.Length) into[place] = part[i];
            else into[place] = (short)(before[^left] + (part[i] - before[^left]) * left / before.Length);
        }
    }

    private static ReadOnlySpan<byte> ReadNextPacket(ref ReadOnlySpan<byte> rest)
    {
        var length = BinaryPrimitives.ReadUInt16LittleEndian(rest);
        var packet = rest.Slice(sizeof(ushort), length);
        rest = rest[(sizeof(ushort) + length)..];
        return packet;
    }

    private int CountPackets()
    {
        var count = 0;
        try
        {
            for (var rest = packets.Span; !rest.IsEmpty; count++) ReadNextPacket(ref rest);
        }
        catch (ArgumentOutOfRangeException)
        {
            throw new InvalidDataException("a sound breaks off");
        }
        return count;
    }
}
