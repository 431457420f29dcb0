using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Framework;

/// <summary>The theatre beside the game, in windows so wide that the game can't fill them.</summary>
public sealed class DarkHouse : EngineBehaviour
{
    public Node? Folds;

    protected override void Update() => Folds?.SetActive(Engine.ScreenManager.ViewportRect.Width < 1);
}
