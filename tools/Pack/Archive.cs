using System.IO.Compression;
using Rokkaku.Platform.Storage;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.Pack;

/// <summary>
/// A packed source: a zip file that keeps its files as they are. Equal contents give equal archives, so that nobody downloads a
/// bundle again that was only packed again. What its files were made from stands in a list of its own.
/// </summary>
internal sealed class Archive
{
    private static readonly DateTimeOffset NoTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly string list;
    private readonly Dictionary<string, (string Key, string Likeness)> last;
    private readonly Dictionary<Part, Made?> made = [];

    public Archive(string file, string list, Part[] parts)
    {
        (File, this.list, Parts) = (file, list, parts);
        last = ReadLast();
        Missing = [.. parts.Where(part => last.GetValueOrDefault(part.Path).Key != part.Key)];
    }

    public string File { get; }

    public Part[] Parts { get; }

    /// <summary>What it doesn't hold, or perhaps not in its last state.</summary>
    public Part[] Missing { get; }

    /// <summary>Nothing has to be made for it, and yet it isn't what it should be.</summary>
    public bool HasOnlyLost => Missing.Length == 0 && (last.Count != Parts.Length || !System.IO.File.Exists(File));

    /// <summary>What people read of a part.</summary>
    public string NameOf(Part part) => $"{Path.GetFileName(File)}/{part.Path}";

    /// <summary>The last state of a picture that would come out the same, or null.</summary>
    public byte[]? Recall(Part part, string likeness)
    {
        if (likeness.Length == 0 || last.GetValueOrDefault(part.Path).Likeness != likeness) return null;
        using var archive = ZipFile.OpenRead(File);
        using var source = archive.GetEntry(part.Path)!.Open();
        using var bytes = new MemoryStream();
        source.CopyTo(bytes);
        return bytes.ToArray();
    }

    /// <summary>
    /// Takes one of the missing parts, null when it can't be made. The last one completes the archive: it is written at once, so that
    /// whoever stops the packing loses what was made for one archive and not for all.
    /// </summary>
    public void Take(Part part, Made? file)
    {
        lock (made)
        {
            made[part] = file;
            if (made.Count < Missing.Length) return;
        }
        Write();
        made.Clear();
    }

    /// <summary>Writes it anew; what was not made again comes from its last state.</summary>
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
        // Whoever is stopped between the two leaves a list with another checksum.
        System.IO.File.WriteAllLines(
            list, parts.Select(part => $"{part.Key} {made.GetValueOrDefault(part)?.Likeness ?? last[part.Path].Likeness} {part.Path}")
                .Prepend(Checksum()));
    }

    /// <summary>Damage on the disk would else show only where the game reads, at every start again.</summary>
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

    // A missing or broken file is as good as an empty one, and so is a list that names something twice.
    private Dictionary<string, (string, string)> ReadLast()
    {
        try
        {
            var lines = System.IO.File.ReadAllLines(list);
            // Lists of older packs have no checksum.
            var isSealed = lines is [var first, ..] && !first.Contains(' ');
            if (isSealed && lines[0] != Checksum()) return [];
            using var archive = ZipFile.OpenRead(File);
            return lines.Skip(isSealed ? 1 : 0).Select(line => line.Split(' ', 3)).Where(words => archive.GetEntry(words[2]) is not null)
                .ToDictionary(words => words[2], words => (words[0], words[1]));
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException or IndexOutOfRangeException or ArgumentException)
        {
            return [];
        }
    }
}
