using System.Text.Json;
using Rokkaku.Pack;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Storage;

namespace Rokkaku;

/// <summary>The address setting, content/builtin/apiserver.json: "local" stands for a game server inside this program.</summary>
internal sealed class ServerAddress(string content, PackedContent packed, LogFile log) : IDisposable
{
    private const string Setting = "apiserver.json", Local = "local";

    private GameServerHost? server;

    /// <summary>This program hands out the bundles itself.</summary>
    public bool IsLocal => server is not null;

    /// <summary>Starts the server if it is asked for. Gives the setting with its address, or as it stands: it goes before the packed one.</summary>
    public AssetSource Start()
    {
        var file = Path.Combine(content, "builtin", Setting);
        using var setting = JsonDocument.Parse(ReliableFile.Retry(() => File.ReadAllText(file)));
        if (setting.RootElement.GetProperty("url").GetString() != Local)
            return new AssetSource(Setting, [new AssetFile(file, () => ReliableFile.Retry(() => File.ReadAllBytes(file)))]);
        server = GameServerHost.Start(new GameServerOptions
        {
            DataFolder = Folders.DefaultData,
            ContentFolder = content,
            BundleFolder = packed.BundleFolder,
            PagePictures = packed.PagePictures,
            Log = log.Write,
        });
        return new AssetSource(Setting, [new AssetFile(file, () => JsonSerializer.SerializeToUtf8Bytes(new { url = server.Address }))]);
    }

    public void Dispose() => server?.Dispose();
}
