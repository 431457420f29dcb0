using System.Numerics;

namespace Rokkaku.Platform.Drawing;

/// <summary>A free piece of a mesh with four corners.</summary>
public sealed class MeshQuad
{
    /// <summary>Lower left, upper left, upper right, lower right, as its viewer sees them.</summary>
    public Vector3[] Corners { get; set; } = [];

    public Vector2 Repeat { get; set; } = Vector2.One;

    public Vector4 Part { get; set; } = new(0, 0, 1, 1);
}
