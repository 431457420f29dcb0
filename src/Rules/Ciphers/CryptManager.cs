using System.Security.Cryptography;
using System.Text;

namespace Rokkaku.Rules.Ciphers;

/// <summary>Encrypts request bodies, replies and local files with AES-128-CBC. Strings become Base64 text.</summary>
public sealed class CryptManager : IDisposable
{
    private const int KeyLength = 16;

    private readonly Aes csp = Aes.Create();
    private readonly byte[] iv;

    public CryptManager(string key, string iv)
    {
        csp.Key = PadKey(key);
        this.iv = PadKey(iv);
    }

    /// <summary>The initialization vector, with which the first block of a text is encrypted.</summary>
    public ReadOnlySpan<byte> InitializationVector => iv;

    public string Encrypt(string src) => Convert.ToBase64String(Encrypt(Encoding.UTF8.GetBytes(src), iv));

    public string Decrypt(string src) => Encoding.UTF8.GetString(Decrypt(Convert.FromBase64String(src)));

    /// <summary>Encrypts a whole text or the last part of one.</summary>
    /// <param name="plain">The text or its last part.</param>
    /// <param name="chain">The last encrypted block of the part before; for a whole text the initialization vector.</param>
    public byte[] Encrypt(ReadOnlySpan<byte> plain, ReadOnlySpan<byte> chain) => csp.EncryptCbc(plain, chain);

    /// <summary>Encrypts the first part of a longer text. The length of this part has to be a multiple of the block size.</summary>
    public byte[] EncryptWithoutPadding(ReadOnlySpan<byte> plain) => csp.EncryptCbc(plain, iv, PaddingMode.None);

    public byte[] Decrypt(ReadOnlySpan<byte> cipher) => csp.DecryptCbc(cipher, iv);

    public void Dispose() => csp.Dispose();

    private static byte[] PadKey(string text)
    {
        if (text.Length > KeyLength || !Ascii.IsValid(text)) throw new ArgumentException($"A key has at most {KeyLength} plain characters.");
        return Encoding.ASCII.GetBytes(text.PadRight(KeyLength, '\0'));
    }
}
