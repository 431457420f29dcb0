/*
 * Pins the output of the transport cipher and the save cipher to fixed texts, and checks that each
 * can read back what it wrote. Both are created from the same CipherSettings, so a change to key
 * handling or padding shows up here.
 */
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.Rules.Tests.Ciphers;

public class CipherTests
{
    /// <summary>Files on players' computers are encrypted in this way, so the results must never change.</summary>
    private static readonly CipherSettings Settings = new()
    {
        TransportKey = "abcdefghi",
        TransportIv = "0123456789abcdef",
        SavePassword = "quivlent",
        SaveSalt = "wobrin-zephyl",
    };

    [Fact]
    public void TransportPadsTheShortKey()
    {
        using var crypt = Settings.CreateTransportCipher();
        Assert.Equal("IceMIDi5qWOj7+dNOc8NWw==", crypt.Encrypt("{\"a\":1}"));
        Assert.Equal("{\"a\":1}", crypt.Decrypt("IceMIDi5qWOj7+dNOc8NWw=="));
        Assert.Equal(24, crypt.Encrypt("").Length);
    }

    [Fact]
    public void TextInTwoPiecesEqualsTheWhole()
    {
        using var crypt = new CryptManager("abcdefghi", "0123456789abcdef");
        var text = new string('x', 100);
        // 48 bytes are three whole blocks of 16; without padding, a piece that ends inside a block
        // couldn't be joined.
        var head = crypt.EncryptWithoutPadding(System.Text.Encoding.UTF8.GetBytes(text[..48]));
        // Each block is chained to the encrypted one before it, so the head's last 16 bytes must
        // serve as the tail's IV.
        var tail = crypt.Encrypt(System.Text.Encoding.UTF8.GetBytes(text[48..]), head.AsSpan(^16..));
        Assert.Equal(crypt.Encrypt(text), Convert.ToBase64String(head) + Convert.ToBase64String(tail));
    }

    [Fact]
    public void SaveCipher()
    {
        var log = new List<string>();
        var crypto = Settings.CreateSaveCipher(log.Add);
        Assert.Equal("MDw2eg/YFjYQNNzixcx6kg==", crypto.Encrypto("abc"));
        Assert.Equal("紙芝居", crypto.Decrypto(crypto.Encrypto("紙芝居")!));
        // These characters decode to three bytes, which is no whole block. The failure is logged
        // once and not thrown.
        Assert.Equal("", crypto.Decrypto("AAAA"));
        Assert.Equal(["Decryption error"], log);
    }
}
