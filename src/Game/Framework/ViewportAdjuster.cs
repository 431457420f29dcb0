using Rokkaku.Platform.Cameras;

namespace Rokkaku.Game.Framework;

/// <summary>Keeps a flat camera on the game's part of the screen.</summary>
public sealed class ViewportAdjuster : EngineBehaviour
{
    protected override void Created() => Adjust();

    /// <summary>By now the screen's new size is known, and the canvases are fitted after it.</summary>
    protected override void LateUpdate() => Adjust();

    private void Adjust()
    {
        if (Get<Camera>() is not { } camera) return;
        var viewport = Engine.ScreenManager.ViewportRect;
        camera.OrthographicSize = Engine.ScreenManager.OrthographicSize;
        camera.Viewport = new Vector4(viewport.X, viewport.Y, viewport.Width, viewport.Height);
    }
}
