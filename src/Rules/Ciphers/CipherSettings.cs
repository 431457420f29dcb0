using System.Text.Json;

namespace Rokkaku.Rules.Ciphers;

/// <summary>
/// The keys that client and server share. They must never be logged. Once people play, don't change them: they also encrypt the installation ids
/// on the players' computers and the transfer codes on the server.
/// </summary>
public sealed class CipherSettings
{
    /// <summary>The path of the settings file, relative to the content folder.</summary>
    public const string RelativeFilePath = "settings/ciphers.json";

    public required string TransportKey { get; init; }
    public required string TransportIv { get; init; }
    public required string SavePassword { get; init; }
    public required string SaveSalt { get; init; }

    /// <summary>The password of bundles that are delivered encrypted. The game's own bundles aren't encrypted.</summary>
    public string BundlePassword { get; init; } = "";
    public string BundleSalt { get; init; } = "";

    public static CipherSettings Parse(string json) =>
        JsonSerializer.Deserialize<CipherSettings>(json) ?? throw new JsonException("The cipher settings are empty.");

    public CryptManager CreateTransportCipher() => new(TransportKey, TransportIv);

    public CryptoString CreateSaveCipher(Action<string>? log = null) => new(SavePassword, SaveSalt, log);
}
