using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Ui;

public enum ImageFillDirection { Whole, Right, Left, Up, Down, Clockwise }

/// <summary>A picture in the rectangle of its node. Without a sprite, the rectangle is filled with the tint.</summary>
public sealed class Image : Graphic
{
    private Sprite? sprite;
    private Sprite? overrideSprite;
    private Material? shadowMaterial;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            sprite = value;
            overrideSprite = null;
        }
    }

    /// <summary>The sprite that is shown: the one set here, or else <see cref="Sprite"/>. Setting Sprite removes the one set here.</summary>
    public Sprite? OverrideSprite { get => overrideSprite ?? sprite; set => overrideSprite = value; }

    /// <summary>
    /// The direction in which the picture appears as <see cref="FillAmount"/> grows from 0 to 1. Clockwise starts at the top; with Whole, all of the
    /// picture is always shown.
    /// </summary>
    public ImageFillDirection FillDirection { get; set; }

    public float FillAmount { get; set; } = 1;

    /// <summary>Whether the picture keeps its proportions inside the rectangle.</summary>
    public bool KeepsAspect { get; set; }

    /// <summary>Whether left and right are swapped. Pictures that are drawn as tiles or nine slices ignore this.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>Whether the picture is repeated in its own size instead of being stretched.</summary>
    public bool IsTiled { get; set; }

    /// <summary>The colour of a shadow in the shape of the picture, shifted by ShadowOffset. While it is transparent, there is none.</summary>
    public Colour ShadowColour { get; set; } = Colour.Clear;

    public Vector2 ShadowOffset { get; set; } = new(10, -10);

    public void SetNativeSize()
    {
        if (OverrideSprite is { } shown) Node.GetOrAddRect().Size = shown.SizeInUnits;
    }

    protected internal override void Draw(DrawContext context)
    {
        if (ShadowColour.A > 0) DrawShadow(context);
        Draw(context, Material);
    }

    internal void Draw(DrawContext context, Material? material, Vector2 shift = default)
    {
        var area = Area;
        area = area with { X = area.X + shift.X, Y = area.Y + shift.Y };
        var tint = context.ApplyAlpha(Tint);
        if (tint.A <= 0 || area.Width <= 0 || area.Height <= 0) return;
        if (OverrideSprite is not { } shown)
        {
            if (FillDirection == ImageFillDirection.Clockwise)
            {
                DrawPie(context, context.Device.White, area, tint, material);
                return;
            }
            context.Batcher.FillRectangle(Node.WorldMatrix, GetFilledArea(area), tint, material);
            return;
        }
        if (context.GetPictureFor(shown, Node.WorldMatrix, area) is not { } picture) return;
        if (KeepsAspect) area = GetFittedArea(area, shown.SizeInUnits);
        if (FillDirection == ImageFillDirection.Clockwise) DrawPie(context, picture, area, tint, material);
        else if (IsTiled) DrawTiles(context, picture, shown.SizeInUnits, area, tint, material);
        else if (shown.Border != default) DrawSlices(context, picture, shown, area, tint, material);
        else context.Batcher.DrawPicture(picture, Node.WorldMatrix, GetFilledArea(area), GetFilledPart(), tint, material);
    }

    private void DrawShadow(DrawContext context)
    {
        shadowMaterial ??= new Material();
        if (shadowMaterial.GetColour("_ShadowColor") != ShadowColour) shadowMaterial.SetColour("_ShadowColor", ShadowColour);
        Draw(context, shadowMaterial, ShadowOffset);
    }

    private void DrawTiles(DrawContext context, GpuPicture picture, Vector2 size, Rect area, Colour tint, Material? material)
    {
        var cut = GetFilledArea(area);
        for (var y = area.Y; y < area.Top; y += size.Y)
            for (var x = area.X; x < area.Right; x += size.X)
                DrawClipped(context, picture, new Rect(x, y, size.X, size.Y), Rect.Unit, cut, tint, material);
    }

    private static Rect GetFittedArea(Rect area, Vector2 size)
    {
        var scale = Math.Min(area.Width / size.X, area.Height / size.Y);
        return Rect.Around(area.Centre, size * scale);
    }

    private Rect GetFilledArea(Rect area) => FillDirection switch
    {
        ImageFillDirection.Right => area with { Width = area.Width * FillAmount },
        ImageFillDirection.Left => area with { X = area.Right - area.Width * FillAmount, Width = area.Width * FillAmount },
        ImageFillDirection.Up => area with { Height = area.Height * FillAmount },
        ImageFillDirection.Down => area with { Y = area.Top - area.Height * FillAmount, Height = area.Height * FillAmount },
        _ => area,
    };

    private Rect GetFilledPart()
    {
        var part = GetFilledArea(Rect.Unit);
        return IsMirrored ? new Rect(1 - part.X, part.Y, -part.Width, part.Height) : part;
    }

    /// <summary>Draws nine slices: the corners keep their size, the edges stretch in one direction, the middle in both.</summary>
    private void DrawSlices(DrawContext context, GpuPicture picture, Sprite shown, Rect area, Colour tint, Material? material)
    {
        var b = shown.Border;
        // If the rectangle is smaller than the borders together, they are squeezed.
        var squeeze = new Vector2(Math.Min(1, area.Width / Math.Max(b.X + b.Z, 0.01f)), Math.Min(1, area.Height / Math.Max(b.Y + b.W, 0.01f)));
        ReadOnlySpan<float> xs = [area.X, area.X + b.X * squeeze.X, area.Right - b.Z * squeeze.X, area.Right];
        ReadOnlySpan<float> ys = [area.Y, area.Y + b.W * squeeze.Y, area.Top - b.Y * squeeze.Y, area.Top];
        ReadOnlySpan<float> us = [0, b.X / shown.SizeInUnits.X, 1 - b.Z / shown.SizeInUnits.X, 1];
        ReadOnlySpan<float> vs = [0, b.W / shown.SizeInUnits.Y, 1 - b.Y / shown.SizeInUnits.Y, 1];
        var cut = GetFilledArea(area);
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var slice = new Rect(xs[column], ys[row], xs[column + 1] - xs[column], ys[row + 1] - ys[row]);
                var part = new Rect(us[column], vs[row], us[column + 1] - us[column], vs[row + 1] - vs[row]);
                if (slice.Width > 0 && slice.Height > 0) DrawClipped(context, picture, slice, part, cut, tint, material);
            }
    }

    private void DrawClipped(DrawContext context, GpuPicture picture, Rect slice, Rect part, Rect cut, Colour tint, Material? material)
    {
        var left = slice.Overlap(cut);
        if (left.Width <= 0 || left.Height <= 0) return;
        part = new Rect(
            part.X + (left.X - slice.X) / slice.Width * part.Width, part.Y + (left.Y - slice.Y) / slice.Height * part.Height,
            part.Width * left.Width / slice.Width, part.Height * left.Height / slice.Height);
        context.Batcher.DrawPicture(picture, Node.WorldMatrix, left, part, tint, material);
    }

    /// <summary>Draws the picture as a fan of triangles around its middle, clockwise from the top.</summary>
    private void DrawPie(DrawContext context, GpuPicture picture, Rect area, Colour tint, Material? material)
    {
        const int trianglesInCircle = 8;
        var triangles = Math.Clamp(FillAmount, 0, 1) * trianglesInCircle;
        var count = (int)MathF.Ceiling(triangles - 1e-5f);
        if (count == 0) return;
        var corners = context.Batcher.ReserveQuads(picture, count, tint, material);
        for (var i = 0; i < count; i++)
        {
            var quad = corners.Slice(i * 4, 4);
            SetCorner(ref quad[0], picture, area, new Vector2(0.5f));
            SetCorner(ref quad[1], picture, area, GetEdgePoint(i / (float)trianglesInCircle));
            SetCorner(ref quad[2], picture, area, GetEdgePoint(Math.Min(i + 1, triangles) / trianglesInCircle));
            quad[3] = quad[2];
        }
    }

    private void SetCorner(ref Vertex corner, GpuPicture picture, Rect area, Vector2 share)
    {
        corner.Position = Vector3.Transform(new Vector3(area.Min + area.Size * share, 0), Node.WorldMatrix);
        corner.Uv = picture.FractionToUv(IsMirrored ? 1 - share.X : share.X, share.Y);
    }

    /// <summary>Returns where a clock hand crosses the edge of a unit square, after the given part of a full turn from the top.</summary>
    private static Vector2 GetEdgePoint(float turn)
    {
        var (x, y) = MathF.SinCos(turn * MathF.Tau);
        var reach = 0.5f / Math.Max(MathF.Abs(x), MathF.Abs(y));
        return new Vector2(0.5f + x * reach, 0.5f + y * reach);
    }
}
