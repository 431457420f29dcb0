namespace Rokkaku.Game.Framework;

/// <summary>The icon of a slow request. It counts its users, and is visible as long as there is at least one.</summary>
public sealed class ConnectingIcon : Component
{
    private int refcnt;

    public void SetActive(bool active)
    {
        refcnt = Math.Max(0, refcnt + (active ? 1 : -1));
        Node.SetActive(refcnt > 0);
    }
}
