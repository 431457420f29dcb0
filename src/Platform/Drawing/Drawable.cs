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

    /// <summary>Solid things are drawn first and hide by depth what lies behind them.</summary>
    public virtual bool IsSolid => false;

    /// <summary>A solid thing that is drawn once more among the others, so that its cut edges are soft.</summary>
    public virtual bool HasSoftEdges => false;

    /// <summary>The material's own copy of this drawable, made when first asked for, so that changing it changes nothing else.</summary>
    public Material OwnMaterial() => Material = Material is null || Material == Material.Plain || !isOwn ? Own() : Material;

    private bool isOwn;

    protected internal abstract void Draw(Painter painter);

    private Material Own()
    {
        isOwn = true;
        return (Material ?? Material.Plain).Copy();
    }
}
