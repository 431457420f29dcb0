using System.Numerics;
using System.Text;
using Rokkaku.Art;
using Rokkaku.Art.Puppets;
using Rokkaku.Pack.Lists;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Pack;

/// <summary>
/// One folder of the content, which becomes one archive: its texts as they are, its vector pictures drawn, and what its lists
/// name: pictures.json, figures.json and sounds.json.
/// </summary>
/// <param name="folder">Where it lies.</param>
/// <param name="kits">What draws and plays.</param>
/// <param name="isPages">The game server hands out the texts of these itself; only their pictures are made, as plain ones.</param>
internal sealed class SourceFolder(string folder, Kits kits, bool isPages = false)
{
    private const string Pictures = "pictures.json", Figures = "figures.json", Sounds = "sounds.json";
    private const string TextBundle = "stories";
    private const int PictureEffort = 20, FigureEffort = 60, SoundEffort = 300;

    // Drawings that the list of pictures names: it tells their form, too.
    private readonly HashSet<string> listed = [];

    public string Name { get; } = Path.GetFileName(folder);

    private bool IsBuiltIn => Name == PackedContent.BuiltInName;

    public List<Mistake> Mistakes { get; } = [];

    public Part[] ReadParts()
    {
        var parts = new SortedDictionary<string, Part>(StringComparer.Ordinal);
        foreach (var part in isPages
            ? PictureParts()
            : PictureParts().Concat(FigureParts()).Concat(SharedParts()).Concat(SoundParts()).Concat(FileParts()))
            if (!parts.TryAdd(part.Path, part))
                Mistakes.Add(new(
                    $"{Name}/{part.Path}", 1, Path.GetFileNameWithoutExtension(part.Path), "a name of its own; two things here have it"));
        return [.. parts.Values];
    }

    private IEnumerable<Part> PictureParts()
    {
        var list = new ListFile(Path.Combine(folder, Pictures), kits.Marks, Mistakes);
        foreach (var (name, entry) in list.ReadEntries(PictureEntry.Read))
        {
            if (!entry.IsFile)
                yield return PictureOf(name, entry, entry.Draw,
                    () => Catalogue.Find(entry.Draw)?.Svg ?? list.Missing(name, $"there is no drawing \"{entry.Draw}\""));
            else if (File.Exists(Path.Combine(folder, entry.Draw)))
            {
                listed.Add(entry.Draw);
                yield return PictureOf(name, entry, File.ReadAllText(Path.Combine(folder, entry.Draw)));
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
        using var picture = Draw.Bitmap(vectors, entry.Scale);
        if (isPages) return Pixels.ToPng(picture);
        var edges = entry.Borders;
        return SpriteFile.Write(
            Pixels.ToFile(picture, isStretched: edges.Any(edge => edge > 0)),
            entry.Scale, entry.PlaceIn(vectors), new Vector4(edges[0], edges[1], edges[2], edges[3]));
    }

    private IEnumerable<Part> FigureParts()
    {
        var list = new ListFile(Path.Combine(folder, Figures), kits.Marks, Mistakes);
        // What every game has already is no part of a download.
        var builtIn = IsBuiltIn ? [] : new ListFile(Path.Combine(kits.Content, PackedContent.BuiltInName, Figures), kits.Marks, []).ReadNames();
        return list.ReadNames().Except(builtIn).Select(FigureOf);

        Part FigureOf(string name) => new($"{name}_figure.figure", Key.Of(kits.ArtKey, kits.Font, "figure", name), FigureEffort, () =>
        {
            if (!FigureBook.Names.Contains(name)) return new("", () => list.Missing<byte[]>(name, "there is no such figure"));
            var moods = FigureBook.Draw(name);
            return new(Key.Of(kits.Font, FigureBook.Describe(moods)), () => CutOut(moods));
        });
    }

    /// <summary>
    /// What the game needs from its first moment on, though it lies elsewhere: how all figures move, the keys that it shares with the
    /// server, and the texts among the master tables, which the server doesn't send. A bundle brings the texts once more: downloads are
    /// asked first, and so new words reach a game that stays as it was released.
    /// </summary>
    private IEnumerable<Part> SharedParts()
    {
        if (IsBuiltIn)
        {
            yield return CopyOf($"{FigureMovements.AssetName}.poses", File.ReadAllBytes(Path.Combine(kits.Content, "figures/poses.json")));
            yield return CopyOf("ciphers.json", File.ReadAllBytes(Path.Combine(kits.Content, "settings/ciphers.json")));
        }
        else if (Name != TextBundle) yield break;
        foreach (var file in Directory.EnumerateFiles(Path.Combine(kits.Content, "master"), "*.json"))
            if (Path.GetFileName(file) is var name && !name.StartsWith("m_", StringComparison.Ordinal))
                yield return CopyOf(name, File.ReadAllBytes(file));
    }

    private static byte[] CutOut((string, PaperFigure)[] moods)
    {
        using var figure = FigureCutter.Cut(moods);
        return FigureFile.Write(figure.Sheet, Pixels.ToPng(figure.Picture));
    }

    private IEnumerable<Part> SoundParts()
    {
        var list = new ListFile(Path.Combine(folder, Sounds), kits.Marks, Mistakes);
        return list.ReadNames().Select(name => new Part($"{name}.cues", Key.Of(kits.SoundKey, kits.VoicesOf(name)?.ToString() ?? name), SoundEffort,
            () => kits.Play(name) ?? list.Missing<byte[]>(name, "there is no such cue sheet")));
    }

    private IEnumerable<Part> FileParts()
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            var place = Path.GetRelativePath(folder, file).Replace('\\', '/');
            if (place is Pictures or Figures or Sounds || listed.Contains(place) || Path.GetFileName(file)[0] == '.') continue;
            if (place.EndsWith(".svg", StringComparison.Ordinal))
                yield return PictureOf(Path.GetFileNameWithoutExtension(file), new() { Draw = place }, File.ReadAllText(file));
            else if (place.Contains('{'))
                foreach (var (name, text) in kits.Marks.Expand(place, File.ReadAllText(file)))
                    yield return CopyOf(name, Encoding.UTF8.GetBytes(text));
            else yield return CopyOf(place, File.ReadAllBytes(file));
        }
    }

    private static Part CopyOf(string place, byte[] bytes) => new(place, Key.Of(bytes), 1, () => bytes);
}
