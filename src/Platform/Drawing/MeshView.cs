using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Drawing;

/// <summary>A solid shape with one picture on it.</summary>
public sealed class MeshView : Drawable
{
    public Mesh? Mesh { get; set; }

    public Sprite? Sprite { get; set; }

    public bool IsTransparent { get; set; }

    public override bool CanBeSolid => true;

    protected internal override void Draw(Painter painter)
    {
        if (Mesh is not null && painter.IsDrawingSolids != IsTransparent) painter.Batcher.Draw(Mesh, Sprite?.GetPicture(painter.Device) ?? painter.Device.White, Node.WorldMatrix, painter.Fade(Tint), Material);
    }
}
