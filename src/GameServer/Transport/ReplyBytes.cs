using Rokkaku.Rules.Ciphers;

namespace Rokkaku.GameServer.Transport;

/// <summary>The bytes of a reply, encrypted unless it is a web page. There are two parts, as several replies can share the first one.</summary>
public readonly record struct ReplyBytes(byte[] Start, byte[] End)
{
    public long Length => Start.Length + End.Length;

    public static ReplyBytes Encrypt(CryptManager crypt, ReadOnlySpan<byte> plain) =>
        new([], ReusableReplyStart.EncodeBase64(crypt.Encrypt(plain, crypt.InitializationVector)));
}
