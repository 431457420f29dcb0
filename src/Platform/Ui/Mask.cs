using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Ui;

/// <summary>What lies below its object shows only inside that object's picture, or its rectangle where it has none.</summary>
public sealed class Mask : Component
{
    private bool showsPicture;

    /// <summary>Whether the picture itself is drawn too.</summary>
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
