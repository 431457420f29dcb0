using System.Numerics;

namespace Rokkaku.Platform.Objects;

/// <summary>
/// A rectangle on a canvas. Anchors are shares of the parent's rectangle (0, 0 lower left); the node's place is the pivot.
/// </summary>
public sealed class UiRect
{
    private static readonly Vector2 Middle = new(0.5f, 0.5f);
    private readonly Node node;
    private Vector2 anchorMin = Middle, anchorMax = Middle, pivot = Middle, sizeDelta = new(100, 100), anchoredPosition;

    internal UiRect(Node node) => this.node = node;

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>The size beyond the anchored part of the parent: the size itself when both anchors are one point.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>The pivot seen from its point between the anchors.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Set(ref anchoredPosition, value); }

    public Vector2 Size
    {
        get => ParentSize * (anchorMax - anchorMin) + sizeDelta;
        set => SizeDelta = value - ParentSize * (anchorMax - anchorMin);
    }

    /// <summary>Lower left corner seen from the pivot.</summary>
    public Vector2 Min => -pivot * Size;

    public Vector2 Max => Min + Size;

    /// <summary>Margins to the anchors: lower left.</summary>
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

    /// <summary>Margins to the anchors: upper right.</summary>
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
        get => Anchor + anchoredPosition;
        set => anchoredPosition = value - Anchor;
    }

    private Vector2 ParentSize => node.Parent?.Rect?.Size ?? Vector2.Zero;

    private Vector2 Anchor =>
        node.Parent?.Rect is { } parent ? parent.Min + parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot) : Vector2.Zero;

    /// <summary>World corners: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        Vector2 min = Min, max = Max;
        corners[0] = node.ToWorld(new Vector3(min, 0));
        corners[1] = node.ToWorld(new Vector3(min.X, max.Y, 0));
        corners[2] = node.ToWorld(new Vector3(max, 0));
        corners[3] = node.ToWorld(new Vector3(max.X, min.Y, 0));
    }

    /// <summary>Whether a world point lies on the rectangle or within a margin around it, seen along its own z.</summary>
    public bool Contains(Vector3 world, float margin = 0)
    {
        var local = node.ToLocal(world);
        Vector2 min = Min - new Vector2(margin), max = Max + new Vector2(margin);
        return local.X >= min.X && local.X <= max.X && local.Y >= min.Y && local.Y <= max.Y;
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        node.MarkMoved();
    }
}
