namespace Rokkaku.Game.Client;

/// <summary>Shows the connecting icon, unless it is disabled, during a request that takes longer than a second.</summary>
internal sealed class ConnectingIconTimer
{
    private const float CONNECTING_ICON_INTERVAL = 1;

    private readonly Routine? showRoutine;
    private bool isShown;

    public ConnectingIconTimer(WebApiManager manager)
    {
        if (!WebApiManager.DisableConnectingIcon) showRoutine = manager.StartRoutine(CoShow());
    }

    public void End()
    {
        showRoutine?.Stop();
        if (isShown) UIManager.ConnectingIcon?.SetActive(false);
    }

    private IEnumerator<Wait?> CoShow()
    {
        // Waits in real time: if the player gives up a paused battle, game time stands still during the request.
        var showTime = World.Current.RealTime + CONNECTING_ICON_INTERVAL;
        yield return Wait.Until(() => World.Current.RealTime >= showTime);
        isShown = UIManager.ConnectingIcon is not null;
        UIManager.ConnectingIcon?.SetActive(true);
    }
}
