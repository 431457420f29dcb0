using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Drawing;

/// <summary>Something to be seen. Below a canvas it is drawn in the order of the tree, elsewhere by the cameras, far to near.</summary>
public abstract class Drawable : Component
{
    public Colour Tint { get; set; } = Colour.White;

    public Material? Material { get; set; }

    /// <summary>Where cameras draw it: higher ones later, whatever their distance.</summary>
    public int SortingOrder { get; set; }

    /// <summary>
    /// Solid things hide by depth what lies behind them. They are asked to draw twice: first with all that is solid, see
    /// Painter.IsDrawingSolids, then in their turn.
    /// </summary>
    public virtual bool CanBeSolid => false;

    internal virtual bool IsFigure => false;

    /// <summary>The material's own copy of this drawable, made when first asked for, so that changing it changes nothing else.</summary>
    public Material OwnMaterial() => Material = Material is null || Material == Material.Plain || !isOwn ? Own() : Material;

    private bool isOwn;

    /// <summary>Whether nothing behind it can be seen through it, below groups of that opacity.</summary>
    internal bool IsOpaque(float alpha) => Tint.A * alpha * (Material?.White.A ?? 1) >= 1;

    protected internal abstract void Draw(Painter painter);

    private Material Own()
    {
        isOwn = true;
        return (Material ?? Material.Plain).Copy();
    }
}
