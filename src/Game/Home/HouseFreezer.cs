using Rokkaku.Game.Mansion3d;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>
/// Shows a still picture in place of the house and its pages while a window covers them.
/// Header and footer stay live, as the header counts what the player gets in the window.
/// </summary>
internal sealed class HouseFreezer(HomeScene home)
{
    private Canvas[] hiddenPages = [];
    private Node? stillPicture;

    private bool IsUiMoving => home.HeaderFooter is { IsIdle: false } || home.World.FindAll<ModalWindow>().Any(static other => other.IsClosing);

    /// <summary>
    /// Freezes the house until the window closes or the game's area on the screen changes. Does nothing if the house is frozen already.
    /// </summary>
    public IEnumerator<Wait?> CoPauseMansion(ModalWindow window)
    {
        // If nothing is drawn, there is nothing to take a picture of.
        if (stillPicture is not null || home.World.FindService<WorldRenderer>() is not { IsDisabled: false } renderer) yield break;
        stillPicture = ResourceManager.LoadAsset<Template>("HouseSnapshot")?.Instantiate(home.Node);
        stillPicture?.SetActive(false);
        var area = Engine.ScreenManager.GameArea;
        // Waits until header and footer stand still and closing windows are gone. Otherwise these windows would be in the picture, half-closed.
        while (window.Exists() && IsUiMoving) yield return null;
        if (!window.Exists())
        {
            ResumeMansion();
            yield break;
        }
        // Window, header and footer are drawn above the picture of the house. If they were also in the picture, the player would see them twice.
        Canvas?[] alive = [window.Get<Canvas>(), home.HeaderFooter?.Get<Canvas>()];
        foreach (var canvas in alive) canvas?.IsOn = false;
        yield return Wait.EndOfFrame;
        var picture = WindowCapture.ReadSprite(home.World, area);
        foreach (var canvas in alive) canvas?.IsOn = true;
        // Draws this frame again, now with window, header and footer: without them the screen would flicker.
        renderer.Draw();
        stillPicture?.SetPicture("Picture", picture);
        stillPicture?.SetActive(true);
        HideHouse();
        // If the game's area on the screen changes, the picture may no longer fit. So it is removed then, even if the window is still open.
        while (window.Exists() && !window.IsClosing && Engine.ScreenManager.GameArea == area) yield return null;
        ResumeMansion();
        picture.Release();
    }

    private void HideHouse()
    {
        hiddenPages = [.. FindPageCanvases().Where(static page => page.IsOn)];
        foreach (var page in hiddenPages) page.IsOn = false;
        MansionScene.Instance?.Camera?.IsReplacedByPicture = true;
    }

    private IEnumerable<Canvas> FindPageCanvases()
    {
        for (var page = home.Pages.Current; page is not null; page = page.CoveringPage)
            if (page.Get<Canvas>() is { } canvas) yield return canvas;
    }

    private void ResumeMansion()
    {
        foreach (var page in hiddenPages)
            if (page.Exists()) page.IsOn = true;
        hiddenPages = [];
        MansionScene.Instance?.Camera?.IsReplacedByPicture = false;
        stillPicture?.Destroy();
        stillPicture = null;
    }
}
