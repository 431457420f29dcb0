using System.IO.Compression;

namespace Rokkaku.Pack;

/// <summary>
/// A packed source: a zip file that keeps its files as they are, each with its key as comment. Equal contents give equal
/// files, so that nobody downloads a bundle again that was only packed again.
/// </summary>
internal sealed class Archive
{
    private static readonly DateTimeOffset NoTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly Dictionary<string, string> keys;

    public Archive(string file, Part[] parts)
    {
        (File, Parts) = (file, parts);
        keys = ReadKeys(file);
        Missing = [.. parts.Where(part => keys.GetValueOrDefault(part.Path) != part.Key)];
    }

    public string File { get; }

    public Part[] Parts { get; }

    /// <summary>What it doesn't hold, or not in its last state.</summary>
    public Part[] Missing { get; }

    public bool HasChanged => Missing.Length > 0 || keys.Count != Parts.Length || !System.IO.File.Exists(File);

    /// <summary>Writes it anew; what was not made again comes from its last state.</summary>
    public void Write(IReadOnlyDictionary<Part, byte[]> made)
    {
        var draft = File + ".new";
        using (var last = keys.Count > 0 ? ZipFile.OpenRead(File) : null)
        using (var archive = new ZipArchive(System.IO.File.Create(draft), ZipArchiveMode.Create))
        {
            foreach (var part in Parts.Except(Missing.Where(part => !made.ContainsKey(part))))
            {
                using var source = made.TryGetValue(part, out var bytes) ? new MemoryStream(bytes) : last!.GetEntry(part.Path)!.Open();
                Add(archive, part, source);
            }
        }
        System.IO.File.Move(draft, File, overwrite: true);
    }

    private static void Add(ZipArchive archive, Part part, Stream source)
    {
        var entry = archive.CreateEntry(part.Path, CompressionLevel.NoCompression);
        (entry.LastWriteTime, entry.Comment) = (NoTime, part.Key);
        using var target = entry.Open();
        source.CopyTo(target);
    }

    // A missing or broken file is as good as an empty one.
    private static Dictionary<string, string> ReadKeys(string file)
    {
        try
        {
            using var archive = ZipFile.OpenRead(file);
            return archive.Entries.ToDictionary(entry => entry.FullName, entry => entry.Comment);
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException)
        {
            return [];
        }
    }
}
