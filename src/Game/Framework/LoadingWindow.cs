/*
 * Shows and hides its own node, whose active flag is the only state kept.
 */
namespace Rokkaku.Game.Framework;

public sealed class LoadingWindow : Component
{
    public bool IsShown => Node.IsActiveSelf;

    public void SetActive(bool active) => Node.SetActive(active);
}
