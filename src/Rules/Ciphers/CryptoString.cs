using System.Security.Cryptography;
using System.Text;

namespace Rokkaku.Rules.Ciphers;

/// <summary>Encrypts texts that are stored, like transfer codes, with AES-256-CBC. The key is derived from password and salt.</summary>
public sealed class CryptoString(string password, string salt, Action<string>? log = null)
{
    private const int IterationCount = 2000;
    private const int KeyLength = 32;
    private const int BlockLength = 16;

    private readonly byte[] keyAndIv = Rfc2898DeriveBytes.Pbkdf2(
        Encoding.UTF8.GetBytes(password), Encoding.UTF8.GetBytes(salt), IterationCount, HashAlgorithmName.SHA1, KeyLength + BlockLength);

    /// <summary>Returns the encrypted text, or null if the encryption fails.</summary>
    public string? Encrypto(string sourceString)
    {
        try
        {
            using var aes = SetupCrypto();
            return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(sourceString), keyAndIv.AsSpan(KeyLength)));
        }
        catch (CryptographicException)
        {
            log?.Invoke("Encryption error");
            return null;
        }
    }

    /// <summary>Returns the decrypted text, or an empty one if the decryption fails. Throws if the text isn't Base64.</summary>
    public string Decrypto(string sourceString)
    {
        var bytes = Convert.FromBase64String(sourceString);
        try
        {
            using var aes = SetupCrypto();
            return Encoding.UTF8.GetString(aes.DecryptCbc(bytes, keyAndIv.AsSpan(KeyLength)));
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
        aes.Key = keyAndIv[..KeyLength];
        return aes;
    }
}
