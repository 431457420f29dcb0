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

    public Colour Fade(Colour tint) => tint with { A = tint.A * Alpha };
}
