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

    private void Fit()
    {
        if (Label is not null) Node.UseRect().Size = Vector2.Clamp(Label.Fitted().Measured + Padding, Min, Max);
    }
}
