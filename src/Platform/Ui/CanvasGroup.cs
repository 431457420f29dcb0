namespace Rokkaku.Platform.Ui;

/// <summary>Common settings for a part of the UI: its opacity, whether its buttons work, and whether touches reach it.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    public bool Interactable { get; set; } = true;

    public bool IsTouchable { get; set; } = true;

    public bool IgnoresParents { get; set; }
}
