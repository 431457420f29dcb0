namespace Rokkaku.Platform.Graphics;

/// <summary>The light of a scene: a single lamp that shines along a direction, and the ambient light from all sides.</summary>
public readonly record struct SceneLighting(Vector3 Direction, Colour Colour, Colour Ambient)
{
    public static readonly SceneLighting AmbientOnly = new(Vector3.UnitZ, Colour.Black, Colour.White);
}
