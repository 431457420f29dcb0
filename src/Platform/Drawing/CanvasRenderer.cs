using System.Numerics;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Platform.Drawing;

/// <summary>Draws the tree below a canvas: solid figures first, then everything else in tree order, tested against their depth.</summary>
internal sealed class CanvasRenderer(Painter painter)
{
    private static readonly Material MaskShape = new() { Cut = 0.5f };

    /// <summary>The room towards the viewer that a figure takes up with all its parts.</summary>
    private const float FigureThickness = 0.1f;

    private Matrix4x4 camera;
    private int figures;
    private int layers;
    private Canvas canvas = null!;

    public void Draw(Canvas canvas, int layers)
    {
        this.canvas = canvas;
        this.layers = layers;
        camera = painter.Batcher.Camera;
        painter.IsOnCanvas = true;
        painter.Alpha = AlphaAround(canvas.Node.Parent);
        if (HasSolids(canvas.Node))
        {
            painter.Batcher.Depth = DepthUse.TestAndWrite;
            painter.IsDrawingSolids = true;
            Walk(canvas.Node);
            StepForward(0);
        }
        painter.IsDrawingSolids = false;
        painter.Batcher.Depth = DepthUse.Test;
        Walk(canvas.Node);
        StepForward(0);
        painter.Alpha = 1;
        painter.IsOnCanvas = false;
    }

    private static float AlphaAround(Node? node)
    {
        var alpha = 1f;
        for (; node is not null; node = node.Parent) alpha *= node.Get<CanvasGroup>() is { IsOn: true } group ? group.Alpha : 1;
        return alpha;
    }

    private static bool HasSolids(Node node)
    {
        if (!node.IsActive) return false;
        foreach (var component in node.Components)
            if (component is Drawable { IsActive: true, IsSolid: true }) return true;
        foreach (var child in node.Children)
            if (HasSolids(child)) return true;
        return false;
    }

    private void Walk(Node node)
    {
        if (!node.IsActive) return;
        var outerAlpha = painter.Alpha;
        Drawable? shape = null;
        Mask? mask = null;
        foreach (var component in node.Components)
        {
            if (!component.IsActive) continue;
            if (component is CanvasGroup group) painter.Alpha *= group.Alpha;
            else if (component is Mask found) mask = found;
            else if (component is Canvas { OverridesSorting: true } nested && nested != canvas) return;
        }
        if (painter.Alpha > 0)
        {
            foreach (var component in node.Components)
            {
                if (component is not Drawable { IsActive: true } drawable) continue;
                shape ??= drawable;
                if (mask is { ShowsPicture: false } || (layers & 1 << node.Layer) == 0) continue;
                if (painter.IsDrawingSolids ? drawable.IsSolid : !drawable.IsSolid || drawable.HasSoftEdges) drawable.Draw(painter);
                if (drawable.HasSoftEdges) StepForward(figures + 1);
            }
            if (mask is not null) Mask(node, shape);
            foreach (var child in node.Children) Walk(child);
            if (mask is not null) painter.Batcher.PopMask();
        }
        painter.Alpha = outerAlpha;
    }

    // What comes later in the tree lies in front, also of figures at the same depth.
    private void StepForward(int passed)
    {
        if (figures == passed) return;
        figures = passed;
        painter.Batcher.Camera = Matrix4x4.CreateTranslation(painter.Forward * (-FigureThickness * passed)) * camera;
    }

    private void Mask(Node node, Drawable? shape)
    {
        var alpha = painter.Alpha;
        painter.Alpha = 1;
        painter.Batcher.BeginMask();
        if (shape is Image { Sprite: not null } image) image.Draw(painter, MaskShape);
        else if (node.Rect is { } rect) painter.Batcher.Fill(node.WorldMatrix, Rect.Between(rect.Min, rect.Max), Colour.White);
        painter.Batcher.EndMask();
        painter.Alpha = alpha;
    }
}
