using System.Runtime.InteropServices;

namespace Rokkaku.Platform.Graphics;

/// <summary>A corner of a picture. Tint, OverlayColour and Effect are four bytes each, as made by Colour.ToRgba32 and Material.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public uint Tint;
    public uint OverlayColour;
    public uint Effect;

    public const int Size = 32;
}
