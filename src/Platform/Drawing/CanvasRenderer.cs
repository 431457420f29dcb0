/*
 * Draws a canvas by running its cached list of steps against the painter. Draw refreshes the list,
 * then runs it up to twice: the solid steps with depth writing, then all steps with depth testing
 * alone. RunStep carries out each step, and the steps share the painter's opacity and mask state.
 * Group steps keep the outer opacity on a stack, so opening and closing steps must come in pairs.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Platform.Drawing;

/// <summary>Draws the tree below a canvas: first the solid things, then everything in tree order, except where those hide it.</summary>
internal sealed class CanvasRenderer(Painter painter)
{
    private static readonly Material MaskMaterial = new() { AlphaCutoff = 0.5f };
    /// <summary>
    /// The keys are weak, so a cached list lasts no longer than its canvas, even though the list
    /// refers to it.
    /// </summary>
    private readonly ConditionalWeakTable<Canvas, CanvasDrawList> lists = [];
    private readonly Stack<float> alphas = new();

    public void Draw(Canvas canvas)
    {
        var list = lists.GetValue(canvas, static c => new CanvasDrawList(c));
        list.Refresh();
        alphas.Clear();
        // Starts at the parent, because a group on the canvas's own node has a step in the list
        // and would count twice. Groups of 0.5 and 0.4 further up give 0.2.
        var alpha = AlphaAround(canvas.Node.Parent);
        painter.BeginCanvas();
        if (list.Solids.Count > 0) Draw(list.Solids, alpha, true);
        Draw(list.All, alpha, false);
        painter.EndCanvas();
    }

    private static float AlphaAround(Node? node)
    {
        var alpha = 1f;
        for (; node is not null; node = node.Parent) alpha *= node.Get<CanvasGroup>() is { IsOn: true } group ? group.Alpha : 1;
        return alpha;
    }

    private void Draw(List<DrawStep> steps, float alpha, bool areSolid)
    {
        painter.Alpha = alpha;
        painter.IsDrawingSolids = areSolid;
        painter.Batcher.DepthBufferUse = areSolid ? DepthUse.TestAndWrite : DepthUse.Test;
        foreach (ref readonly var step in CollectionsMarshal.AsSpan(steps)) RunStep(step);
        painter.DrawWaiting();
        painter.FiguresPassed = 0;
        painter.IsDrawingSolids = false;
        painter.Alpha = 1;
    }

    private void RunStep(in DrawStep step)
    {
        if (step.Kind == CanvasDrawList.StepKind.Draw)
        {
            // The cast is unchecked: a Draw step must hold a Drawable, and CanvasDrawList puts
            // nothing else in one.
            if (painter.Alpha > 0) painter.DrawOrDefer(Unsafe.As<Drawable>(step.Component));
            return;
        }
        // What still waits belongs to the current group and mask, so it must be drawn before
        // either changes.
        painter.DrawWaiting();
        switch (step.Kind)
        {
            case CanvasDrawList.StepKind.Group:
                alphas.Push(painter.Alpha);
                painter.Alpha *= ((CanvasGroup)step.Component).Alpha;
                break;
            case CanvasDrawList.StepKind.EndGroup: painter.Alpha = alphas.Pop(); break;
            case CanvasDrawList.StepKind.Mask: Mask(step.Component.Node, step.MaskShape); break;
            case CanvasDrawList.StepKind.EndMask: painter.Batcher.PopMask(); break;
        }
    }

    private void Mask(Node node, Drawable? shape)
    {
        var alpha = painter.Alpha;
        // The shape is drawn at full opacity. Otherwise a group faded to 0.4 could push even
        // opaque pixels below the cutoff of 0.5.
        painter.Alpha = 1;
        painter.Batcher.BeginMask();
        if (shape is Image { Sprite: not null } image) DrawMaskShape(image);
        else if (node.Rect is { } rect) painter.Batcher.FillRectangle(node.WorldMatrix, Rect.Between(rect.Min, rect.Max), Colour.White);
        painter.Batcher.EndMask();
        painter.Alpha = alpha;
    }

    /// <summary>Draws the shape of a mask. If that throws, nothing shows through the mask in this frame.</summary>
    private void DrawMaskShape(Image image)
    {
        try
        {
            image.Draw(painter, MaskMaterial);
        }
        catch (Exception failure)
        {
            Painter.ReportFailure(image, failure);
        }
    }
}
