using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Cameras;

/// <summary>The one lamp of a scene; it shines along its object's +z on meshes.</summary>
public sealed class DirectionalLight : Component
{
    public Colour Colour { get; set; } = new(0.5f, 0.5f, 0.5f);
}
