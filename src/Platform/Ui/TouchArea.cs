using Rokkaku.Platform.Drawing;

namespace Rokkaku.Platform.Ui;

/// <summary>Takes touches and draws nothing.</summary>
public sealed class TouchArea : Graphic
{
    protected internal override void Draw(Painter painter) { }
}
