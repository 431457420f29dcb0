namespace Rokkaku.Game.Framework.Ui;

/// <summary>
/// Fits the strip of paper that fills a gauge. It gets shorter instead of being squeezed by its parent's scale, so its ends stay round.
/// </summary>
public sealed class GaugeFillFitter : EngineBehaviour
{
    /// <summary>The least length of the strip, which needs room for its round ends.</summary>
    public float MinLength = 18;

    protected override void OnStarted() => Fit();

    protected override void LateUpdate() => Fit();

    private void Fit()
    {
        if (Node.Parent is not { Rect: { } whole, LocalScale.X: > 0.0001f and var share }) return;
        Node.LocalScale = Node.LocalScale with { X = 1 / share };
        var rect = Node.GetOrAddRect();
        rect.SizeDelta = rect.SizeDelta with { X = Math.Max(MinLength, whole.Size.X * share) };
    }
}
