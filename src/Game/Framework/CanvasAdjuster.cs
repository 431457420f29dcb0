namespace Rokkaku.Game.Framework;

/// <summary>Makes a rectangle as large as the area between its anchors.</summary>
public sealed class CanvasAdjuster : EngineBehaviour
{
    protected override void OnStarted() => Node.GetOrAddRect().SizeDelta = default;
}
