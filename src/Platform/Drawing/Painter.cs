using System.Numerics;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Text;

namespace Rokkaku.Platform.Drawing;

/// <summary>What a drawable draws with.</summary>
public sealed partial class Painter(Device device)
{
    public Device Device { get; } = device;

    public Batcher Batcher => Device.Batcher;

    public TextPainter Text { get; } = new(device);

    /// <summary>The opacity that the groups around leave.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>Where the camera looks along, for what turns towards it.</summary>
    public Vector3 Forward { get; internal set; } = Vector3.UnitZ;

    /// <summary>Now only what is solid is drawn, with depth.</summary>
    public bool IsDrawingSolids { get; internal set; }

    /// <summary>
    /// The picture for an area; none while it isn't there yet and nobody would see it:
    /// what comes in from outside the screen is unpacked on its way.
    /// </summary>
    internal Picture? Find(Sprite sprite, in Matrix4x4 world, Rect area)
    {
        if (sprite.IsLoaded || !IsOutside(world * Batcher.Camera, area)) return sprite.GetPicture(Device);
        sprite.Prepare();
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

    public Colour Fade(Colour tint) => tint with { A = tint.A * Alpha };
}
