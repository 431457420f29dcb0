namespace Rokkaku.Platform.Drawing;

/// <summary>Shows a sprite at its own size, with its pivot at the node. A mirrored picture covers the same area.</summary>
public sealed class SpriteView : Drawable
{
    public Sprite? Sprite { get; set; }

    public bool IsMirrored { get; set; }

    protected internal override void Draw(DrawContext context)
    {
        var tint = context.ApplyAlpha(Tint);
        if (Sprite is not { } sprite || tint.A <= 0) return;
        var area = Rect.Between(-sprite.Pivot * sprite.SizeInUnits, (System.Numerics.Vector2.One - sprite.Pivot) * sprite.SizeInUnits);
        if (context.GetPictureFor(sprite, Node.WorldMatrix, area) is not { } picture) return;
        var part = IsMirrored ? new Rect(1, 0, -1, 1) : Rect.Unit;
        context.Batcher.DrawPicture(picture, Node.WorldMatrix, area, part, tint, Material);
    }
}
