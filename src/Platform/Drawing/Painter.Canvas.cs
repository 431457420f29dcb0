using System.Numerics;

namespace Rokkaku.Platform.Drawing;

/// <summary>Keeps figures and pictures of a canvas in front of each other as they should be.</summary>
public sealed partial class Painter
{
    /// <summary>The room towards the viewer that a figure takes up with all its parts.</summary>
    private const float FigureThickness = 0.1f;

    private readonly List<(Drawable Drawable, float Distance, float Alpha, int Passed)> waiting = [];
    private Matrix4x4 canvasCamera;
    private bool isOnCanvas;
    private int figuresPassed;

    /// <summary>The least way towards the viewer that the depth can tell, for parts that lie on each other.</summary>
    public Vector3 StepNearer(float scale) => Forward * (isOnCanvas ? -0.002f : -0.01f * scale);

    /// <summary>What comes later in the tree lies in front, also of figures at the same depth.</summary>
    internal int FiguresPassed
    {
        get => figuresPassed;
        set
        {
            if (figuresPassed == value || !isOnCanvas) return;
            figuresPassed = value;
            Batcher.Camera = Matrix4x4.CreateTranslation(Forward * (-FigureThickness * value)) * canvasCamera;
        }
    }

    internal void BeginCanvas()
    {
        canvasCamera = Batcher.Camera;
        isOnCanvas = true;
    }

    internal void EndCanvas()
    {
        Batcher.Camera = canvasCamera;
        isOnCanvas = false;
    }

    /// <summary>Translucent figures wait until what lies behind them is there, even if it comes later in the tree.</summary>
    internal void DrawInOrder(Drawable drawable)
    {
        if (waiting.Count > 0) DrawWaiting(DistanceOf(drawable) - 0.01f);
        if (!drawable.IsFigure)
        {
            drawable.Draw(this);
            return;
        }
        if (IsDrawingSolids || drawable.IsOpaque(Alpha)) drawable.Draw(this);
        else waiting.Add((drawable, DistanceOf(drawable), Alpha, figuresPassed));
        FiguresPassed++;
    }

    /// <summary>Draws those that are not nearer than what comes next.</summary>
    internal void DrawWaiting(float next = float.NegativeInfinity)
    {
        if (waiting.Count == 0) return;
        var (alpha, passed) = (Alpha, figuresPassed);
        for (var i = 0; i < waiting.Count;)
        {
            var figure = waiting[i];
            if (figure.Distance < next)
            {
                i++;
                continue;
            }
            waiting.RemoveAt(i);
            (Alpha, FiguresPassed) = (figure.Alpha, figure.Passed);
            figure.Drawable.Draw(this);
        }
        (Alpha, FiguresPassed) = (alpha, passed);
    }

    private float DistanceOf(Drawable drawable) => Vector3.Dot(drawable.Node.WorldMatrix.Translation, Forward);
}
