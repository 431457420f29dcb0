namespace Rokkaku.Platform.Ui;

/// <summary>Common settings for a part of the UI: the opacity, and whether it can be used and touched.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    public bool Interactable { get; set; } = true;

    public bool IsTouchable { get; set; } = true;

    public bool IgnoresParents { get; set; }
}
