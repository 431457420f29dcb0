namespace Rokkaku.Game.Framework;

/// <summary>Shows while at least one request holds it.</summary>
public sealed class ConnectingIcon : Component
{
    private int refcnt;

    public void SetActive(bool active)
    {
        refcnt = Math.Max(0, refcnt + (active ? 1 : -1));
        Node.SetActive(refcnt > 0);
    }
}
