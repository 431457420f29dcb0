using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Drawing;

/// <summary>A component that can draw something.</summary>
public abstract class Drawable : Component
{
    public Colour Tint { get; set; } = Colour.White;

    public Material? Material { get; set; }

    /// <summary>
    /// The drawing order of a drawable outside of canvases. It counts within the sorting group or, without one, among all that the camera draws,
    /// canvases included. Higher numbers are drawn later. Opaque meshes ignore it.
    /// </summary>
    public int SortingOrder { get; set; }

    /// <summary>
    /// Whether the drawable can hide, by its depth, what lies behind it. If so, Draw is called twice: first together with all solid things (see
    /// <see cref="DrawContext.IsDrawingSolids"/>), then in its usual place.
    /// </summary>
    public virtual bool CanBeSolid => false;

    internal virtual bool IsFigure => false;

    /// <summary>Returns a material that can be changed without changing other drawables. Creates it if needed.</summary>
    public Material GetOwnMaterial() => Material = Material is null || Material == Material.Plain || !hasOwnMaterial ? MakeOwnMaterial() : Material;

    private bool hasOwnMaterial;

    /// <summary>Whether the tint and the material's Multiplier leave the drawable opaque, if the groups around it have this opacity.</summary>
    internal bool HasOpaqueTint(float alpha) => Tint.A * alpha * (Material?.Multiplier.A ?? 1) >= 1;

    protected internal abstract void Draw(DrawContext context);

    private Material MakeOwnMaterial()
    {
        hasOwnMaterial = true;
        return (Material ?? Material.Plain).Clone();
    }
}
