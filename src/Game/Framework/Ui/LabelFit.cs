using System.Numerics;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Makes its rectangle as large as a text: ribbons, badges and balloons fit what they say.</summary>
public sealed class LabelFit : EngineBehaviour
{
    public Label? Label;

    /// <summary>What lies around the text.</summary>
    public Vector2 Padding;
    public Vector2 Min;
    public Vector2 Max = new(10000);

    protected override void Started() => Fit();

    protected override void LateUpdate() => Fit();

    /// <summary>For whoever has to know the size before the next frame. A text that can shrink is measured in all the room it may take.</summary>
    public float Measure()
    {
        Node.UseRect().Size = Max;
        Fit();
        return Node.UseRect().Size.X;
    }

    private void Fit()
    {
        if (Label is not null) Node.UseRect().Size = Vector2.Clamp(Label.Fitted().Measured + Padding, Min, Max);
    }
}
