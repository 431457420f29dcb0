namespace Rokkaku.Platform.Drawing;

/// <summary>One step of drawing a canvas: a single drawable, or the start or end of a group or mask.</summary>
internal readonly record struct DrawStep(CanvasDrawList.StepKind Kind, Component Component)
{
    /// <summary>
    /// The first active drawable on a mask's node, if any. If this is an image with a sprite, it shapes the mask; otherwise the node's area does.
    /// </summary>
    public Drawable? MaskShape { get; init; }
}
