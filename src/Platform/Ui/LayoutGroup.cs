namespace Rokkaku.Platform.Ui;

public enum LayoutFlowKind { Column, Row, Grid }

/// <summary>Arranges children in a column, a row or a grid. Inactive ones take no space.</summary>
public sealed class LayoutGroup : Component
{
    private int knownTreeVersion = -1;
    private int knownSizesHash;

    public LayoutFlowKind Flow { get; set; }

    public Vector2 Spacing { get; set; }

    /// <summary>The left, top, right and bottom padding.</summary>
    public Vector4 Padding { get; set; }

    /// <summary>The size of the children in a grid.</summary>
    public Vector2 CellSize { get; set; } = new(100, 100);

    /// <summary>The number of columns in a grid; 0 takes as many as fit.</summary>
    public int Columns { get; set; }

    /// <summary>Where children stand in the width of a column or the height of a row: 0 is left or top, 0.5 the middle, 1 right or bottom.</summary>
    public float Alignment { get; set; }

    /// <summary>Whether the children are stretched to the width of a column or the height of a row.</summary>
    public bool StretchesAcrossFlow { get; set; }

    /// <summary>Whether the group takes the size that its children need: the width of a row, the height of a column or grid.</summary>
    public bool FitsContent { get; set; }

    /// <summary>Arranges the children now. LateUpdate does so by itself if the tree or a size has changed.</summary>
    public void Arrange()
    {
        var rect = Node.GetOrAddRect();
        var at = new Vector2(Padding.X, Padding.Y);
        var line = 0;
        var columns = Columns > 0 ? Columns : Math.Max(1, (int)((rect.Size.X - Padding.X - Padding.Z + Spacing.X) / (CellSize.X + Spacing.X)));
        foreach (var child in Node.Children)
        {
            if (!child.IsActiveSelf || child.IsDoomed || child.Get<LayoutIgnored>() is not null) continue;
            var size = Flow == LayoutFlowKind.Grid ? CellSize : child.GetOrAddRect().Size;
            PlaceChild(child, at, size, rect.Size);
            if (Flow == LayoutFlowKind.Column) at.Y += size.Y + Spacing.Y;
            else if (Flow == LayoutFlowKind.Row || ++line % columns != 0) at.X += size.X + Spacing.X;
            else at = new Vector2(Padding.X, at.Y + size.Y + Spacing.Y);
        }
        if (FitsContent) FitSize(rect, at, line % columns != 0);
    }

    protected override void LateUpdate()
    {
        var sizesHash = 0;
        // A loop by index, as foreach can allocate an enumerator each time.
        for (var i = 0; i < Node.Children.Count; i++)
            sizesHash = HashCode.Combine(sizesHash, Node.Children[i].Rect?.Size, Node.Children[i].IsActiveSelf);
        sizesHash = HashCode.Combine(sizesHash, Node.Rect?.Size);
        if (World.TreeVersion == knownTreeVersion && sizesHash == knownSizesHash) return;
        (knownTreeVersion, knownSizesHash) = (World.TreeVersion, sizesHash);
        Arrange();
    }

    private void PlaceChild(Node child, Vector2 at, Vector2 size, Vector2 room)
    {
        var rect = child.GetOrAddRect();
        if (Flow == LayoutFlowKind.Column)
        {
            var free = room.X - Padding.X - Padding.Z;
            if (StretchesAcrossFlow) size.X = free;
            at.X += (free - size.X) * Alignment;
        }
        else if (Flow == LayoutFlowKind.Row)
        {
            var free = room.Y - Padding.Y - Padding.W;
            if (StretchesAcrossFlow) size.Y = free;
            at.Y += (free - size.Y) * Alignment;
        }
        rect.AnchorMin = rect.AnchorMax = new Vector2(0, 1);
        rect.SizeDelta = size;
        rect.AnchoredPosition = new Vector2(at.X + size.X * rect.Pivot.X, -at.Y - size.Y * (1 - rect.Pivot.Y));
    }

    private void FitSize(UiRect rect, Vector2 end, bool hasOpenLine)
    {
        var lastLine = hasOpenLine && Flow == LayoutFlowKind.Grid ? CellSize.Y : -Spacing.Y;
        rect.Size = Flow == LayoutFlowKind.Row
            ? rect.Size with { X = Math.Max(0, end.X - Spacing.X + Padding.Z) }
            : rect.Size with { Y = Math.Max(0, end.Y + lastLine + Padding.W) };
    }
}

/// <summary>Leaves its node out of the layout of its parent.</summary>
public sealed class LayoutIgnored : Component;
