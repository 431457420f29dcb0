namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Keeps its node and what lies below it together in the drawing order: cameras sort them as one thing, by the group's order and distance.
/// On a canvas it has no effect: there the tree gives the order.
/// </summary>
public sealed class SortingGroup : Component
{
    public int SortingOrder { get; set; }
}
