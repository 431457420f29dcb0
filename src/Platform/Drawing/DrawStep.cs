using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Drawing;

/// <summary>One step of drawing a canvas: a picture, or the beginning or end of a group or mask.</summary>
internal readonly record struct DrawStep(DrawList.StepKind Kind, Component Component)
{
    /// <summary>What a mask takes its shape from.</summary>
    public Drawable? Shape { get; init; }
}
