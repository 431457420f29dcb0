using System.Numerics;
using Rokkaku.Platform.Graphics;
using SkiaSharp;

namespace Rokkaku.Platform.Text;

/// <summary>Draws glyphs once for each size and rim. White, so that all colours share them.</summary>
internal sealed class GlyphCache(Device device)
{
    // Pixels, some three pages: several times what one screen shows.
    private const int Room = 12_000_000;
    private const float LargestSize = 300;

    private readonly Dictionary<Key, Glyph> glyphs = [];
    private readonly List<Texture> textures = [];
    private readonly SKPaint paint = new() { Color = SKColors.White, IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    private int used;

    /// <summary>Grows when glyphs are thrown away, so that texts fetch theirs anew.</summary>
    public int Generation { get; private set; } = 1;

    public Glyph Get(FontFace face, ushort glyph, float size, float rim)
    {
        var key = new Key(face, glyph, (int)MathF.Round(size * 8), (int)MathF.Round(rim * 8));
        if (!glyphs.TryGetValue(key, out var found)) glyphs[key] = found = Draw(key);
        return found;
    }

    /// <summary>Starts anew when too many sizes have piled up, or when they keep a texture that could go. Only between two texts.</summary>
    public void Tidy()
    {
        if (used < Room && !textures.Exists(static texture => texture.IsLeaving)) return;
        device.Batcher.Flush();
        foreach (var glyph in glyphs.Values) glyph.Picture?.Dispose();
        glyphs.Clear();
        textures.Clear();
        used = 0;
        Generation++;
    }

    /// <summary>The size at which glyphs are drawn for a wanted one: huge letters are enlarged instead.</summary>
    public static float Limit(float size) => Math.Min(size, LargestSize);

    private Glyph Draw(Key key)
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
        used += area.Width * area.Height;
        var picture = device.Add(bitmap);
        if (!textures.Contains(picture.Texture)) textures.Add(picture.Texture);
        return new Glyph(picture, new Vector2(area.Left, -area.Bottom));
    }

    private readonly record struct Key(FontFace Face, ushort Glyph, int Size, int Rim);
}
