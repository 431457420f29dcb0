using Rokkaku.Game.Mansion3d;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>
/// While a window covers the house, a picture of it takes its place.
/// Only header and footer are still drawn: what is won in a window is counted into their purses.
/// </summary>
internal sealed class HouseSnapshot(HomeScene home)
{
    private Component[] hidden = [];
    private Node? still;

    private bool IsMoving => home.HeaderFooter is { IsIdle: false } || home.World.FindAll<ModalWindow>().Any(static other => other.IsClosing);

    /// <summary>Holds the house still until the window goes. Of several windows the first does it.</summary>
    public IEnumerator<Wait?> CoPauseMansion(ModalWindow window)
    {
        // Where nothing is drawn there is no picture to take.
        if (still is not null || home.World.Service<SceneRenderer>() is not { IsOff: false } renderer) yield break;
        still = ResourceManager.LoadAsset<Template>("HouseSnapshot")?.Instantiate(home.Node);
        still?.SetActive(false);
        var area = Engine.ScreenManager.GameArea;
        // Neither this window nor one that is just leaving must be in the picture, and nothing half way in.
        while (window.Exists() && IsMoving) yield return null;
        if (!window.Exists())
        {
            ResumeMansion();
            yield break;
        }
        // What goes on before the picture mustn't be in it: whatever moved there would be seen twice.
        Canvas?[] alive = [window.Get<Canvas>(), home.HeaderFooter?.Get<Canvas>()];
        foreach (var canvas in alive) canvas?.IsOn = false;
        yield return Wait.EndOfFrame;
        var picture = ScreenCopy.ReadSprite(home.World, area);
        foreach (var canvas in alive) canvas?.IsOn = true;
        // The player sees also this frame whole.
        renderer.Draw();
        still?.SetPicture("Picture", picture);
        still?.SetActive(true);
        Hide();
        // A picture of another size would be stretched.
        while (window.Exists() && !window.IsClosing && Engine.ScreenManager.GameArea == area) yield return null;
        ResumeMansion();
        picture.Release();
    }

    private void Hide()
    {
        Component?[] seen =
        [
            home.Pages.Current?.Get<Canvas>(),
            .. home.World.FindAll<MansionScene>().Select(static house => house.Camera?.GetInChildren<Camera>(true)),
        ];
        hidden = [.. seen.OfType<Component>().Where(static part => part.IsOn)];
        foreach (var part in hidden) part.IsOn = false;
    }

    private void ResumeMansion()
    {
        foreach (var part in hidden)
            if (part.Exists()) part.IsOn = true;
        hidden = [];
        still?.Destroy();
        still = null;
    }
}
