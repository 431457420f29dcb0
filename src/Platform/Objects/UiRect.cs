namespace Rokkaku.Platform.Objects;

/// <summary>
/// The rectangle of a node. Anchors are fractions of the parent's rectangle, from (0, 0) at its lower left corner; the
/// node's position is that of the pivot.
/// </summary>
public sealed class UiRect
{
    private static readonly Vector2 CentreFraction = new(0.5f, 0.5f);
    private readonly Node node;
    private Vector2 anchorMin = CentreFraction, anchorMax = CentreFraction, pivot = CentreFraction, sizeDelta = new(100, 100), anchoredPosition;

    internal UiRect(Node node) => this.node = node;

    public Vector2 AnchorMin { get => anchorMin; set => SetAndMarkMoved(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => SetAndMarkMoved(ref anchorMax, value); }

    public Vector2 Pivot { get => pivot; set => SetAndMarkMoved(ref pivot, value); }

    /// <summary>How much larger the rectangle is than the area between its anchors. If both anchors are one point, this is its whole size.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => SetAndMarkMoved(ref sizeDelta, value); }

    /// <summary>
    /// The offset of the pivot from the anchors. If the two anchors are different points, it counts from a point between them: with a pivot of
    /// (0.5, 0.5) from their middle, with (0, 0) from <see cref="AnchorMin"/>.
    /// </summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => SetAndMarkMoved(ref anchoredPosition, value); }

    public Vector2 Size
    {
        get => ParentSize * (anchorMax - anchorMin) + sizeDelta;
        set => SizeDelta = value - ParentSize * (anchorMax - anchorMin);
    }

    /// <summary>The lower left corner, relative to the pivot.</summary>
    public Vector2 LocalMin => -pivot * Size;

    public Vector2 LocalMax => LocalMin + Size;

    /// <summary>The offset of the lower left corner from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            var change = value - OffsetMin;
            anchoredPosition += change * (Vector2.One - pivot);
            SizeDelta -= change;
        }
    }

    /// <summary>The offset of the upper right corner from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            anchoredPosition += change * pivot;
            SizeDelta += change;
        }
    }

    internal Vector2 LocalPosition
    {
        get => AnchorPointInParent + anchoredPosition;
        set => anchoredPosition = value - AnchorPointInParent;
    }

    private Vector2 ParentSize => node.Parent?.Rect?.Size ?? Vector2.Zero;

    private Vector2 AnchorPointInParent =>
        node.Parent?.Rect is { } parent ? parent.LocalMin + parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot) : Vector2.Zero;

    /// <summary>Writes the corners in world space: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        Vector2 min = LocalMin, max = LocalMax;
        corners[0] = node.ToWorld(new Vector3(min, 0));
        corners[1] = node.ToWorld(new Vector3(min.X, max.Y, 0));
        corners[2] = node.ToWorld(new Vector3(max, 0));
        corners[3] = node.ToWorld(new Vector3(max.X, min.Y, 0));
    }

    /// <summary>Whether a point in world space lies on the rectangle or within a margin around it, seen along the rectangle's z axis.</summary>
    public bool Contains(Vector3 world, float margin = 0)
    {
        var local = node.ToLocal(world);
        Vector2 min = LocalMin - new Vector2(margin), max = LocalMax + new Vector2(margin);
        return local.X >= min.X && local.X <= max.X && local.Y >= min.Y && local.Y <= max.Y;
    }

    private void SetAndMarkMoved(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        node.MarkMoved();
    }
}
