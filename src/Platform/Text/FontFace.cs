using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Rokkaku.Platform.Text;

/// <summary>One font in one weight: which letters it has, how they are spaced, and their shapes.</summary>
internal sealed class FontFace
{
    private static readonly Feature[] NoLigatures = [Feature.Parse("-liga"), Feature.Parse("-clig")];

    private readonly SKFont skiaFont;
    private readonly Font shaper;
    private readonly HarfBuzzSharp.Buffer shapingBuffer = new();
    private readonly float emsPerUnit;

    public FontFace(SKTypeface typeface)
    {
        skiaFont = new SKFont(typeface) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        using var stream = typeface.OpenStream(out var index);
        using var blob = stream.ToHarfBuzzBlob();
        using var face = new Face(blob, index);
        shaper = new Font(face);
        shaper.SetScale(face.UnitsPerEm, face.UnitsPerEm);
        shaper.SetFunctionsOpenType();
        emsPerUnit = 1f / face.UnitsPerEm;
    }

    public bool Has(int letter) => skiaFont.ContainsGlyph(letter);

    /// <summary>Adds the glyphs for a part of a text, measured in fractions of the font size.</summary>
    public void ShapeText(string text, int start, int length, List<ShapedGlyph> glyphs)
    {
        shapingBuffer.ClearContents();
        shapingBuffer.AddUtf16(text, start, length);
        shapingBuffer.GuessSegmentProperties();
        shapingBuffer.Direction = Direction.LeftToRight;
        // Ligatures would join letters that may have colours and places of their own.
        shaper.Shape(shapingBuffer, NoLigatures);
        var infos = shapingBuffer.GetGlyphInfoSpan();
        var positions = shapingBuffer.GetGlyphPositionSpan();
        var pen = 0;
        for (var i = 0; i < infos.Length; i++)
        {
            var at = positions[i];
            // Places are measured from the start of each letter. A further glyph of the same letter, such as an accent, follows the one before it.
            if (i > 0 && infos[i].Cluster != infos[i - 1].Cluster) pen = 0;
            glyphs.Add(new ShapedGlyph(
                this, (ushort)infos[i].Codepoint, (int)infos[i].Cluster,
                (pen + at.XOffset) * emsPerUnit, at.YOffset * emsPerUnit, at.XAdvance * emsPerUnit));
            pen += at.XAdvance;
        }
    }

    public SKPath? GetShape(ushort glyph, float size)
    {
        skiaFont.Size = size;
        return skiaFont.GetGlyphPath(glyph);
    }
}
