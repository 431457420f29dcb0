using Rokkaku.Platform.Drawing;

namespace Rokkaku.Platform.Ui;

/// <summary>A part of a canvas that is drawn or receives touches.</summary>
public abstract class Graphic : Drawable
{
    /// <summary>Whether touches hit it instead of what lies behind it.</summary>
    public bool IsTouchable { get; set; } = true;

    /// <summary>How far the touchable area extends beyond the rectangle, so that fingers can hit small things.</summary>
    public float TouchMargin { get; set; }

    protected Rect Area => Node.Rect is { } rect ? Rect.Between(rect.LocalMin, rect.LocalMax) : default;

    public virtual bool Contains(Vector3 world) => Node.Rect?.Contains(world, TouchMargin) == true;
}
