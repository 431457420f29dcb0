using Rokkaku.Platform.Cameras;

namespace Rokkaku.Game.Framework;

/// <summary>Fits an orthographic camera to the game's part of the screen.</summary>
public sealed class ViewportAdjuster : EngineBehaviour
{
    protected override void OnCreated() => Adjust();

    /// <summary>Fits the camera late in the frame, when the new size of the screen is known.</summary>
    protected override void LateUpdate() => Adjust();

    private void Adjust()
    {
        if (Get<Camera>() is not { } camera) return;
        var viewport = Engine.ScreenManager.ViewportRect;
        camera.OrthographicSize = Engine.ScreenManager.OrthographicSize;
        camera.Viewport = new Vector4(viewport.X, viewport.Y, viewport.Width, viewport.Height);
    }
}
