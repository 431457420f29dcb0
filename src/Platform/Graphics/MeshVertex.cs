using System.Numerics;
using System.Runtime.InteropServices;

namespace Rokkaku.Platform.Graphics;

/// <summary>A corner of a mesh; a normal of zero takes no light.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct MeshVertex(Vector3 Position, Vector3 Normal, Vector2 Uv)
{
    public const int Size = 32;
}
