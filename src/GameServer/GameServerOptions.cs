namespace Rokkaku.GameServer;

public sealed class GameServerOptions
{
    /// <summary>Holds accounts, players and answered requests.</summary>
    public required string DataFolder { get; init; }

    /// <summary>Holds master tables, pages and settings.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>Holds the packed bundles, one file each; those of the content folder when not given.</summary>
    public string? BundleFolder { get; init; }

    /// <summary>A zip file with the pictures of the pages, if there are any.</summary>
    public string? PagePictures { get; init; }

    /// <summary>0 takes a free port.</summary>
    public int Port { get; init; }

    /// <summary>
    /// A PEM file with certificate and key. With it the server speaks TLS and serves other machines; without it only
    /// its own, since the install id in the headers is all that a login needs.
    /// </summary>
    public string? CertificateFile { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public Random Random { get; init; } = Random.Shared;

    public TimeSpan SessionLifetime { get; init; } = TimeSpan.FromHours(12);

    /// <summary>Gives new players more than usual, for trying things out.</summary>
    public Action<PlayerRows, MasterDatabase>? Outfit { get; init; }

    /// <summary>Told of failures that no player can mend.</summary>
    public Action<string> Log { get; init; } = _ => { };
}
