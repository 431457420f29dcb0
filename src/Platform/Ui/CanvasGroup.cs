namespace Rokkaku.Platform.Ui;

/// <summary>Sets the opacity of everything below its node, and whether it can be used and touched.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    public bool Interactable { get; set; } = true;

    public bool BlocksTouches { get; set; } = true;

    public bool IgnoresParents { get; set; }
}
