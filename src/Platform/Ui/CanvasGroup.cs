namespace Rokkaku.Platform.Ui;

/// <summary>Common settings for its node and what lies below: the opacity, and whether they can be used and touched.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    public bool Interactable { get; set; } = true;

    public bool IsTouchable { get; set; } = true;

    public bool IgnoresParents { get; set; }
}
