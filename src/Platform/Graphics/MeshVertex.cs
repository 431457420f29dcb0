using System.Runtime.InteropServices;

namespace Rokkaku.Platform.Graphics;

/// <summary>A corner of a mesh. If its normal is zero, it isn't shaded by light.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct MeshVertex(Vector3 Position, Vector3 Normal, Vector2 Uv)
{
    public const int Size = 32;
}
