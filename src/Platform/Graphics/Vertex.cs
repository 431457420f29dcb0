using System.Runtime.InteropServices;

namespace Rokkaku.Platform.Graphics;

/// <summary>
/// A corner of a picture. Tint and OverlayColour are packed by Colour.ToRgba32. LayerAndEffects holds the texture layer and the
/// material's AlphaCutoff, AdditiveFraction and AddsOverlayColour, a byte each.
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
