using System.Text;
using Rokkaku.Rules.Ciphers;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Files;

/// <summary>
/// Serves a folder of packed bundles: the index, for each bundle a manifest with its checksum, and the bundles. A file
/// is read for its checksum when it is new or has changed.
/// </summary>
public sealed class BundleShelf(string folder)
{
    private const string IndexName = "Android.json";
    private const string ManifestEnd = ".manifest";

    private Dictionary<string, Bundle> bundles = [];

    /// <summary>The text or the file that answers for a name, or null.</summary>
    public (byte[]? Text, string? File) Find(string name)
    {
        if (name == IndexName)
            return (JsonFields.Write(MakeIndex()), null);
        if (name.EndsWith(ManifestEnd, StringComparison.Ordinal))
            return Look(name[..^ManifestEnd.Length]) is { } described ? (Encoding.ASCII.GetBytes($"CRC: {described.crc}\n"), null) : default;
        return (null, Look(name)?.Path);
    }

    private BundleIndex MakeIndex()
    {
        var all = Refresh().Values.OrderBy(bundle => bundle.name, StringComparer.Ordinal).ToArray();
        return new BundleIndex { bundles = all, dlsize = all.Sum(bundle => bundle.size) };
    }

    private Bundle? Look(string name) => (bundles.Count == 0 ? Refresh() : bundles).GetValueOrDefault(name);

    private Dictionary<string, Bundle> Refresh()
    {
        if (!Directory.Exists(folder))
            return [];
        var known = bundles;
        return bundles = new DirectoryInfo(folder).EnumerateFiles()
            .Where(file => file.Name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-'))
            .Select(file => known.GetValueOrDefault(file.Name) is { } old && old.size == file.Length && old.Written == file.LastWriteTimeUtc
                ? old
                : Describe(file))
            .ToDictionary(bundle => bundle.name);
    }

    private static Bundle Describe(FileInfo file)
    {
        using var stream = file.OpenRead();
        return new Bundle
        {
            name = file.Name,
            size = file.Length,
            crc = BundleChecksum.Of(stream),
            Written = file.LastWriteTimeUtc,
            Path = file.FullName,
        };
    }
}
