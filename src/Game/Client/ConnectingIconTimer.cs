namespace Rokkaku.Game.Client;

/// <summary>Shows the connecting icon if a request takes longer than a second, and hides it when the request has ended.</summary>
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
        yield return Wait.Seconds(CONNECTING_ICON_INTERVAL);
        isShown = UIManager.ConnectingIcon is not null;
        UIManager.ConnectingIcon?.SetActive(true);
    }
}
