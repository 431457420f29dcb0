using System.Numerics;
using System.Text;
using Rokkaku.Art;
using Rokkaku.Art.Puppets;
using Rokkaku.Pack.Lists;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Storage;

namespace Rokkaku.Pack;

/// <summary>
/// One folder of the content, which becomes one archive. Its texts are copied, its vector pictures are drawn, and the art and sound
/// kits make what its lists name: pictures.json, figures.json and sounds.json.
/// </summary>
/// <param name="folder">The path of the folder.</param>
/// <param name="kits">The art and sound kits.</param>
/// <param name="isPages">Whether it holds the game server's pages. Only their pictures are packed, as PNG: the server reads the texts itself.</param>
internal sealed class SourceFolder(string folder, ArtAndSoundKits kits, bool isPages = false)
{
    private const string Pictures = "pictures.json", Figures = "figures.json", Sounds = "sounds.json";
    private const string TextBundle = "stories";
    private const int PictureEffort = 20, FigureEffort = 60, SoundEffort = 300;

    // The SVG files that pictures.json names. They are drawn as the list says, and not once more with the other files.
    private readonly HashSet<string> listed = [];

    public string Name { get; } = Path.GetFileName(folder);

    private bool IsBuiltIn => Name == PackedContent.BuiltInName;

    public List<ContentMistake> Mistakes { get; } = [];

    public Part[] ReadParts()
    {
        var parts = new SortedDictionary<string, Part>(StringComparer.Ordinal);
        foreach (var part in isPages
            ? PictureParts()
            : PictureParts().Concat(FigureParts()).Concat(SharedParts()).Concat(SoundParts()).Concat(FileParts()))
            if (!parts.TryAdd(part.Path, part))
                Mistakes.Add(new(
                    $"{Name}/{part.Path}", 1, Path.GetFileNameWithoutExtension(part.Path), "two assets in this folder have this name"));
        return [.. parts.Values];
    }

    private IEnumerable<Part> PictureParts()
    {
        var list = new ListFile(Path.Combine(folder, Pictures), kits.Marks, Mistakes);
        foreach (var (name, entry) in list.ReadEntries(PictureEntry.Read))
        {
            if (!entry.IsFile)
                yield return PictureOf(name, entry, entry.Draw,
                    () => Catalogue.Find(entry.Draw)?.Svg ?? list.ReportMissing(name, $"there is no drawing \"{entry.Draw}\""));
            else if (File.Exists(Path.Combine(folder, entry.Draw)))
            {
                listed.Add(entry.Draw);
                yield return PictureOf(name, entry, RetryingFile.ReadText(Path.Combine(folder, entry.Draw)));
            }
            else list.Report(name, $"there is no file \"{entry.Draw}\" beside the list");
        }
    }

    private Part PictureOf(string name, PictureEntry entry, string source, Func<string?>? draw = null)
    {
        var form = string.Join(' ', ((float[])[entry.Scale, .. entry.Borders]).Select(number => number.ToString(CultureInfo.InvariantCulture)))
            + (entry.Pivot?.GetRawText() ?? "");
        var kind = isPages ? ".png" : ".sprite";
        return new(name + kind, Key.Of(kits.ArtKey, kits.Font, source, form, kind), PictureEffort, () =>
        {
            var vectors = draw is null ? source : draw();
            return new(Key.Of(kits.Font, form, vectors ?? ""), () => vectors is null ? null : Paint(vectors, entry));
        });
    }

    private byte[] Paint(string vectors, PictureEntry entry)
    {
        using var picture = SvgRenderer.Bitmap(vectors, entry.Scale);
        if (isPages) return Pixels.ToPng(picture);
        var edges = entry.Borders;
        return SpriteFile.Encode(
            Pixels.ToFile(picture, isStretched: edges.Any(edge => edge > 0)),
            entry.Scale, entry.PlaceIn(vectors), new Vector4(edges[0], edges[1], edges[2], edges[3]));
    }

    private IEnumerable<Part> FigureParts()
    {
        var list = new ListFile(Path.Combine(folder, Figures), kits.Marks, Mistakes);
        // A bundle leaves out the figures that are built into the game.
        var builtIn = IsBuiltIn ? [] : new ListFile(Path.Combine(kits.Content, PackedContent.BuiltInName, Figures), kits.Marks, []).ReadNames();
        return list.ReadNames().Except(builtIn).Select(FigureOf);

        Part FigureOf(string name) => new($"{name}_figure.figure", Key.Of(kits.ArtKey, kits.Font, "figure", name), FigureEffort, () =>
        {
            if (!FigureCatalogue.Names.Contains(name)) return new("", () => list.ReportMissing<byte[]>(name, "there is no such figure"));
            var moods = FigureCatalogue.Draw(name);
            return new(Key.Of(kits.Font, FigureCatalogue.Describe(moods)), () => CutOut(moods));
        });
    }

    /// <summary>
    /// Returns files from other folders that the game needs at once: the movements of all figures, the keys that it shares with the server,
    /// and the files in content/master that the server doesn't send, such as texts. The bundle "stories" has these, too: the game looks into
    /// its downloads first, so games that were released earlier get new texts.
    /// </summary>
    private IEnumerable<Part> SharedParts()
    {
        if (IsBuiltIn)
        {
            yield return CopyOf($"{FigureMovements.AssetName}.poses", RetryingFile.ReadBytes(Path.Combine(kits.Content, "figures/poses.json")));
            yield return CopyOf("ciphers.json", RetryingFile.ReadBytes(Path.Combine(kits.Content, "settings/ciphers.json")));
        }
        else if (Name != TextBundle) yield break;
        foreach (var file in Directory.EnumerateFiles(Path.Combine(kits.Content, "master"), "*.json"))
            if (Path.GetFileName(file) is var name && !name.StartsWith("m_", StringComparison.Ordinal))
                yield return CopyOf(name, RetryingFile.ReadBytes(file));
    }

    private static byte[] CutOut((string, PaperFigure)[] moods)
    {
        using var figure = FigureCutter.Cut(moods);
        return FigureFile.Encode(figure.Description, Pixels.ToPng(figure.Picture));
    }

    private IEnumerable<Part> SoundParts()
    {
        var list = new ListFile(Path.Combine(folder, Sounds), kits.Marks, Mistakes);
        return list.ReadNames().Select(name => new Part($"{name}.cues", Key.Of(kits.SoundKey, kits.VoicesOf(name)?.ToString() ?? name), SoundEffort,
            () => kits.MakeCueSheet(name) ?? list.ReportMissing<byte[]>(name, "there is no such cue sheet")));
    }

    private IEnumerable<Part> FileParts()
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            var place = Path.GetRelativePath(folder, file).Replace('\\', '/');
            if (place is Pictures or Figures or Sounds || listed.Contains(place) || Path.GetFileName(file)[0] == '.') continue;
            if (place.EndsWith(".svg", StringComparison.Ordinal))
                yield return PictureOf(Path.GetFileNameWithoutExtension(file), new() { Draw = place }, RetryingFile.ReadText(file));
            else if (place.Contains('{'))
                foreach (var (name, text) in kits.Marks.Expand(place, RetryingFile.ReadText(file)))
                    yield return CopyOf(name, Encoding.UTF8.GetBytes(text));
            else yield return CopyOf(place, RetryingFile.ReadBytes(file));
        }
    }

    private static Part CopyOf(string place, byte[] bytes) => new(place, Key.Of(bytes), 1, () => bytes);
}
