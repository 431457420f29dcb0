using Rokkaku.Platform.Storage;
using SkiaSharp;

namespace Rokkaku.Platform.Text;

/// <summary>Finds the font for a weight, and another font for letters that it lacks.</summary>
public sealed class FontBook
{
    private static readonly string[] Families = ["M PLUS 1", "M PLUS 1p", "M PLUS 2"];
    private static readonly string[] Japanese = ["ja"];

    /// <summary>The fonts that are delivered with a released game, as most computers don't have them.</summary>
    private static readonly SKTypeface[] BundledFonts = Read(Path.Combine(AppContext.BaseDirectory, "fonts"));

    [ThreadStatic] private static FontBook? installed;

    private readonly Dictionary<int, FontFace> faces = [];
    private readonly Dictionary<(int Letter, int Weight), FontFace> substitutes = [];
    private readonly Dictionary<string, FontFace> shared = [];
    private bool hasWarned;

    /// <summary>The fonts of the current thread. Shaping a text changes the state of a font, so threads can't share them.</summary>
    public static FontBook OfCurrentThread => installed ??= new();

    public Action<string> Log { get; set; } = Console.Error.WriteLine;

    internal FontFace Find(int weight)
    {
        if (faces.TryGetValue(weight, out var face)) return face;
        return faces[weight] = Load(weight);
    }

    internal FontFace Find(int weight, int letter)
    {
        var face = Find(weight);
        if (face.Has(letter)) return face;
        if (substitutes.TryGetValue((letter, weight), out var other)) return other;
        var typeface = SKFontManager.Default.MatchCharacter(null, StyleOf(weight), Japanese, letter);
        return substitutes[(letter, weight)] = typeface is null ? face : FindOrMakeFace(typeface);
    }

    private static SKTypeface[] Read(string folder) => ReliableFile.Retry<SKTypeface[]>(() => ReliableFile.FolderExists(folder)
        ? [.. Directory.EnumerateFiles(folder, "*.otf")
            .Select(static file => SKTypeface.FromFile(file) ?? throw new IOException($"{file} can't be read."))]
        : []);

    private static SKFontStyle StyleOf(int weight) => new(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);

    private FontFace FindOrMakeFace(SKTypeface typeface)
    {
        // One font usually has many of the missing letters; reading it again for each would be slow.
        var name = typeface.FamilyName + typeface.FontWeight;
        if (!shared.TryGetValue(name, out var face)) shared[name] = face = new FontFace(typeface);
        return face;
    }

    private FontFace Load(int weight)
    {
        if (BundledFonts.MinBy(font => Math.Abs(font.FontWeight - weight)) is { } brought) return new FontFace(brought);
        foreach (var family in Families)
        {
            if (SKFontManager.Default.MatchFamily(family, StyleOf(weight)) is { } found && new FontFace(found) is var face && face.Has('あ'))
                return face;
        }
        var other = SKFontManager.Default.MatchCharacter(null, StyleOf(weight), Japanese, 'あ');
        if (!hasWarned)
            Log(other is null
                ? "There is no Japanese font: letters will be missing."
                : $"The font M PLUS 1 is missing; {other.FamilyName} takes its place.");
        hasWarned = true;
        return new FontFace(other ?? SKTypeface.Default);
    }
}
