using Rokkaku.Platform.Storage;
using SkiaSharp;

namespace Rokkaku.Platform.Text;

/// <summary>Finds the font for a weight, and another font for letters that it lacks.</summary>
public sealed class FontBook
{
    private static readonly string[] Families = ["M PLUS 1", "M PLUS 1p", "M PLUS 2"];
    private static readonly string[] FontLanguages = ["ja"];

    /// <summary>The fonts that released games bring along, as most computers don't have them. Other builds use the installed ones.</summary>
    private static readonly SKTypeface[] BundledFonts = ReadTypefaces(Path.Combine(AppContext.BaseDirectory, "fonts"));

    [ThreadStatic] private static FontBook? ofCurrentThread;

    private readonly Dictionary<int, FontFace> facesByWeight = [];
    private readonly Dictionary<(int Letter, int Weight), FontFace> substitutes = [];
    private readonly Dictionary<string, FontFace> facesByName = [];
    private bool hasWarned;

    /// <summary>The fonts of the current thread. Shaping a text changes the state of a font, so threads can't share them.</summary>
    public static FontBook OfCurrentThread => ofCurrentThread ??= new();

    public Action<string> Log { get; set; } = Console.Error.WriteLine;

    internal FontFace FindFace(int weight)
    {
        if (facesByWeight.TryGetValue(weight, out var face)) return face;
        return facesByWeight[weight] = MakeFaceForWeight(weight);
    }

    internal FontFace FindFace(int weight, int letter)
    {
        var face = FindFace(weight);
        if (face.Has(letter)) return face;
        if (substitutes.TryGetValue((letter, weight), out var other)) return other;
        var typeface = SKFontManager.Default.MatchCharacter(null, ToFontStyle(weight), FontLanguages, letter);
        return substitutes[(letter, weight)] = typeface is null ? face : FindOrMakeFace(typeface);
    }

    private static SKTypeface[] ReadTypefaces(string folder) => RetryingFile.Retry<SKTypeface[]>(() => RetryingFile.FolderExistsWithoutRetry(folder)
        ? [.. Directory.EnumerateFiles(folder, "*.otf")
            .Select(static file => SKTypeface.FromFile(file) ?? throw new IOException($"{file} can't be read."))]
        : []);

    private static SKFontStyle ToFontStyle(int weight) => new(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);

    private FontFace FindOrMakeFace(SKTypeface typeface)
    {
        // One font usually has many of the missing letters; reading it again for each would be slow.
        var name = typeface.FamilyName + typeface.FontWeight;
        if (!facesByName.TryGetValue(name, out var face)) facesByName[name] = face = new FontFace(typeface);
        return face;
    }

    private FontFace MakeFaceForWeight(int weight)
    {
        if (BundledFonts.MinBy(font => Math.Abs(font.FontWeight - weight)) is { } brought) return new FontFace(brought);
        foreach (var family in Families)
        {
            if (SKFontManager.Default.MatchFamily(family, ToFontStyle(weight)) is { } found && new FontFace(found) is var face && face.Has('あ'))
                return face;
        }
        var other = SKFontManager.Default.MatchCharacter(null, ToFontStyle(weight), FontLanguages, 'あ');
        if (!hasWarned)
            Log(other is null
                ? "There is no Japanese font: letters will be missing."
                : $"The font M PLUS 1 is missing; {other.FamilyName} takes its place.");
        hasWarned = true;
        return new FontFace(other ?? SKTypeface.Default);
    }
}
