namespace Rokkaku.Platform.Ui;

/// <summary>
/// Shows the children of its node only inside the node's picture, or inside the node's rectangle if it has no picture. Canvases with
/// <see cref="Canvas.OverridesSorting"/> aren't cut off.
/// </summary>
public sealed class Mask : Component
{
    private bool showsPicture;

    /// <summary>Whether the picture that gives the mask its shape is drawn, too.</summary>
    public bool ShowsPicture
    {
        get => showsPicture;
        set
        {
            showsPicture = value;
            if (Node is not null) World.TreeVersion++;
        }
    }
}
