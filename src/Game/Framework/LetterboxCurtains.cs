namespace Rokkaku.Game.Framework;

/// <summary>Shows the folds of a theatre curtain around the game, in windows that the game can't fill.</summary>
public sealed class LetterboxCurtains : EngineBehaviour
{
    public Node? CurtainsNode;

    protected override void Update() => CurtainsNode?.SetActive(Engine.ScreenManager.ViewportRect is { Width: < 1 } or { Height: < 1 });
}
