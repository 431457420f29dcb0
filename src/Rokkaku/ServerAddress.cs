using System.Text.Json;
using Rokkaku.GameServer;
using Rokkaku.Pack;
using Rokkaku.Platform.Assets;

namespace Rokkaku;

/// <summary>The address setting, content/builtin/apiserver.json: "local" stands for a game server inside this program.</summary>
internal sealed class ServerAddress(LogFile log) : IDisposable
{
    private const string Setting = "apiserver", Local = "local";

    private GameServerHost? server;

    /// <summary>
    /// The setting with a real address, to be added before the built-in content. Starts the server where it is asked for.
    /// </summary>
    public AssetSource Find(AssetSource builtIn, PackedContent packed)
    {
        if (builtIn.Files.FirstOrDefault(file => file.Name == Setting) is not { } setting) return new AssetSource(Setting, []);
        using var text = JsonDocument.Parse(setting.Read());
        if (text.RootElement.GetProperty("url").GetString() != Local) return new AssetSource(Setting, [setting]);
        server = GameServerHost.Start(new GameServerOptions
        {
            DataFolder = Folders.DefaultData,
            ContentFolder = Folders.FindContent(),
            BundleFolder = packed.BundleFolder,
            PagePictures = packed.PagePictures,
            Log = log.Write,
        });
        return new AssetSource(Setting, [new AssetFile(setting.Path, () => JsonSerializer.SerializeToUtf8Bytes(new { url = server.Address }))]);
    }

    public void Dispose() => server?.Dispose();
}
