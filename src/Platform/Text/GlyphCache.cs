using Rokkaku.Platform.Graphics;
using SkiaSharp;

namespace Rokkaku.Platform.Text;

/// <summary>Keeps the pictures of glyphs: one for each glyph, size and outline width. They are white, so texts of all colours share them.</summary>
internal sealed class GlyphCache(Device device)
{
    // Limits for the pixels of all glyphs together. At the first limit (about one page of the atlas), ReleaseUnused drops unused glyphs;
    // at the second (about three pages), ClearIfFull drops all.
    private const int ReleaseThresholdPixels = 4_000_000, ClearThresholdPixels = 12_000_000;
    private const float LargestSize = 300;

    private readonly Dictionary<GlyphKey, CachedGlyph> glyphs = [];
    private readonly SKPaint paint = new() { Color = SKColors.White, IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    private int usedPixels;

    /// <summary>A number that grows when glyphs may have been dropped, so that texts fetch theirs again.</summary>
    public int Generation { get; private set; } = 1;

    public Glyph Get(FontFace face, ushort glyph, float size, float rim)
    {
        var key = new GlyphKey(face, glyph, (int)MathF.Round(size * 8), (int)MathF.Round(rim * 8));
        if (!glyphs.TryGetValue(key, out var found)) glyphs[key] = found = new CachedGlyph(Draw(key));
        found.LastUsedGeneration = Generation;
        return found.Glyph;
    }

    /// <summary>Drops all glyphs if they take too much space. Don't call it while a text is being drawn, as that text needs its glyphs.</summary>
    public void ClearIfFull()
    {
        if (usedPixels < ClearThresholdPixels) return;
        device.Batcher.Flush();
        Release(static _ => true);
    }

    /// <summary>
    /// Drops glyphs that no text has fetched since <see cref="Generation"/> last grew, and those in a texture that is to be freed once it is empty.
    /// Does nothing while the glyphs take little space, unless some are in such a texture.
    /// </summary>
    public void ReleaseUnused()
    {
        if (usedPixels >= ReleaseThresholdPixels || glyphs.Values.Any(IsOnPhasedOutTexture))
            Release(drawn => drawn.LastUsedGeneration < Generation || IsOnPhasedOutTexture(drawn));
    }

    /// <summary>Returns the size at which the glyphs of a text are drawn. Huge letters are drawn smaller and then enlarged.</summary>
    public static float DrawnSizeFor(float size) => Math.Min(size, LargestSize);

    private static bool IsOnPhasedOutTexture(CachedGlyph drawn) => drawn.Glyph.Picture?.Texture.IsBeingPhasedOut == true;

    private void Release(Predicate<CachedGlyph> isOld)
    {
        foreach (var (key, drawn) in glyphs.Where(pair => isOld(pair.Value)).ToArray())
        {
            usedPixels -= drawn.Glyph.Picture is { } picture ? picture.Width * picture.Height : 0;
            drawn.Glyph.Picture?.Dispose();
            glyphs.Remove(key);
        }
        Generation++;
    }

    private Glyph Draw(GlyphKey key)
    {
        using var shape = key.Face.GetShape(key.Glyph, key.Size / 8f);
        if (shape is null || shape.IsEmpty) return Glyph.Blank;
        var rim = key.Rim / 8f;
        var bounds = shape.TightBounds;
        bounds.Inflate(rim + 1, rim + 1);
        var area = SKRectI.Ceiling(bounds, true);
        using var bitmap = new SKBitmap(new SKImageInfo(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Translate(-area.Left, -area.Top);
        paint.Style = rim > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        paint.StrokeWidth = rim * 2;
        canvas.DrawPath(shape, paint);
        usedPixels += area.Width * area.Height;
        return new Glyph(device.UploadPicture(bitmap), new Vector2(area.Left, -area.Bottom));
    }

    private sealed class CachedGlyph(Glyph glyph)
    {
        public Glyph Glyph { get; } = glyph;

        /// <summary>The cache's generation when a text last fetched the glyph.</summary>
        public int LastUsedGeneration { get; set; }
    }

    private readonly record struct GlyphKey(FontFace Face, ushort Glyph, int Size, int Rim);
}
