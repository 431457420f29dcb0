using System.Numerics;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Platform.Ui;

/// <summary>Something that a canvas draws into its object's rectangle.</summary>
public abstract class Graphic : Drawable
{
    /// <summary>Whether it takes touches, and keeps them from what lies behind.</summary>
    public bool IsTouchable { get; set; } = true;

    /// <summary>Grows the touchable part beyond the rectangle, for small things under large fingers.</summary>
    public float TouchMargin { get; set; }

    protected Rect Area => Node.Rect is { } rect ? Rect.Between(rect.Min, rect.Max) : default;

    public virtual bool Contains(Vector3 world)
    {
        if (Node.Rect is not { } rect) return false;
        var local = Node.ToLocal(world);
        Vector2 min = rect.Min - new Vector2(TouchMargin), max = rect.Max + new Vector2(TouchMargin);
        return local.X >= min.X && local.X <= max.X && local.Y >= min.Y && local.Y <= max.Y;
    }
}
