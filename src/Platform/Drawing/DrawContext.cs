using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Text;

namespace Rokkaku.Platform.Drawing;

/// <summary>What drawables use to draw themselves: the batcher, the text painter, and the state of the current camera and canvas.</summary>
public sealed partial class DrawContext(Device device)
{
    public Device Device { get; } = device;

    public Batcher Batcher => Device.Batcher;

    public TextPainter TextPainter { get; } = new(device);

    /// <summary>The opacity that results from the canvas groups around the current drawable.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>The direction in which the camera looks.</summary>
    public Vector3 CameraDirection { get; internal set; } = Vector3.UnitZ;

    /// <summary>Whether only solid things are being drawn now. Their depth is stored, so that they hide what lies behind them.</summary>
    public bool IsDrawingSolids { get; internal set; }

    /// <summary>
    /// Returns the picture of a sprite that is to be drawn in an area. If it isn't in graphics memory yet and the area is out of view, this returns
    /// null, and the picture is loaded in the background.
    /// </summary>
    internal GpuPicture? GetPictureFor(Sprite sprite, in Matrix4x4 world, Rect area)
    {
        if (sprite.IsUploaded || !IsOutside(world * Batcher.ViewProjection, area)) return sprite.GetPicture(Device);
        sprite.Preload();
        return null;
    }

    private static bool IsOutside(in Matrix4x4 way, Rect area)
    {
        bool left = true, right = true, below = true, above = true;
        foreach (var corner in (ReadOnlySpan<Vector2>)[area.Min, area.Max, new(area.X, area.Top), new(area.Right, area.Y)])
        {
            var seen = Vector4.Transform(corner, way);
            left &= seen.X < -seen.W;
            right &= seen.X > seen.W;
            below &= seen.Y < -seen.W;
            above &= seen.Y > seen.W;
        }
        return left || right || below || above;
    }

    /// <summary>Draws a drawable, and reports an exception in it.</summary>
    internal void DrawSafely(Drawable drawable)
    {
        var depth = Batcher.DepthBufferUse;
        try
        {
            drawable.Draw(this);
        }
        catch (Exception failure)
        {
            Batcher.DepthBufferUse = depth;
            ReportFailure(drawable, failure);
        }
    }

    internal static void ReportFailure(Drawable drawable, Exception failure) =>
        drawable.World.ReportFrameFailure(failure, $"{drawable.Node}: {drawable.GetType().Name}");

    public Colour ApplyAlpha(Colour tint) => tint with { A = tint.A * Alpha };
}
