using System.Text.Json;
using Rokkaku.Pack;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Storage;

namespace Rokkaku;

/// <summary>The server's address in content/builtin/apiserver.json. With "local" the game server runs inside this program.</summary>
internal sealed class ServerAddress(string content, PackedContent packed, LogFile log) : IDisposable
{
    private const string Setting = "apiserver.json", Local = "local";

    private GameServerHost? localServer;

    /// <summary>Whether the game server runs inside this program.</summary>
    public bool IsInProcess => localServer is not null;

    /// <summary>
    /// Starts the game server if the setting is "local". Returns the setting as an asset with the server's real address, to be used instead of the
    /// packed one.
    /// </summary>
    public AssetSource StartServerIfLocal()
    {
        var file = Path.Combine(content, "builtin", Setting);
        using var setting = JsonDocument.Parse(RetryingFile.ReadText(file));
        if (setting.RootElement.GetProperty("url").GetString() != Local)
            return new AssetSource(Setting, [new AssetFile(file, () => RetryingFile.ReadBytes(file))]);
        localServer = GameServerHost.Start(new GameServerOptions
        {
            DataFolder = Folders.DefaultDataFolder,
            ContentFolder = content,
            BundleFolder = packed.BundleFolder,
            PagePicturesFile = packed.PagePictures,
            Log = log.WriteOnce,
        });
        return new AssetSource(Setting, [new AssetFile(file, () => JsonSerializer.SerializeToUtf8Bytes(new { url = localServer.Address }))]);
    }

    public void Dispose() => localServer?.Dispose();
}
