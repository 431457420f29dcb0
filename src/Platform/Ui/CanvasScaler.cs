namespace Rokkaku.Platform.Ui;

/// <summary>Determines how many pixels a unit of its canvas takes.</summary>
public sealed class CanvasScaler : Component
{
    public Vector2 Reference = new(640, 1138);

    /// <summary>0 gives the canvas the width of the reference, 1 its height. Values between mix both.</summary>
    public float Match;

    /// <summary>Whether the canvas is never smaller than the reference in either direction. Then Match has no effect.</summary>
    public bool Expands;

    public float ComputeScaleFactor(Vector2 pixels)
    {
        float x = pixels.X / Reference.X, y = pixels.Y / Reference.Y;
        if (Expands) return Math.Min(x, y);
        return MathF.Pow(2, float.Lerp(MathF.Log2(x), MathF.Log2(y), Match));
    }
}
