namespace Rokkaku.Platform.Drawing;

/// <summary>A box in a mesh; or a room, which is a box seen from the inside.</summary>
public sealed class MeshCuboid
{
    public Vector3 Centre { get; set; }

    public Vector3 Size { get; set; } = Vector3.One;

    public CuboidFaceFlags DrawnFaces { get; set; } = CuboidFaceFlags.All;

    public bool IsSeenFromInside { get; set; }

    /// <summary>How often the picture is repeated on each face: side by side, and one above the other.</summary>
    public Vector2 Repeat { get; set; } = Vector2.One;

    /// <summary>The part of the picture that each face shows: x, y, width and height in fractions from the lower left.</summary>
    public Vector4 PicturePart { get; set; } = new(0, 0, 1, 1);
}
