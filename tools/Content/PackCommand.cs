using System.Diagnostics;
using Rokkaku.Pack;

namespace Rokkaku.Content;

/// <summary>Packs the content, and reports progress and mistakes.</summary>
internal static class PackCommand
{
    public static int Run(string? folder = null)
    {
        var watch = Stopwatch.StartNew();
        var packed = Run(Console.WriteLine, folder);
        var download = packed.Bundles.Sum(bundle => new FileInfo(bundle).Length);
        Console.WriteLine(FormattableString.Invariant(
            $"packed in {watch.Elapsed.TotalSeconds:0.0} s, {download / 1e6:0.0} MB for players to download: {packed.Folder}"));
        return packed.Mistakes.Count > 0 ? 1 : 0;
    }

    /// <summary>Packs the content, reports the progress, and prints the mistakes.</summary>
    public static PackedContent Run(Action<string> say, string? folder = null)
    {
        var packed = Make(say, folder);
        foreach (var mistake in packed.Mistakes) Console.Error.WriteLine(mistake);
        return packed;
    }

    /// <summary>Packs the content and reports the progress. Mistakes are only returned.</summary>
    public static PackedContent Make(Action<string> say, string? folder = null)
    {
        var tenths = 0;
        return Packer.Run(ContentFolders.Root, folder ?? PackedContent.FolderFor(ContentFolders.Root), done =>
        {
            if ((int)(done * 10) > tenths) say($"{(tenths = (int)(done * 10)) * 10} %");
        });
    }
}
