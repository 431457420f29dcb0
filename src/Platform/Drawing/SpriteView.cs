namespace Rokkaku.Platform.Drawing;

/// <summary>A picture in the world, at its own size around its pivot.</summary>
public sealed class SpriteView : Drawable
{
    public Sprite? Sprite { get; set; }

    public bool IsMirrored { get; set; }

    protected internal override void Draw(Painter painter)
    {
        var tint = painter.Fade(Tint);
        if (Sprite is not { } sprite || tint.A <= 0) return;
        var area = Rect.Between(-sprite.Pivot * sprite.Size, (System.Numerics.Vector2.One - sprite.Pivot) * sprite.Size);
        if (painter.Find(sprite, Node.WorldMatrix, area) is not { } picture) return;
        var part = IsMirrored ? new Rect(1, 0, -1, 1) : Rect.Unit;
        painter.Batcher.Draw(picture, Node.WorldMatrix, area, part, tint, Material);
    }
}
