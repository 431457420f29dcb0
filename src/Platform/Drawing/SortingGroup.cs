namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Makes cameras sort its node and the nodes below it in the tree as one object, by the group's order and distance. Canvases below it keep their own
/// place, and opaque meshes ignore it. It has no effect inside another group, nor on a canvas, where the tree gives the order.
/// </summary>
public sealed class SortingGroup : Component
{
    public int SortingOrder { get; set; }
}
