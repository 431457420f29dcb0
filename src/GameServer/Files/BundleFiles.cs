using System.Text;
using Rokkaku.Rules.Ciphers;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Files;

/// <summary>
/// Serves a folder of packed bundles: the index, the bundles, and for each bundle a manifest with its checksum. Keeps a bundle's checksum until
/// its file changes.
/// </summary>
public sealed class BundleFiles(string folder)
{
    private const string IndexName = "Android.json";
    private const string ManifestExtension = ".manifest";

    private Dictionary<string, Bundle> bundles = [];

    /// <summary>Returns the index or a bundle's manifest as text, or the path of a bundle's file. Both are null if there is no such bundle.</summary>
    public (byte[]? Text, string? File) Find(string name)
    {
        if (name == IndexName)
        {
            return Refresh() is { Count: > 0 } all
                ? (RecordSerializer.Write(MakeIndex(all.Values)), null)
                : throw new FileNotFoundException($"There are no bundles in {folder}.");
        }

        if (name.EndsWith(ManifestExtension, StringComparison.Ordinal))
            return Refresh().GetValueOrDefault(name[..^ManifestExtension.Length]) is { } bundle
                ? (Encoding.ASCII.GetBytes($"CRC: {bundle.crc}\n"), null)
                : default;
        return (null, (bundles.Count == 0 ? Refresh() : bundles).GetValueOrDefault(name)?.Path);
    }

    private static BundleIndex MakeIndex(IEnumerable<Bundle> all) =>
        new() { bundles = [.. all.OrderBy(bundle => bundle.name, StringComparer.Ordinal)], dlsize = all.Sum(bundle => bundle.size) };

    private Dictionary<string, Bundle> Refresh()
    {
        var known = bundles;
        if (!Directory.Exists(folder)) return known;
        return bundles = new DirectoryInfo(folder).EnumerateFiles()
            .Where(file => file.Name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-'))
            .Select(file => known.GetValueOrDefault(file.Name) is { } old && old.size == file.Length && old.LastWriteTime == file.LastWriteTimeUtc
                ? old
                : Describe(file))
            // Files that vanish stay in the index until the server restarts. Otherwise players' games would delete their copies, and no error would
            // show what is missing.
            .UnionBy(known.Values, bundle => bundle.name)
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
            LastWriteTime = file.LastWriteTimeUtc,
            Path = file.FullName,
        };
    }
}
