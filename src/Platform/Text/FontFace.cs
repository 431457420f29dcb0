using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Rokkaku.Platform.Text;

/// <summary>One font in one weight: which letters it has, how they are spaced, and their shapes.</summary>
internal sealed class FontFace
{
    private static readonly Feature[] NoLigatures = [Feature.Parse("-liga"), Feature.Parse("-clig")];

    private readonly SKFont shapes;
    private readonly Font shaper;
    private readonly HarfBuzzSharp.Buffer buffer = new();
    private readonly float unit;

    public FontFace(SKTypeface typeface)
    {
        shapes = new SKFont(typeface) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        using var stream = typeface.OpenStream(out var index);
        using var blob = stream.ToHarfBuzzBlob();
        using var face = new Face(blob, index);
        shaper = new Font(face);
        shaper.SetScale(face.UnitsPerEm, face.UnitsPerEm);
        shaper.SetFunctionsOpenType();
        unit = 1f / face.UnitsPerEm;
    }

    public bool Has(int letter) => shapes.ContainsGlyph(letter);

    /// <summary>Adds the glyphs for a part of a text, measured in fractions of the font size.</summary>
    public void AddGlyphs(string text, int start, int length, List<GlyphPlace> glyphs)
    {
        buffer.ClearContents();
        buffer.AddUtf16(text, start, length);
        buffer.GuessSegmentProperties();
        buffer.Direction = Direction.LeftToRight;
        // Ligatures would join letters that may have colours and places of their own.
        shaper.Shape(buffer, NoLigatures);
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var pen = 0;
        for (var i = 0; i < infos.Length; i++)
        {
            var at = positions[i];
            // The pen starts at 0 for each letter. Only further glyphs of the same letter, such as an accent, continue from there.
            if (i > 0 && infos[i].Cluster != infos[i - 1].Cluster) pen = 0;
            glyphs.Add(new GlyphPlace(
                this, (ushort)infos[i].Codepoint, (int)infos[i].Cluster,
                (pen + at.XOffset) * unit, at.YOffset * unit, at.XAdvance * unit));
            pen += at.XAdvance;
        }
    }

    public SKPath? GetShape(ushort glyph, float size)
    {
        shapes.Size = size;
        return shapes.GetGlyphPath(glyph);
    }
}
