using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Ui;

/// <summary>Fades a whole tree, and lets touches through or not.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    public bool Interactable { get; set; } = true;

    public bool BlocksTouches { get; set; } = true;

    public bool IgnoresParents { get; set; }
}
