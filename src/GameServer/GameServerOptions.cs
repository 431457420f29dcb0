namespace Rokkaku.GameServer;

public sealed class GameServerOptions
{
    /// <summary>The folder for accounts, players and stored replies.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The folder with master tables, pages and settings.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>
    /// The folder with the packed bundles, one file each. Without it the server has none to hand out: the default, "bundles" in the content folder,
    /// holds only their sources.
    /// </summary>
    public string? BundleFolder { get; init; }

    /// <summary>A zip file with the pictures for pages and banners. Without it, the server has none to hand out.</summary>
    public string? PagePicturesFile { get; init; }

    /// <summary>The port to listen on; 0 chooses a free one.</summary>
    public int Port { get; init; }

    /// <summary>
    /// A PEM file with certificate and key. With it, the server uses TLS and accepts connections from other machines. Without it, only this machine
    /// can connect: on a network, others could read the install id in the headers, which is all that a login needs.
    /// </summary>
    public string? CertificateFile { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public Random Random { get; init; } = Random.Shared;

    public TimeSpan SessionLifetime { get; init; } = TimeSpan.FromHours(12);

    /// <summary>Called for each new player, to change what they begin with.</summary>
    public Action<PlayerRows, MasterDatabase>? PrepareNewPlayer { get; init; }

    /// <summary>Called with the text of an error in the server. Refused requests aren't errors.</summary>
    public Action<string> Log { get; init; } = _ => { };
}
