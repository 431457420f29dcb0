namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Makes cameras sort its node and what lies below it as one thing, by the group's order and distance.
/// It has no effect inside another group, nor on a canvas, where the tree gives the order.
/// </summary>
public sealed class SortingGroup : Component
{
    public int SortingOrder { get; set; }
}
