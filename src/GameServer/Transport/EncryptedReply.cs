using Rokkaku.Rules.Ciphers;

namespace Rokkaku.GameServer.Transport;

/// <summary>An encrypted reply, or a web page as it is: a start that several replies may share, and the rest.</summary>
public readonly record struct EncryptedReply(byte[] Start, byte[] End)
{
    public long Length => Start.Length + End.Length;

    public static EncryptedReply Of(CryptManager crypt, ReadOnlySpan<byte> plain) =>
        new([], ReusableReplyStart.EncodeBase64(crypt.Encrypt(plain, crypt.InitializationVector)));
}
