using System.Numerics;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Text;

namespace Rokkaku.Platform.Drawing;

/// <summary>What a drawable draws with.</summary>
public sealed class Painter(Device device)
{
    public Device Device { get; } = device;

    public Batcher Batcher => Device.Batcher;

    public TextPainter Text { get; } = new(device);

    /// <summary>The opacity that the groups around leave.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>Where the camera looks along, for what turns towards it.</summary>
    public Vector3 Forward { get; internal set; } = Vector3.UnitZ;

    internal bool IsOnCanvas { get; set; }

    /// <summary>The least way towards the viewer that the depth can tell, for parts that lie on each other.</summary>
    public Vector3 StepNearer(float scale) => Forward * (IsOnCanvas ? -0.002f : -0.01f * scale);

    /// <summary>Now only what is solid is drawn, with depth.</summary>
    public bool IsDrawingSolids { get; internal set; }

    public Colour Fade(Colour tint) => tint with { A = tint.A * Alpha };
}
