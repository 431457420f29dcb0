using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Shows a mesh that is made of cuboids and single quads, all with the same picture:
/// <code>
/// &lt;MeshView Sprite="wall"&gt;
///     &lt;Cuboids&gt;&lt;Item Size="4 3 4" IsSeenFromInside="true" DrawnFaces="Back, Left, Right" /&gt;&lt;/Cuboids&gt;
/// &lt;/MeshView&gt;
/// </code>
/// </summary>
public sealed class MeshView : Drawable
{
    private Mesh? mesh;

    public MeshCuboid[] Cuboids { get; set; } = [];

    public MeshQuad[] Quads { get; set; } = [];

    public Sprite? Sprite { get; set; }

    public bool IsTransparent { get; set; }

    public override bool CanBeSolid => true;

    /// <summary>Discards the mesh, so that the next drawing builds it again. Call it after a change of cuboids or quads.</summary>
    public void InvalidateMesh()
    {
        mesh?.Dispose();
        mesh = null;
    }

    protected override void OnDestroyed() => InvalidateMesh();

    protected internal override void Draw(DrawContext context)
    {
        if (context.IsDrawingSolids == IsTransparent || Cuboids.Length + Quads.Length == 0) return;
        mesh ??= MeshBuilder.Make(context.Device, Cuboids, Quads);
        context.Batcher.DrawMesh(mesh, Sprite?.GetPicture(context.Device) ?? context.Device.White, Node.WorldMatrix, context.ApplyAlpha(Tint),
            Material);
    }
}
