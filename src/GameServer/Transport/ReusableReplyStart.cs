using System.Buffers.Text;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.GameServer.Transport;

/// <summary>
/// The start of a long reply, encrypted once so that several replies can share it. Only its last few bytes are encrypted anew for each reply,
/// together with the reply's end. This works because the cipher chains from block to block.
/// </summary>
public sealed class ReusableReplyStart
{
    private const int BlockSize = 16;

    // The smallest number of bytes that fills both whole cipher blocks and whole groups of Base64.
    private const int ByteAlignment = 3 * BlockSize;

    private readonly byte[] encryptedBase64;
    private readonly byte[] tailInitializationVector;
    private readonly byte[] plainTail;

    public ReusableReplyStart(CryptManager crypt, ReadOnlySpan<byte> plain)
    {
        var whole = plain.Length / ByteAlignment * ByteAlignment;
        var cipher = crypt.EncryptWithoutPadding(plain[..whole]);
        encryptedBase64 = EncodeBase64(cipher);
        tailInitializationVector = whole == 0 ? crypt.InitializationVector.ToArray() : cipher[^BlockSize..];
        plainTail = plain[whole..].ToArray();
    }

    public ReplyBytes AppendAndEncrypt(CryptManager crypt, ReadOnlySpan<byte> end) =>
        new(encryptedBase64, EncodeBase64(crypt.Encrypt([.. plainTail, .. end], tailInitializationVector)));

    internal static byte[] EncodeBase64(ReadOnlySpan<byte> cipher)
    {
        var all = GC.AllocateUninitializedArray<byte>(Base64.GetMaxEncodedToUtf8Length(cipher.Length));
        Base64.EncodeToUtf8(cipher, all, out _, out _);
        return all;
    }
}
