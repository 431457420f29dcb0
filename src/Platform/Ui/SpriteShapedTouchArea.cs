using System.Collections;
using System.Runtime.CompilerServices;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Platform.Ui;

/// <summary>Receives touches where a sprite isn't transparent. Elsewhere, what lies behind receives them.</summary>
public sealed class SpriteShapedTouchArea : Graphic
{
    private static readonly ConditionalWeakTable<Sprite, BitArray> Masks = [];

    /// <summary>The sprite that gives the area its shape, stretched over the rectangle. If null, the whole rectangle receives touches.</summary>
    public Sprite? Sprite { get; set; }

    public override bool Contains(Vector3 world) => base.Contains(world) && (Sprite is not { } sprite || IsOpaqueAt(sprite, Node.ToLocal(world)));

    protected internal override void Draw(DrawContext context) { }

    private bool IsOpaqueAt(Sprite sprite, Vector3 local)
    {
        var mask = Masks.GetValue(sprite, MaskOf);
        var share = (new Vector2(local.X, local.Y) - Area.Min) / Area.Size;
        int x = (int)(share.X * sprite.PixelSize.X), y = (int)((1 - share.Y) * sprite.PixelSize.Y);
        return mask.Length == 0 || (x >= 0 && y >= 0 && x < sprite.PixelSize.X && y < sprite.PixelSize.Y && mask[y * (int)sprite.PixelSize.X + x]);
    }

    /// <summary>Returns for each pixel, from the top row down, whether it isn't transparent. If the picture can't be read, returns no bits.</summary>
    private static BitArray MaskOf(Sprite sprite)
    {
        using var pixels = sprite.ReadPixels();
        return pixels is null ? new BitArray(0) : new BitArray([.. pixels.Pixels.Select(static pixel => pixel.Alpha > 0)]);
    }
}
