namespace Rokkaku.Platform.Cameras;

/// <summary>A light that shines on meshes, along the +z axis of its node. Only one in a scene counts.</summary>
public sealed class DirectionalLight : Component
{
    public Colour Colour { get; set; } = new(0.5f, 0.5f, 0.5f);
}
