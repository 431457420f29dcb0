using System.Runtime.InteropServices;

namespace Rokkaku.Platform.Graphics;

/// <summary>
/// A corner of a picture. Tint and OverlayColour have the format of Colour.ToRgba32. LayerAndEffects holds the texture layer, and
/// AlphaCutoff, AdditiveFraction and AddsOverlayColour as in a <see cref="Material"/>, a byte each.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public uint Tint;
    public uint OverlayColour;
    public uint LayerAndEffects;

    public const int Size = 32;
}
