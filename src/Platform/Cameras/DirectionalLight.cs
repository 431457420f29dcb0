namespace Rokkaku.Platform.Cameras;

/// <summary>The directional light of a scene, which has only one. It shines on meshes, along the +z axis of its node.</summary>
public sealed class DirectionalLight : Component
{
    public Colour Colour { get; set; } = new(0.5f, 0.5f, 0.5f);
}
