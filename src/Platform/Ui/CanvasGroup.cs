namespace Rokkaku.Platform.Ui;

/// <summary>Sets the opacity of its node and everything below, and whether all this can be used and touched.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    public bool Interactable { get; set; } = true;

    public bool BlocksTouches { get; set; } = true;

    public bool IgnoresParents { get; set; }
}
