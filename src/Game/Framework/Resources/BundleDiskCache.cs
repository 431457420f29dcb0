using System.Globalization;
using Rokkaku.Platform.Storage;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.Game.Framework.Resources;

/// <summary>The downloaded bundles on this machine, each named "name.version.crc".</summary>
public sealed class BundleDiskCache(string folder)
{
    /// <summary>Returns the files of a bundle, the newest last. Older ones remain if they couldn't be deleted.</summary>
    public string[] FindFiles(string name)
    {
        string[] found = [];
        TryAccessFiles(() => found = RetryingFile.Retry(() => RetryingFile.FolderExistsWithoutRetry(folder) ? FindFilesWithoutRetry(name) : []));
        return found;
    }

    /// <summary>
    /// Whether this version is the one that will be opened. There may be other versions: a data folder that was copied from elsewhere can hold
    /// those of another release.
    /// </summary>
    public bool IsNewest(string name, uint version, uint crc) => FindFiles(name).LastOrDefault() == PathOf(name, version, crc);

    /// <summary>Whether a file still matches the checksum in its name. A 0 there means that it is unknown, and matches any content.</summary>
    public static bool HasValidChecksum(string file)
    {
        var told = file[(file.LastIndexOf('.') + 1)..];
        using var bytes = File.OpenRead(file);
        return told == "0" || told == BundleChecksum.Of(bytes).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Saves a bundle in place of its older versions. Returns false if it can't be written. The file has its final name from the start, because
    /// a virus scanner that checks the new file could prevent renaming it. If only half of it is written, its checksum (if known) shows that later.
    /// </summary>
    public bool Store(string name, uint version, uint crc, byte[] bytes) => TryAccessFiles(() =>
    {
        Directory.CreateDirectory(folder);
        Delete(name);
        File.WriteAllBytes(PathOf(name, version, crc), bytes);
    });

    /// <summary>Deletes all versions of a bundle. Files that can't be deleted stay.</summary>
    public void Delete(string name)
    {
        foreach (var file in FindFiles(name)) TryAccessFiles(() => File.Delete(file));
    }

    public bool Clear() => TryAccessFiles(() =>
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    });

    private string[] FindFilesWithoutRetry(string name) =>
    [
        .. new DirectoryInfo(folder).EnumerateFiles().Where(file => file.Name.Split('.') is { Length: 3 } parts && parts[0] == name)
            .OrderBy(static file => file.LastWriteTimeUtc).Select(file => Path.Combine(folder, file.Name)),
    ];

    private static bool TryAccessFiles(Action change)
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
