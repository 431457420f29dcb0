/*
 * Runs the steps that CanvasDrawList has cached for a canvas, changing the shared DrawContext as
 * it goes. The solid pass, if there is one, comes first and fills the depth buffer that the full
 * pass is tested against. Drawables go through DrawOrDefer, which may hold translucent figures
 * back, so each other step and the end of a pass flush them. Everything runs between BeginCanvas
 * and EndCanvas, which save and restore the view.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Platform.Drawing;

/// <summary>Draws what is on a canvas: first the solid things, then everything that they don't hide.</summary>
internal sealed class CanvasTreeRenderer(DrawContext context)
{
    private static readonly Material MaskMaterial = new() { AlphaCutoff = 0.5f };
    private readonly ConditionalWeakTable<Canvas, CanvasDrawList> drawLists = [];
    private readonly Stack<float> alphas = new();

    public void Draw(Canvas canvas)
    {
        var list = drawLists.GetValue(canvas, static c => new CanvasDrawList(c));
        list.Refresh();
        // An exception in an earlier call may have left the opacities of unclosed groups here.
        alphas.Clear();
        var alpha = AlphaAround(canvas.Node.Parent);
        context.BeginCanvas();
        if (list.SolidSteps.Count > 0) Draw(list.SolidSteps, alpha, true);
        Draw(list.AllSteps, alpha, false);
        context.EndCanvas();
    }

    private static float AlphaAround(Node? node)
    {
        var alpha = 1f;
        for (; node is not null; node = node.Parent) alpha *= node.Get<CanvasGroup>() is { IsOn: true } group ? group.Alpha : 1;
        return alpha;
    }

    private void Draw(List<DrawStep> steps, float alpha, bool areSolid)
    {
        context.Alpha = alpha;
        context.IsDrawingSolids = areSolid;
        context.Batcher.DepthBufferUse = areSolid ? DepthUse.TestAndWrite : DepthUse.Test;
        // The span looks straight into the list, so no step may add to or remove from it; Refresh
        // has already run.
        foreach (ref readonly var step in CollectionsMarshal.AsSpan(steps)) RunDrawStep(step);
        context.DrawDeferredFigures();
        // Must happen before EndCanvas, as the setter does nothing off a canvas. After three
        // figures the view is shifted by 0.3 units; zero undoes that, and the next pass counts
        // afresh.
        context.PrecedingFigureCount = 0;
        context.IsDrawingSolids = false;
        context.Alpha = 1;
    }

    private void RunDrawStep(in DrawStep step)
    {
        if (step.Kind == CanvasDrawList.StepKind.Draw)
        {
            if (context.Alpha > 0) context.DrawOrDefer(Unsafe.As<Drawable>(step.Component));
            return;
        }
        context.DrawDeferredFigures();
        switch (step.Kind)
        {
            case CanvasDrawList.StepKind.Group:
                alphas.Push(context.Alpha);
                // Nested groups multiply: 0.5 inside 0.8 gives 0.4, and EndGroup brings back 0.8.
                context.Alpha *= ((CanvasGroup)step.Component).Alpha;
                break;
            case CanvasDrawList.StepKind.EndGroup: context.Alpha = alphas.Pop(); break;
            case CanvasDrawList.StepKind.Mask: Mask(step.Component.Node, step.MaskShape); break;
            case CanvasDrawList.StepKind.EndMask: context.Batcher.PopMask(); break;
        }
    }

    private void Mask(Node node, Drawable? shape)
    {
        var alpha = context.Alpha;
        context.Alpha = 1;
        context.Batcher.BeginMaskShape();
        // Without a sprite or a Rect no shape is drawn, but the mask is still begun and ended, to
        // match the later PopMask.
        if (shape is Image { Sprite: not null } image) DrawMaskShape(image);
        else if (node.Rect is { } rect) context.Batcher.FillRectangle(node.WorldMatrix, Rect.Between(rect.LocalMin, rect.LocalMax), Colour.White);
        context.Batcher.EndMaskShape();
        context.Alpha = alpha;
    }

    /// <summary>Draws the shape of a mask, and reports an exception in it.</summary>
    private void DrawMaskShape(Image image)
    {
        try
        {
            image.Draw(context, MaskMaterial);
        }
        catch (Exception failure)
        {
            // The exception stops here, so that Mask still ends the shape and restores the
            // opacity.
            DrawContext.ReportFailure(image, failure);
        }
    }
}
