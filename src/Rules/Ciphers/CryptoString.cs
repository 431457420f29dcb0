using System.Security.Cryptography;
using System.Text;

namespace Rokkaku.Rules.Ciphers;

/// <summary>Enciphers the save record: AES-256-CBC keyed by password and salt, as Base64 text.</summary>
public sealed class CryptoString(string password, string salt, Action<string>? log = null)
{
    private const int Iterations = 2000;
    private const int KeyBytes = 32;
    private const int BlockBytes = 16;

    private readonly byte[] secret = Rfc2898DeriveBytes.Pbkdf2(
        Encoding.UTF8.GetBytes(password), Encoding.UTF8.GetBytes(salt), Iterations, HashAlgorithmName.SHA1, KeyBytes + BlockBytes);

    /// <summary>The enciphered text, or null when the cipher fails.</summary>
    public string? Encrypto(string sourceString)
    {
        try
        {
            using var aes = SetupCrypto();
            return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(sourceString), secret.AsSpan(KeyBytes)));
        }
        catch (CryptographicException)
        {
            log?.Invoke("Encryption error");
            return null;
        }
    }

    /// <summary>The plain text, empty when the cipher fails. Text that is no Base64 is the caller's error.</summary>
    public string Decrypto(string sourceString)
    {
        var bytes = Convert.FromBase64String(sourceString);
        try
        {
            using var aes = SetupCrypto();
            return Encoding.UTF8.GetString(aes.DecryptCbc(bytes, secret.AsSpan(KeyBytes)));
        }
        catch (CryptographicException)
        {
            log?.Invoke("Decryption error");
            return "";
        }
    }

    private Aes SetupCrypto()
    {
        var aes = Aes.Create();
        aes.Key = secret[..KeyBytes];
        return aes;
    }
}
