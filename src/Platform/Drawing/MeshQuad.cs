namespace Rokkaku.Platform.Drawing;

/// <summary>A flat piece of a mesh, given by its four corners.</summary>
public sealed class MeshQuad
{
    /// <summary>The corners as a viewer in front sees them: lower left, upper left, upper right, lower right.</summary>
    public Vector3[] Corners { get; set; } = [];

    public Vector2 Repeat { get; set; } = Vector2.One;

    public Vector4 PicturePart { get; set; } = new(0, 0, 1, 1);
}
