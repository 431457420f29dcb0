using System.IO.Compression;
using Rokkaku.Platform.Storage;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.Pack;

/// <summary>
/// A zip file with all that was packed from one folder, uncompressed. Equal contents give equal archives, so that nobody downloads a
/// bundle again that was only packed again. A list in another file says what its files were made from.
/// </summary>
internal sealed class Archive
{
    private static readonly DateTimeOffset NoTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly string list;
    private readonly Dictionary<string, (string Key, string VectorKey)> last;
    private readonly Dictionary<Part, Made?> made = [];

    public Archive(string file, string list, Part[] parts)
    {
        (File, this.list, Parts) = (file, list, parts);
        last = ReadLast();
        Missing = [.. parts.Where(part => last.GetValueOrDefault(part.Path).Key != part.Key)];
    }

    public string File { get; }

    public Part[] Parts { get; }

    /// <summary>The parts that have to be made: the new ones, and those whose sources have changed.</summary>
    public Part[] Missing { get; }

    /// <summary>
    /// Whether the archive must be written although no part has to be made: it holds parts that are gone, or has no parts and doesn't exist yet.
    /// </summary>
    public bool MustDropParts => Missing.Length == 0 && (last.Count != Parts.Length || !System.IO.File.Exists(File));

    /// <summary>Returns the name of a part as messages show it.</summary>
    public string NameOf(Part part) => $"{Path.GetFileName(File)}/{part.Path}";

    /// <summary>Returns the old file of a part if its vectors are still the same, otherwise null.</summary>
    public byte[]? ReadUnchanged(Part part, string likeness)
    {
        if (likeness.Length == 0 || last.GetValueOrDefault(part.Path).VectorKey != likeness) return null;
        using var archive = ZipFile.OpenRead(File);
        using var source = archive.GetEntry(part.Path)!.Open();
        using var bytes = new MemoryStream();
        source.CopyTo(bytes);
        return bytes.ToArray();
    }

    /// <summary>
    /// Adds a part that was missing, or null if it can't be made. With the last one the archive is written at once, so that it isn't lost if
    /// the pack step is stopped later.
    /// </summary>
    public void Add(Part part, Made? file)
    {
        lock (made)
        {
            made[part] = file;
            if (made.Count < Missing.Length) return;
        }
        Write();
        made.Clear();
    }

    /// <summary>Writes the archive and its list. Parts that were not made again are copied from the old archive.</summary>
    public void Write()
    {
        var parts = Parts.Where(part => !made.TryGetValue(part, out var file) || file is not null).ToArray();
        AtomicFile.Write(File, File + ".new", target =>
        {
            using var old = last.Count > 0 ? ZipFile.OpenRead(File) : null;
            using var archive = new ZipArchive(target, ZipArchiveMode.Create, leaveOpen: true);
            foreach (var part in parts)
            {
                using var source = made.GetValueOrDefault(part) is { } file ? new MemoryStream(file.Bytes) : old!.GetEntry(part.Path)!.Open();
                Add(archive, part.Path, source);
            }
        });
        // If the program is stopped before this, the old list's checksum doesn't match the archive, and everything is made again.
        var lines = parts.Select(part => $"{part.Key} {made.GetValueOrDefault(part)?.VectorKey ?? last[part.Path].VectorKey} {part.Path}");
        RetryingFile.Retry(() => System.IO.File.WriteAllLines(list, lines.Prepend(Checksum())));
    }

    /// <summary>Computes the checksum of the archive, with which the next pack step notices damage on the disk.</summary>
    private string Checksum()
    {
        using var bytes = System.IO.File.OpenRead(File);
        return BundleChecksum.Of(bytes).ToString(CultureInfo.InvariantCulture);
    }

    private static void Add(ZipArchive archive, string path, Stream source)
    {
        var entry = archive.CreateEntry(path, CompressionLevel.NoCompression);
        entry.LastWriteTime = NoTime;
        using var target = entry.Open();
        source.CopyTo(target);
    }

    // Returns an empty list if the archive or its list is missing or damaged, or if the list names a part twice. Then all parts are made again.
    private Dictionary<string, (string, string)> ReadLast()
    {
        try
        {
            return RetryingFile.Retry(ReadParts);
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException or IndexOutOfRangeException or ArgumentException)
        {
            return [];
        }
    }

    private Dictionary<string, (string, string)> ReadParts()
    {
        var lines = System.IO.File.ReadAllLines(list);
        // Lists written by older versions have no checksum.
        var isSealed = lines is [var first, ..] && !first.Contains(' ');
        if (isSealed && lines[0] != Checksum()) return [];
        using var archive = ZipFile.OpenRead(File);
        return lines.Skip(isSealed ? 1 : 0).Select(line => line.Split(' ', 3)).Where(words => archive.GetEntry(words[2]) is not null)
            .ToDictionary(words => words[2], words => (words[0], words[1]));
    }
}
