namespace Rokkaku.Game.Framework;

/// <summary>Lets a rectangle fill its anchors.</summary>
public sealed class CanvasAdjuster : EngineBehaviour
{
    protected override void Started() => Node.UseRect().SizeDelta = default;
}
