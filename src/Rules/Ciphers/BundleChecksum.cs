/*
 * Computes the checksum of a stream or a span, starting from all ones and inverting the result.
 * Both ways share ContinueCrc, so equal bytes give equal checksums.
 */
using System.Buffers.Binary;
using System.Numerics;

namespace Rokkaku.Rules.Ciphers;

/// <summary>The checksum that tells whether a bundle has changed or is damaged (CRC-32C).</summary>
public static class BundleChecksum
{
    private const int BufferSize = 1 << 16;

    public static uint Of(Stream stream)
    {
        var crc = uint.MaxValue;
        var buffer = new byte[BufferSize];
        // Each pass fills the buffer unless the stream ends, so only the last chunk can be short.
        for (int read; (read = stream.ReadAtLeast(buffer, BufferSize, throwOnEndOfStream: false)) > 0;)
        {
            crc = ContinueCrc(crc, buffer.AsSpan(0, read));
        }
        return ~crc;
    }

    public static uint Of(ReadOnlySpan<byte> bytes) => ~ContinueCrc(uint.MaxValue, bytes);

    private static uint ContinueCrc(uint crc, ReadOnlySpan<byte> bytes)
    {
        // Takes eight bytes per step, then the rest singly: 20 bytes make two steps and four
        // single ones.
        for (; bytes.Length >= sizeof(ulong); bytes = bytes[sizeof(ulong)..])
            crc = BitOperations.Crc32C(crc, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (var value in bytes) crc = BitOperations.Crc32C(crc, value);
        return crc;
    }
}
