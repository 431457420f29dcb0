using System.Collections.Concurrent;
using Rokkaku.Platform;
using Rokkaku.Platform.Storage;

namespace Rokkaku.Pack;

/// <summary>Makes the archives that the game loads from the content. What has not changed since the last time is kept.</summary>
public static class Packer
{
    /// <summary>The effort of about a hundred pictures. Whatever takes more is packed in a process of its own.</summary>
    private const int LargeEffort = 2000;

    /// <summary>The greatest number of threads while the game is running. Each needs memory of its own.</summary>
    private const int ThreadsBehind = 6;

    /// <summary>Packs what has changed.</summary>
    /// <param name="progress">Called with the share of the content that is ready, from 0 to 1. Not called if there is nothing to do.</param>
    public static PackedContent Run(string content, string cache, Action<float>? progress = null, PackStep step = PackStep.Everything)
    {
        if (Pack(content, cache, step, LargeEffort, progress) is { } packed) return packed;
        PackProcess.Pack(content, cache, step, progress);
        return Pack(content, cache, step, int.MaxValue, progress)!;
    }

    /// <summary>Packs what has changed. Returns null, and makes nothing, if that would take more than the given effort.</summary>
    internal static PackedContent? Pack(string content, string cache, PackStep step, int effort, Action<float>? progress)
    {
        var packed = new PackedContent(cache);
        Directory.CreateDirectory(packed.BundleFolder);
        using var door = Lock(Path.Combine(cache, ".lock"));
        var kits = new ArtAndSoundKits(content);
        var bundles = step == PackStep.Title ? [] : BundlesOf(content);
        SourceFolder[] sources = [new(Path.Combine(content, "builtin"), kits), .. bundles.Select(folder => new SourceFolder(folder, kits))];
        var pages = new SourceFolder(Path.Combine(content, "pages"), kits, isPages: true);
        Archive[] game = [.. sources.Select(source => Open(packed.FileOf(source.Name), source))];
        Archive[] archives = [.. game, Open(packed.PagePictures, pages)];
        if (archives.Sum(static archive => archive.Missing.Sum(static part => part.Effort)) > effort) return null;
        var failures = new ConcurrentBag<ContentMistake>();
        foreach (var archive in archives.Where(static archive => archive.MustDropParts)) archive.Write();
        Make(archives, step == PackStep.Background ? ThreadsBehind : int.MaxValue, failures.Add, progress);
        if (step != PackStep.Title)
            foreach (var old in packed.Bundles.Except(game.Select(archive => archive.File)).ToArray()) File.Delete(old);
        return packed with
        {
            Mistakes =
            [
                .. sources.Append(pages).SelectMany(source => source.Mistakes),
                .. failures.DistinctBy(failure => failure.Expected), .. FindDuplicates(game),
            ],
        };

        Archive Open(string file, SourceFolder source) => new(file, packed.ListOf(file), source.ReadParts());
    }

    /// <summary>Reports different assets with the same name: the game finds assets by name alone, so one would hide the other.</summary>
    private static IEnumerable<ContentMistake> FindDuplicates(Archive[] game) => game
        .SelectMany(archive => archive.Parts.Select(part => (part.Key, File: new AssetFile(archive.NameOf(part), () => []))))
        .DistinctBy(part => (part.File.AssetName, part.Key)).Select(part => part.File)
        .GroupBy(file => file.AssetName).Where(files => files.Count() > 1)
        .Select(files => new ContentMistake(files.ElementAt(1).Path, 1, files.Key, $"another asset has this name, too: {files.First().Path}"));

    private static IEnumerable<string> BundlesOf(string content)
    {
        var folder = Path.Combine(content, "bundles");
        return RetryingFile.FolderExistsWithoutRetry(folder) ? Directory.EnumerateDirectories(folder).Order(StringComparer.Ordinal) : [];
    }

    private static void Make(Archive[] archives, int threads, Action<ContentMistake> report, Action<float>? progress)
    {
        var work = WorkOf(archives);
        if (work.Length == 0) return;
        // What is ready already counts, too: the progress is the share of all content.
        float all = archives.SelectMany(static archive => archive.Parts).DistinctBy(static part => part.Key).Sum(static part => part.Effort);
        var done = all - work.Sum(static same => same[0].Part.Effort);
        // While the cores are busy the thread pool would start more threads than there are cores, and each holds a picture in memory.
        var manner = new ParallelOptions { MaxDegreeOfParallelism = Math.Min(threads, Environment.ProcessorCount) };
        try
        {
            Parallel.ForEach(Partitioner.Create(work, EnumerablePartitionerOptions.NoBuffering), manner, same =>
            {
                var (owner, first) = same[0];
                var file = Make(owner, first, report);
                foreach (var (archive, part) in same) archive.Add(part, file);
                UnusedMemory.CollectIfGrown();
                lock (work) progress?.Invoke((done += first.Effort) / all);
            });
        }
        catch (AggregateException failures) when (failures.InnerException is IOException reason)
        {
            throw new IOException($"The game's pictures and sounds can't be saved. {reason.Message}", failures);
        }
        UnusedMemory.ReturnAll();
    }

    /// <summary>
    /// Lists what has to be made. A part that several archives share is made once. One archive comes after the other, and in each the
    /// slowest parts come first, so that all cores finish at about the same time.
    /// </summary>
    private static (Archive Archive, Part Part)[][] WorkOf(Archive[] archives) =>
    [
        .. archives.SelectMany((archive, place) => archive.Missing.Select(part => (Archive: archive, Part: part, Place: place)))
            .GroupBy(step => step.Part.Key).OrderBy(same => same.First().Place).ThenByDescending(same => same.First().Part.Effort)
            .Select(same => same.Select(step => (step.Archive, step.Part)).ToArray()),
    ];

    /// <summary>Makes a part. A failure of any kind is reported, so that a mistake in a recipe or score costs only this part.</summary>
    private static Made? Make(Archive archive, Part part, Action<ContentMistake> report)
    {
        try
        {
            var draft = part.Prepare();
            return (archive.ReadUnchanged(part, draft.VectorKey) ?? draft.Finish()) is { } bytes ? new(bytes, draft.VectorKey) : null;
        }
        catch (Exception failure)
        {
            report(new(archive.NameOf(part), 1, Path.GetFileNameWithoutExtension(part.Path), failure.GetBaseException().Message));
            return null;
        }
    }

    /// <summary>Locks the folder. If two programs start together, the second one waits, and needn't make again what the first has made.</summary>
    private static FileStream Lock(string file)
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
