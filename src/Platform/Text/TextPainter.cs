using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Text;

/// <summary>Draws texts with the batcher, from a cache of glyphs.</summary>
public sealed class TextPainter(Device device)
{
    private readonly GlyphCache glyphCache = new(device);

    /// <summary>
    /// Frees unused glyphs if all glyphs together take much space. If a texture with glyphs is to be freed, also frees all glyphs in it, even those
    /// in use: they are drawn again when next needed.
    /// </summary>
    public void ReleaseUnused() => glyphCache.ReleaseUnused();

    public void Draw(TextBlock text, in Matrix4x4 world, Colour tint, Material? material = null)
    {
        glyphCache.ClearIfFull();
        var scale = GetScale(world);
        if (scale <= 0 || text.Text.Length == 0) return;
        var sheet = text.GlyphMesh;
        var natural = GetScale(Matrix4x4.CreateTranslation(world.Translation));
        var isNew = text.UpdateLayout() | sheet.TryChangeRasterScale(scale, natural) | sheet.Generation != glyphCache.Generation;
        if (isNew) FillGlyphMesh(text);
        DrawGlyphMesh(sheet, SnapToPixels(world, scale, sheet.RasterScale), tint, material ?? Material.Plain);
    }

    // Returns the number of pixels that a unit of the text takes.
    private float GetScale(in Matrix4x4 world) =>
        Vector2.Distance(ToScreen(world.Translation), ToScreen(world.Translation + new Vector3(world.M21, world.M22, world.M23)));

    private Vector2 ToScreen(Vector3 point)
    {
        var seen = Vector4.Transform(point, device.Batcher.ViewProjection);
        return new Vector2(seen.X, seen.Y) / seen.W / 2 * device.Batcher.Viewport.Size;
    }

    // Aligns an upright text with whole pixels, so that its edges are sharp. Does so only if the glyphs were drawn for the text's present size.
    private Matrix4x4 SnapToPixels(in Matrix4x4 world, float scale, float sheetScale)
    {
        var camera = device.Batcher.ViewProjection;
        var isUpright = world.M12 == 0 && world.M21 == 0 && camera is { M12: 0, M21: 0, M14: 0, M24: 0, M34: 0 };
        if (!isUpright || MathF.Abs(scale - sheetScale) > 0.002f * scale) return world;
        var size = device.Batcher.Viewport.Size;
        var at = ToScreen(world.Translation) + size / 2;
        var shift = (Round(at) - at) * 2 / size;
        var snapped = world;
        snapped.M41 += shift.X / camera.M11;
        snapped.M42 += shift.Y / camera.M22;
        return snapped;
    }

    private static Vector2 Round(Vector2 value) => new(MathF.Round(value.X), MathF.Round(value.Y));

    private void FillGlyphMesh(TextBlock text)
    {
        text.GlyphMesh.Clear();
        text.GlyphMesh.Generation = glyphCache.Generation;
        var rim = text.Outline?.Width ?? 0;
        // Each layer is written for the whole text before the next one. Otherwise the outline of a letter would cover its neighbour.
        if (text.Shadow is { } shadow) FillGlyphMesh(text, rim, shadow.Offset, shadow.Colour);
        if (text.Outline is { } outline) FillGlyphMesh(text, rim, default, outline.Colour);
        FillGlyphMesh(text, 0, default, null);
    }

    private void FillGlyphMesh(TextBlock text, float rim, Vector2 offset, Colour? colour)
    {
        var corners = text.LetterCorners;
        for (var i = 0; i < text.Glyphs.Count; i++)
        {
            var place = text.Glyphs[i];
            var size = text.GetLetterHeight(place.Letter) * text.GlyphMesh.RasterScale;
            var drawn = GlyphCache.DrawnSizeFor(size);
            var glyph = glyphCache.Get(place.Face, place.Glyph, drawn, rim * text.GlyphMesh.RasterScale * drawn / size);
            if (glyph.Picture is null) continue;
            var colours = colour is { } one ? (one, one) : text.GetLetterGradient(place.Letter);
            FillGlyphMesh(text, new LetterTransform(text, corners, place), glyph, size / drawn, offset, colours);
        }
    }

    private static void FillGlyphMesh(
        TextBlock text, in LetterTransform letter, Glyph glyph, float enlarged, Vector2 offset, (Colour Upper, Colour Lower) colours)
    {
        var scale = text.GlyphMesh.RasterScale;
        var picture = glyph.Picture!;
        var pen = letter.Origin + new Vector3(offset, 0);
        pen = new Vector3(MathF.Round(pen.X * scale) / scale, MathF.Round(pen.Y * scale) / scale, pen.Z);
        var unit = enlarged / scale;
        var start = pen + letter.Right * (glyph.Offset.X * unit) + letter.Up * (glyph.Offset.Y * unit);
        var across = letter.Right * (picture.Width * unit);
        var up = letter.Up * (picture.Height * unit);
        var quad = text.GlyphMesh.AddQuad(picture.Texture);
        uint upper = colours.Upper.ToRgba32(), lower = colours.Lower.ToRgba32();
        var layer = picture.TextureLayer;
        quad[0] = new Vertex { Position = start, Uv = picture.FractionToUv(0, 0), Tint = lower, LayerAndEffects = layer };
        quad[1] = new Vertex { Position = start + up, Uv = picture.FractionToUv(0, 1), Tint = upper, LayerAndEffects = layer };
        quad[2] = new Vertex { Position = start + up + across, Uv = picture.FractionToUv(1, 1), Tint = upper, LayerAndEffects = layer };
        quad[3] = new Vertex { Position = start + across, Uv = picture.FractionToUv(1, 0), Tint = lower, LayerAndEffects = layer };
    }

    private void DrawGlyphMesh(GlyphMesh sheet, in Matrix4x4 world, Colour tint, Material material)
    {
        var colour = (tint * material.Multiplier).ToRgba32();
        var start = 0;
        foreach (var (texture, end) in sheet.TextureRuns)
        {
            var target = device.Batcher.Reserve(texture, material.Blend, (end - start) / 4);
            TransformVertices(sheet.Vertices[start..end], target, world, colour, material);
            start = end;
        }
    }

    private static void TransformVertices(ReadOnlySpan<Vertex> source, Span<Vertex> target, in Matrix4x4 world, uint tint, Material material)
    {
        var across = new Vector3(world.M11, world.M12, world.M13);
        var up = new Vector3(world.M21, world.M22, world.M23);
        var deep = new Vector3(world.M31, world.M32, world.M33);
        var start = world.Translation;
        for (var i = 0; i < source.Length; i++)
        {
            ref readonly var from = ref source[i];
            ref var to = ref target[i];
            to.Position = start + across * from.Position.X + up * from.Position.Y + deep * from.Position.Z;
            to.Uv = from.Uv;
            to.Tint = tint == uint.MaxValue ? from.Tint : Colour.MultiplyRgba32(from.Tint, tint);
            to.OverlayColour = material.OverlayColourRgba;
            to.LayerAndEffects = from.LayerAndEffects | material.PackedEffects;
        }
    }

    // Where a glyph begins, and its directions to the right and up. They are taken from the current corners of its letter's box, so the glyph
    // follows when these are moved.
    private readonly ref struct LetterTransform
    {
        public LetterTransform(TextBlock text, ReadOnlySpan<Vector3> corners, ShapedGlyph place)
        {
            Vector3 upperLeft = corners[place.Letter * 6], upperRight = corners[place.Letter * 6 + 1], lowerLeft = corners[place.Letter * 6 + 4];
            float width = text.GetLetterWidth(place.Letter), height = text.GetLetterHeight(place.Letter);
            Right = width > 0 ? (upperRight - upperLeft) / width : Vector3.UnitX;
            Up = (upperLeft - lowerLeft) / height;
            Origin = lowerLeft + Right * (place.X * height) + Up * ((place.Y + TextBlock.DescentRatio) * height);
        }

        public Vector3 Right { get; }

        public Vector3 Up { get; }

        public Vector3 Origin { get; }
    }
}
