using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Lets cameras draw all below its object as one thing, by the object's own order and distance.
/// On a canvas the tree does so anyway.
/// </summary>
public sealed class SortingGroup : Component
{
    public int SortingOrder { get; set; }
}
