namespace Rokkaku.Platform.Graphics;

/// <summary>A picture in graphics memory: an area in one layer of a texture.</summary>
public sealed class GpuPicture : IDisposable
{
    private readonly Action? release;

    internal GpuPicture(Texture texture, int layer, int width, int height, Vector2 lowerLeft, Vector2 upperRight, Action? release)
    {
        (Texture, TextureLayer, Width, Height) = (texture, (uint)layer, width, height);
        (LowerLeft, UpperRight) = (lowerLeft, upperRight);
        this.release = release;
    }

    public int Width { get; }

    public int Height { get; }

    public Texture Texture { get; }

    internal uint TextureLayer { get; }

    internal Vector2 LowerLeft { get; }

    internal Vector2 UpperRight { get; }

    /// <summary>Converts a place in the picture, from (0, 0) lower left to (1, 1) upper right, to texture coordinates.</summary>
    public Vector2 FractionToUv(float x, float y) => LowerLeft + (UpperRight - LowerLeft) * new Vector2(x, y);

    public void Dispose() => release?.Invoke();
}
