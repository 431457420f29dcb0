/*
 * Hands out the cipher settings through the current world, with Read parsing them from a text
 * asset or falling back to constants.
 */
using Rokkaku.Platform.Assets;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.Game.Client;

/// <summary>The encryption keys that the client shares with the server.</summary>
public static class ClientSettings
{
    public static CipherSettings Ciphers => World.Current.Service(Read);

    private static CipherSettings Read(World world)
    {
        if (ResourceManager.LoadResource<TextAsset>("ciphers") is { } file) return CipherSettings.Parse(file.Text);
        // A missing asset is only logged, not thrown, so callers still get a settings object.
        world.Log("The settings \"ciphers\" are missing: no server will understand this client.");
        return new CipherSettings { TransportKey = "", TransportIv = "", SavePassword = "", SaveSalt = "rokkaku" };
    }
}
