using Rokkaku.Platform.Graphics;
using SkiaSharp;

namespace Rokkaku.Platform.Drawing;

/// <summary>A picture that a camera draws into instead of the window. In a world without a renderer it stays empty.</summary>
public sealed class CameraTarget : IDisposable
{
    private readonly Device? device;

    public CameraTarget(World world, int width, int height)
    {
        Size = new Vector2(width, height);
        device = world.FindService<WorldRenderer>()?.Context.Device;
        Target = device?.CreateTarget(width, height);
        Sprite = Target is null ? new Sprite("target", width, height, () => new SKBitmap(width, height)) : new Sprite("target", Target.Picture);
    }

    public Vector2 Size { get; }

    /// <summary>The sprite that shows what the camera has drawn last.</summary>
    public Sprite Sprite { get; }

    internal RenderTarget? Target { get; }

    /// <summary>Returns a copy of the current pixels.</summary>
    public SKBitmap Read()
    {
        if (device is null) return new SKBitmap((int)Size.X, (int)Size.Y);
        device.Target = Target;
        var pixels = device.ReadPixels();
        device.Target = null;
        return pixels;
    }

    public void Dispose() => Target?.Dispose();
}
