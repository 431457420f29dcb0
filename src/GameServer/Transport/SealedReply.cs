using Rokkaku.Rules.Ciphers;

namespace Rokkaku.GameServer.Transport;

/// <summary>A reply as it goes out: a part that may have been made before, and the rest.</summary>
public readonly record struct SealedReply(byte[] Start, byte[] End)
{
    public long Length => Start.Length + End.Length;

    public static SealedReply Of(CryptManager crypt, ReadOnlySpan<byte> plain) => new([], ReadyText.ToBase64(crypt.Encrypt(plain, crypt.Start)));
}
