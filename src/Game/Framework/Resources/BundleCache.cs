using System.Globalization;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.Game.Framework.Resources;

/// <summary>The downloaded bundles on this machine, each named "name.version.crc".</summary>
public sealed class BundleCache(string folder)
{
    /// <summary>The newest last: Windows lets an older one go only when nobody reads it any more.</summary>
    public IEnumerable<string> Find(string name) => Directory.Exists(folder)
        ? new DirectoryInfo(folder).EnumerateFiles().Where(file => file.Name.Split('.') is { Length: 3 } parts && parts[0] == name)
            .OrderBy(static file => file.LastWriteTimeUtc).Select(file => Path.Combine(folder, file.Name))
        : [];

    /// <summary>Whether it is the one that opens: a data folder that was brought along may hold another release's, too.</summary>
    public bool IsNewest(string name, uint version, uint crc) => Find(name).LastOrDefault() == PathOf(name, version, crc);

    /// <summary>Whether a file still has the checksum that its name tells; 0 tells none.</summary>
    public static bool IsWhole(string file)
    {
        var told = file[(file.LastIndexOf('.') + 1)..];
        using var bytes = File.OpenRead(file);
        return told == "0" || told == BundleChecksum.Of(bytes).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Keeps a bundle in place of its older ones. False when it can't be written. It gets its name at once: a virus scanner may hold it as
    /// soon as it is there, and whoever finds half of one throws it away by its checksum.
    /// </summary>
    public bool Store(string name, uint version, uint crc, byte[] bytes) => Try(() =>
    {
        Directory.CreateDirectory(folder);
        Delete(name);
        File.WriteAllBytes(PathOf(name, version, crc), bytes);
    });

    /// <summary>What a virus scanner holds stays until the next time.</summary>
    public void Delete(string name)
    {
        foreach (var file in Find(name).ToArray()) Try(() => File.Delete(file));
    }

    public bool Clear() => Try(() =>
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    });

    private static bool Try(Action change)
    {
        try
        {
            change();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private string PathOf(string name, uint version, uint crc) =>
        Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{name}.{version}.{crc}"));
}
