namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Lets cameras draw everything below its node as one thing, sorted by the group's own order and distance.
/// On a canvas it has no effect: there the tree gives the order.
/// </summary>
public sealed class SortingGroup : Component
{
    public int SortingOrder { get; set; }
}
