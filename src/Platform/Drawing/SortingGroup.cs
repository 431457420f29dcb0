namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Makes cameras sort its node and all nodes below it in the tree as one object, by the group's order and distance.
/// It has no effect inside another group, nor on a canvas, where the tree gives the order.
/// </summary>
public sealed class SortingGroup : Component
{
    public int SortingOrder { get; set; }
}
