using System.Collections.Concurrent;
using Rokkaku.Platform;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Pack;

/// <summary>Makes from the content what the game loads, and keeps what has not changed since the last time.</summary>
public static class Packer
{
    /// <summary>The effort of some hundred pictures: from here on it is worth a process of its own.</summary>
    private const int Much = 2000;

    /// <summary>Packs everything that has changed. Told how much is done, from 0 to 1, and nothing when there is nothing to do.</summary>
    public static PackedContent Run(string content, string cache, Action<float>? progress = null)
    {
        if (Pack(content, cache, Much, progress) is { } packed) return packed;
        Helper.Pack(content, cache, progress);
        return Pack(content, cache, int.MaxValue, progress)!;
    }

    /// <summary>Null when it would take more effort than that.</summary>
    internal static PackedContent? Pack(string content, string cache, int effort, Action<float>? progress)
    {
        var packed = new PackedContent(cache);
        Directory.CreateDirectory(packed.BundleFolder);
        using var door = Enter(Path.Combine(cache, ".lock"));
        var kits = new Kits(content);
        SourceFolder[] sources = [new(Path.Combine(content, "builtin"), kits), .. BundlesOf(content).Select(folder => new SourceFolder(folder, kits))];
        var pages = new SourceFolder(Path.Combine(content, "pages"), kits, isPages: true);
        Archive[] game = [.. sources.Select(source => Open(packed.FileOf(source.Name), source))];
        Archive[] archives = [.. game, Open(packed.PagePictures, pages)];
        if (archives.Sum(static archive => archive.Missing.Sum(static part => part.Effort)) > effort) return null;
        var failures = new ConcurrentBag<Mistake>();
        var made = Make(archives, failures.Add, progress);
        Parallel.ForEach(archives.Where(archive => archive.HasChanged), archive => archive.Write(made));
        if (!made.IsEmpty) UnusedMemory.ReturnAll();
        foreach (var old in packed.Bundles.Except(archives.Select(archive => archive.File)).ToArray()) File.Delete(old);
        return packed with { Mistakes = [.. sources.Append(pages).SelectMany(source => source.Mistakes), .. failures.DistinctBy(failure => failure.Expected), .. Doubles(game)] };

        Archive Open(string file, SourceFolder source) => new(file, packed.ListOf(file), source.ReadParts());
    }

    /// <summary>The game knows assets by name alone: the first of two would hide the second.</summary>
    private static IEnumerable<Mistake> Doubles(Archive[] game) => game
        .SelectMany(archive => archive.Parts.Select(part => new AssetFile(archive.NameOf(part), () => [])))
        .GroupBy(file => file.Name).Where(files => files.Count() > 1)
        .Select(files => new Mistake(files.ElementAt(1).Path, 1, files.Key, $"a name of its own; {files.First().Path} has it too"));

    private static IEnumerable<string> BundlesOf(string content)
    {
        var folder = Path.Combine(content, "bundles");
        return Directory.Exists(folder) ? Directory.EnumerateDirectories(folder).Order(StringComparer.Ordinal) : [];
    }

    private static ConcurrentDictionary<Part, Made> Make(Archive[] archives, Action<Mistake> report, Action<float>? progress)
    {
        var made = new ConcurrentDictionary<Part, Made>();
        // What many share is made once; the longest first, one by one, so that no core ends long after the others. Their keys mix the
        // rest: the layers of one screen, side by side, would all wait for it.
        var work = archives.SelectMany(archive => archive.Missing.Select(part => (Archive: archive, Part: part)))
            .GroupBy(step => step.Part.Key).OrderByDescending(same => same.First().Part.Effort).ThenBy(same => same.Key, StringComparer.Ordinal).ToArray();
        float done = 0, all = work.Sum(same => same.First().Part.Effort);
        Parallel.ForEach(Partitioner.Create(work, EnumerablePartitionerOptions.NoBuffering), same =>
        {
            var (archive, first) = same.First();
            if (Make(archive, first, report) is { } file)
                foreach (var (_, part) in same) made[part] = file;
            lock (made) progress?.Invoke((done += first.Effort) / all);
        });
        return made;
    }

    /// <summary>One slip in a recipe or a score, of whatever kind, costs the things that it spoils and not the whole game.</summary>
    private static Made? Make(Archive archive, Part part, Action<Mistake> report)
    {
        try
        {
            var draft = part.Begin();
            return (archive.Recall(part, draft.Likeness) ?? draft.Finish()) is { } bytes ? new(bytes, draft.Likeness) : null;
        }
        catch (Exception failure)
        {
            report(new(archive.NameOf(part), 1, Path.GetFileNameWithoutExtension(part.Path), failure.GetBaseException().Message));
            return null;
        }
    }

    /// <summary>Two programs may start together; the second one waits and finds everything done.</summary>
    private static FileStream Enter(string file)
    {
        while (true)
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(file))
            {
                Thread.Sleep(50);
            }
        }
    }
}
