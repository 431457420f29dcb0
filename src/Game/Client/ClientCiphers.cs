using Rokkaku.Platform.Assets;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.Game.Client;

/// <summary>The client's encryption keys.</summary>
public static class ClientCiphers
{
    private const string KeysAssetName = "ciphers";

    public static CipherSettings CipherKeys => World.Current.GetOrCreateService(ReadCipherSettings);

    /// <exception cref="IOException">The keys exist, but can't be read. With other keys the player's files would look broken.</exception>
    private static CipherSettings ReadCipherSettings(World world)
    {
        if (ResourceManager.LoadResource<TextAsset>(KeysAssetName) is { } file) return CipherSettings.Parse(file.Text);
        if (world.Assets.Has(KeysAssetName))
            throw new IOException("ゲームの ファイルを よめません。あそんだ きろくは ぶじです。\nもういちど ひらいてください。\n"
                + "Files of the game can't be read. The player's record is safe; please start the game again.");
        world.Log($"The settings \"{KeysAssetName}\" are missing: no server will understand this client.");
        return new CipherSettings { TransportKey = "", TransportIv = "", SavePassword = "", SaveSalt = "rokkaku" };
    }
}
