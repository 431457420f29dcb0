using Rokkaku.Platform.Drawing;

namespace Rokkaku.Platform.Ui;

/// <summary>Takes touches and draws nothing.</summary>
public sealed class TouchArea : Graphic
{
    /// <summary>Where a tap anywhere leads on: it also takes those beside the view.</summary>
    public bool IsEndless { get; set; }

    protected internal override void Draw(Painter painter) { }
}
