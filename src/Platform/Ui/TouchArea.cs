using Rokkaku.Platform.Drawing;

namespace Rokkaku.Platform.Ui;

/// <summary>An invisible area that receives touches.</summary>
public sealed class TouchArea : Graphic
{
    /// <summary>Whether it also receives touches beside the game's view, for screens where the player can tap anywhere to continue.</summary>
    public bool CoversWindow { get; set; }

    /// <summary>A label that belongs to the area: touches on its letters, and between them and the area, count as well.</summary>
    public Label? IncludedLabel { get; set; }

    public override bool Contains(Vector3 world) => base.Contains(world)
        || (IncludedLabel is { IsActive: true, Text: not "" } words && GetAreaIncludingLabel(words).Contains(Node.ToLocal(world).AsVector2()));

    protected internal override void Draw(DrawContext context) { }

    private Rect GetAreaIncludingLabel(Label words)
    {
        var letters = words.LayOut().TextBounds;
        return Rect.Between(Vector2.Min(Place(letters.Min), Area.Max), Vector2.Max(Place(letters.Max), Area.Min));

        Vector2 Place(Vector2 letter) => Node.ToLocal(words.Node.ToWorld(new Vector3(letter, 0))).AsVector2();
    }
}
