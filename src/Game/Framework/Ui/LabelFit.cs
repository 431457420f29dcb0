namespace Rokkaku.Game.Framework.Ui;

/// <summary>Makes its rectangle as large as a text: ribbons, badges and balloons fit what they say.</summary>
public sealed class LabelFit : EngineBehaviour
{
    public Label? Label;

    /// <summary>As long as it is shown there is room for it, too.</summary>
    public Node? Above;

    /// <summary>What lies around the text.</summary>
    public Vector2 Padding;
    public Vector2 Min;
    public Vector2 Max = new(10000);

    private string? shown;

    protected override void Started() => Fit();

    protected override void LateUpdate() => Fit();

    /// <summary>For whoever has to know the size before the next frame.</summary>
    public float Measure()
    {
        Fit();
        return Node.UseRect().Size.X;
    }

    private void Fit()
    {
        if (Label is null) return;
        // A new text takes all the room there may be, not only what the last one has left.
        if (Label.Text != shown) Node.UseRect().Size = Max;
        shown = Label.Text;
        Node.UseRect().Size = Vector2.Clamp(
            Label.Fitted().Measured + Padding + new Vector2(0, Above is { IsActiveSelf: true } ? Above.UseRect().Size.Y : 0),
            Min, Max);
    }
}
