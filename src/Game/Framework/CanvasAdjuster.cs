namespace Rokkaku.Game.Framework;

/// <summary>Stretches a rectangle over the whole area between its anchors.</summary>
public sealed class CanvasAdjuster : EngineBehaviour
{
    protected override void OnStarted() => Node.GetOrAddRect().SizeDelta = default;
}
