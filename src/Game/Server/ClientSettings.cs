/*
 * Gives the cipher settings of the current world, read from the resource "ciphers" on first use
 * and then kept in the world's services under their type.
 */
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.Game.Server;

/// <summary>The keys that the client shares with the server.</summary>
public static class ClientSettings
{
    public static CipherSettings Ciphers
    {
        get
        {
            var services = World.Current.Services;
            if (services.GetValueOrDefault(typeof(CipherSettings)) is CipherSettings known) return known;
            var file = ResourceManager.LoadResource<TextAsset>("ciphers");
            if (file is null) World.Current.Log("The settings \"ciphers\" are missing: no server will understand this client.");
            var settings = file is null ? new CipherSettings { TransportKey = "", TransportIv = "", SavePassword = "", SaveSalt = "rokkaku" } : CipherSettings.Parse(file.Text);
            // The fallback is stored like parsed settings, so a missing file is logged once and
            // one that appears later is not read while this entry stays.
            services[typeof(CipherSettings)] = settings;
            return settings;
        }
    }
}
