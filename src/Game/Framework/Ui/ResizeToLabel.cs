namespace Rokkaku.Game.Framework.Ui;

/// <summary>Fits its rectangle to the size of a text.</summary>
public sealed class ResizeToLabel : EngineBehaviour
{
    public Label? Label;

    /// <summary>An object above the text. While it is shown, its height is added to that of the text.</summary>
    public Node? IncludedPartAbove;

    /// <summary>Added to the width and height of the text. The result stays within MinSize and MaxSize.</summary>
    public Vector2 Padding;
    public Vector2 MinSize;
    public Vector2 MaxSize = new(10000);

    private string? measuredText;

    protected override void OnStarted() => Resize();

    protected override void LateUpdate() => Resize();

    /// <summary>Resizes the rectangle and returns its width, for callers that need it at once.</summary>
    public float ResizeAndGetWidth()
    {
        Resize();
        return Node.GetOrAddRect().Size.X;
    }

    private void Resize()
    {
        if (Label is null) return;
        // Starts from the greatest size. Otherwise a new text would have to fit into the size of the last one.
        if (Label.Text != measuredText) Node.GetOrAddRect().Size = MaxSize;
        measuredText = Label.Text;
        Node.GetOrAddRect().Size = Vector2.Clamp(
            Label.LayOut().MeasuredSize + Padding
                + new Vector2(0, IncludedPartAbove is { IsActiveSelf: true } ? IncludedPartAbove.GetOrAddRect().Size.Y : 0),
            MinSize, MaxSize);
    }
}
