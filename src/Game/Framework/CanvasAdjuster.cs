namespace Rokkaku.Game.Framework;

/// <summary>Gives the object's rectangle the size of the area between its anchors.</summary>
public sealed class CanvasAdjuster : EngineBehaviour
{
    protected override void OnStarted() => Node.GetOrAddRect().SizeDelta = default;
}
