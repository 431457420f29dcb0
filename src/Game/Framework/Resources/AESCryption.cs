using System.Security.Cryptography;
using System.Text;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Paddings;
using Org.BouncyCastle.Crypto.Parameters;

namespace Rokkaku.Game.Framework.Resources;

/// <summary>
/// Encrypts and decrypts whole bundles with Rijndael in blocks of 256 bits. .NET itself only has this cipher with 128-bit blocks, as AES.
/// </summary>
public sealed class AESCryption(string password, string salt)
{
    private const int KEY_SIZE = 256, BLOCK_SIZE = 256;
    private const int IterationCount = 1000;

    /// <summary>Encrypts a bundle, as tests do. The game itself only decrypts.</summary>
    public byte[] Encryption(byte[] data) => Transform(true, data);

    public byte[] Decryption(byte[] data) => Transform(false, data);

    private byte[] Transform(bool enciphers, byte[] data)
    {
        var secret = Rfc2898DeriveBytes.Pbkdf2(
            Encoding.UTF8.GetBytes(password), Encoding.UTF8.GetBytes(salt), IterationCount,
            HashAlgorithmName.SHA1, (KEY_SIZE + BLOCK_SIZE) / 8);
        var cipher = new PaddedBufferedBlockCipher(new CbcBlockCipher(new RijndaelEngine(BLOCK_SIZE)), new Pkcs7Padding());
        cipher.Init(enciphers, new ParametersWithIV(new KeyParameter(secret[..(KEY_SIZE / 8)]), secret[(KEY_SIZE / 8)..]));
        return cipher.DoFinal(data);
    }
}
