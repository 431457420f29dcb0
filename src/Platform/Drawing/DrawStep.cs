namespace Rokkaku.Platform.Drawing;

/// <summary>One step of drawing a canvas: a single drawable, or the start or end of a group or mask.</summary>
internal readonly record struct DrawStep(CanvasDrawList.StepKind Kind, Component Component)
{
    /// <summary>The drawable that gives a mask its shape. If null, the shape is the rectangle of the mask's node.</summary>
    public Drawable? MaskShape { get; init; }
}
