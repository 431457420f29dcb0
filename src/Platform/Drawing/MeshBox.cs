using System.Numerics;

namespace Rokkaku.Platform.Drawing;

/// <summary>A box of a mesh, or a room: a box that is seen from the inside.</summary>
public sealed class MeshBox
{
    /// <summary>Its middle.</summary>
    public Vector3 At { get; set; }

    public Vector3 Size { get; set; } = Vector3.One;

    public MeshFaces Faces { get; set; } = MeshFaces.All;

    public bool IsInside { get; set; }

    /// <summary>How often the picture stands side by side and on top of each other on every face.</summary>
    public Vector2 Repeat { get; set; } = Vector2.One;

    /// <summary>The part of the picture that each face shows: x, y, width and height as shares from the lower left.</summary>
    public Vector4 Part { get; set; } = new(0, 0, 1, 1);
}
