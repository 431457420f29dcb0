namespace Rokkaku.Platform.Drawing;

/// <summary>The part for canvases. It makes sure that figures and pictures hide each other in the right order.</summary>
public sealed partial class DrawContext
{
    /// <summary>The depth, in units, that is reserved for each figure.</summary>
    private const float FigureDepthRange = 0.1f;

    private readonly List<(Drawable Drawable, float Distance, float Alpha, int PrecedingFigureCount)> deferredFigures = [];
    private Matrix4x4 canvasViewProjection;
    private bool isOnCanvas;
    private int precedingFigureCount;

    /// <summary>Returns a small step towards the viewer. It separates the parts of a figure in the depth buffer.</summary>
    public Vector3 GetStepTowardsViewer(float scale) => CameraDirection * (isOnCanvas ? -0.002f : -0.01f * scale);

    /// <summary>
    /// The number of figures that come before the current drawable on this canvas. What follows a figure is drawn a little nearer to the camera, so
    /// that it covers the figure if both have the same depth.
    /// </summary>
    internal int PrecedingFigureCount
    {
        get => precedingFigureCount;
        set
        {
            if (precedingFigureCount == value || !isOnCanvas) return;
            precedingFigureCount = value;
            Batcher.ViewProjection = Matrix4x4.CreateTranslation(CameraDirection * (-FigureDepthRange * value)) * canvasViewProjection;
        }
    }

    /// <summary>Starts a frame, and resets what the last one left behind if it threw halfway.</summary>
    internal void BeginFrame()
    {
        deferredFigures.Clear();
        (Alpha, IsDrawingSolids, isOnCanvas, precedingFigureCount) = (1, false, false, 0);
    }

    internal void BeginCanvas()
    {
        canvasViewProjection = Batcher.ViewProjection;
        isOnCanvas = true;
    }

    internal void EndCanvas()
    {
        Batcher.ViewProjection = canvasViewProjection;
        isOnCanvas = false;
    }

    /// <summary>
    /// Draws one drawable of a canvas. A translucent figure is held back while the next drawables lie behind it, so that they shine through. It is
    /// drawn at the latest when a group or mask begins or ends, or at the end of the canvas.
    /// </summary>
    internal void DrawOrDefer(Drawable drawable)
    {
        if (deferredFigures.Count > 0) DrawDeferredFigures(DistanceOf(drawable) - 0.01f);
        if (!drawable.IsFigure)
        {
            DrawSafely(drawable);
            return;
        }
        if (IsDrawingSolids || drawable.HasOpaqueTint(Alpha)) DrawSafely(drawable);
        else deferredFigures.Add((drawable, DistanceOf(drawable), Alpha, precedingFigureCount));
        PrecedingFigureCount++;
    }

    /// <summary>Draws the deferred figures that are at least this far away; by default all of them.</summary>
    internal void DrawDeferredFigures(float next = float.NegativeInfinity)
    {
        if (deferredFigures.Count == 0) return;
        var (alpha, figureCount) = (Alpha, precedingFigureCount);
        for (var i = 0; i < deferredFigures.Count;)
        {
            var figure = deferredFigures[i];
            if (figure.Distance < next)
            {
                i++;
                continue;
            }
            deferredFigures.RemoveAt(i);
            (Alpha, PrecedingFigureCount) = (figure.Alpha, figure.PrecedingFigureCount);
            DrawSafely(figure.Drawable);
        }
        (Alpha, PrecedingFigureCount) = (alpha, figureCount);
    }

    private float DistanceOf(Drawable drawable) => Vector3.Dot(drawable.Node.WorldMatrix.Translation, CameraDirection);
}
