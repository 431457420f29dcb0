using System.Numerics;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Ui;

/// <summary>Decides how many pixels a canvas unit has.</summary>
public sealed class CanvasScaler : Component
{
    public Vector2 Reference = new(640, 1138);

    /// <summary>0 keeps the reference width, 1 the height.</summary>
    public float Match;

    /// <summary>Never smaller than the reference in either direction, whatever Match says.</summary>
    public bool Expands;

    public float PixelsPerUnit(Vector2 pixels)
    {
        float x = pixels.X / Reference.X, y = pixels.Y / Reference.Y;
        if (Expands) return Math.Min(x, y);
        return MathF.Pow(2, float.Lerp(MathF.Log2(x), MathF.Log2(y), Match));
    }
}
