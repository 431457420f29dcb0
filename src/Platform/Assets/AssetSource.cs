using System.IO.Compression;
using Rokkaku.Platform.Storage;

namespace Rokkaku.Platform.Assets;

/// <summary>A set of asset files, such as a folder or an archive.</summary>
public sealed class AssetSource(string name, IEnumerable<AssetFile> files)
{
    public string Name { get; } = name;

    internal bool IsFromDownload { get; set; }

    public IReadOnlyList<AssetFile> Files { get; } = [.. files];

    public static AssetSource FromFolder(string folder)
    {
        var files = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
        return new AssetSource(Path.GetFileName(folder), files.Select(f => new AssetFile(f, () => RetryingFile.ReadBytes(f))));
    }

    public static AssetSource FromArchive(string name, byte[] bytes) => FromArchive(name, new MemoryStream(bytes, writable: false));

    /// <summary>Opens an archive. Each file in it is read only when it is needed.</summary>
    public static AssetSource FromArchive(string file) => FromArchive(file, Path.GetFileName(file));

    public static AssetSource FromArchive(string file, string name) => RetryingFile.Retry(() =>
        FromArchive(name, new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete)));

    private static AssetSource FromArchive(string name, Stream stream)
    {
        var archive = new ZipArchive(stream);
        return new AssetSource(name, archive.Entries.Where(e => e.Name != "")
            .Select(e => new AssetFile(e.FullName, () => RetryingFile.Retry(() => ReadArchiveEntry(e)))));
    }

    private static byte[] ReadArchiveEntry(ZipArchiveEntry entry)
    {
        // All entries of an archive share one stream, so only one can be read at a time.
        lock (entry.Archive)
        {
            using var stream = entry.Open();
            var bytes = new byte[entry.Length];
            stream.ReadExactly(bytes);
            return bytes;
        }
    }
}
