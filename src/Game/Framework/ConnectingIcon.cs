namespace Rokkaku.Game.Framework;

/// <summary>The icon that is shown during slow requests. It counts them, and hides when the last one has ended.</summary>
public sealed class ConnectingIcon : Component
{
    private int refcnt;

    public void SetActive(bool active)
    {
        refcnt = Math.Max(0, refcnt + (active ? 1 : -1));
        Node.SetActive(refcnt > 0);
    }
}
