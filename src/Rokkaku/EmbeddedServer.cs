using System.Text.Json;
using Rokkaku.Pack;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Storage;

namespace Rokkaku;

/// <summary>Starts the game server inside this program, if content/builtin/apiserver.json says "local" in place of an address.</summary>
internal sealed class EmbeddedServer(string contentFolder, PackedContent packedContent, LogFile log) : IDisposable
{
    private const string ServerAddressFileName = "apiserver.json", Local = "local";

    private GameServerHost? serverHost;

    /// <summary>Whether the game server runs inside this program.</summary>
    public bool IsServerInProcess => serverHost is not null;

    /// <summary>
    /// Starts the game server if the setting is "local". Returns an asset with the address of the server that the game uses. This asset takes the
    /// place of the packed setting.
    /// </summary>
    public AssetSource StartServerIfLocal()
    {
        var file = Path.Combine(contentFolder, "builtin", ServerAddressFileName);
        using var setting = JsonDocument.Parse(RetryingFile.ReadText(file));
        if (setting.RootElement.GetProperty("url").GetString() != Local)
            return new AssetSource(ServerAddressFileName, [new AssetFile(file, () => RetryingFile.ReadBytes(file))]);
        serverHost = GameServerHost.Start(new GameServerOptions
        {
            DataFolder = Folders.DefaultDataFolder,
            ContentFolder = contentFolder,
            BundleFolder = packedContent.BundleFolder,
            PagePicturesFile = packedContent.PagePictures,
            Log = log.WriteOnce,
        });
        return new AssetSource(ServerAddressFileName,
            [new AssetFile(file, () => JsonSerializer.SerializeToUtf8Bytes(new { url = serverHost.Address }))]);
    }

    public void Dispose() => serverHost?.Dispose();
}
