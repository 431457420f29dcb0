namespace Rokkaku.Platform.Templates;

/// <summary>The place of a node, as far as its template gives it.</summary>
internal sealed record PlacementPlan
{
    public Vector3? Position { get; init; }

    public Vector3? Angles { get; init; }

    public Vector3? Scale { get; init; }

    public Vector2? Size { get; init; }

    public Vector2? Pivot { get; init; }

    public (Vector2 Min, Vector2 Max)? Anchor { get; init; }

    /// <summary>The left, top, right and bottom distances from the anchors, for rectangles that stretch with their parent.</summary>
    public Vector4? Margins { get; init; }

    private bool HasRect => Size is not null || Pivot is not null || Anchor is not null || Margins is not null;

    public void ApplyTo(Node node)
    {
        if (Angles is { } turn) node.LocalAngles = turn;
        if (Scale is { } scale) node.LocalScale = scale;
        // The child of a node with a rectangle gets one, too, so that its place counts from the middle of its parent.
        if (HasRect || node.Parent?.Rect is not null) ApplyRect(node.GetOrAddRect());
        if (Position is not { } at) return;
        node.LocalPosition = at;
        if (node.Rect is { } rect) rect.AnchoredPosition = new Vector2(at.X, at.Y);
    }

    private void ApplyRect(UiRect rect)
    {
        if (Pivot is { } pivot) rect.Pivot = pivot;
        if (Anchor is { } anchor) (rect.AnchorMin, rect.AnchorMax) = anchor;
        rect.SizeDelta = Size ?? (Anchor is null ? Vector2.Zero : rect.AnchorMin == rect.AnchorMax ? new Vector2(100) : Vector2.Zero);
        if (Position is null) rect.AnchoredPosition = Vector2.Zero;
        if (Margins is not { } m) return;
        rect.OffsetMin = new Vector2(m.X, m.W);
        rect.OffsetMax = new Vector2(-m.Z, -m.Y);
    }
}
