using System.Numerics;

namespace Rokkaku.Platform.Graphics;

/// <summary>A picture in graphics memory: a part of a texture's layer.</summary>
public sealed class Picture : IDisposable
{
    private readonly Action? release;

    internal Picture(Texture texture, int layer, int width, int height, Vector2 lowerLeft, Vector2 upperRight, Action? release)
    {
        (Texture, Layer, Width, Height) = (texture, (uint)layer, width, height);
        (LowerLeft, UpperRight) = (lowerLeft, upperRight);
        this.release = release;
    }

    public int Width { get; }

    public int Height { get; }

    public Texture Texture { get; }

    internal uint Layer { get; }

    internal Vector2 LowerLeft { get; }

    internal Vector2 UpperRight { get; }

    /// <summary>From a place in the picture, (0, 0) lower left to (1, 1) upper right, to the place in its texture.</summary>
    public Vector2 Uv(float x, float y) => LowerLeft + (UpperRight - LowerLeft) * new Vector2(x, y);

    /// <summary>A part of the picture, in pixels from its lower left corner. It lives as long as the whole.</summary>
    public Picture Part(Rect area) => new(Texture, (int)Layer, (int)area.Width, (int)area.Height,
        Uv(area.X / Width, area.Y / Height), Uv(area.Right / Width, area.Top / Height), null);

    public void Dispose() => release?.Invoke();
}
