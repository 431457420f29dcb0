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

    public virtual bool Contains(Vector3 world) => Node.Rect?.Contains(world, TouchMargin) == true;
}
