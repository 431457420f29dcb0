using System.Numerics;

namespace Rokkaku.Platform.Graphics;

/// <summary>The one lamp of a scene, seen along its direction, and the light that comes from everywhere.</summary>
public readonly record struct Light(Vector3 Direction, Colour Colour, Colour Ambient)
{
    public static readonly Light Even = new(Vector3.UnitZ, Colour.Black, Colour.White);
}
