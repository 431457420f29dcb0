using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Ui;

/// <summary>
/// Gives each release of the back key to one taker only: the frontmost screen that has signed on, else the first that asks without
/// having done so, as scene controllers do.
/// </summary>
public sealed class BackKey
{
    private readonly World world;
    private readonly List<Component> screens = [];
    private long answeredFrame = -1;

    private BackKey(World world) => this.world = world;

    public static BackKey Of(World world) => world.Service(static w => new BackKey(w));

    /// <summary>An open screen wants the key. It counts while the component is active, and is forgotten with it.</summary>
    public void SignOn(Component screen)
    {
        // With those that are gone goes all that they still hold, like a whole battle.
        screens.RemoveAll(other => other == screen || other.IsGone);
        screens.Add(screen);
    }

    public void SignOff(Component screen) => screens.Remove(screen);

    /// <summary>Asked once a frame: whether the key was released just now and is for this one.</summary>
    public bool Takes(Component screen)
    {
        if (!world.Input.IsReleased(Key.Escape) || answeredFrame == world.Frame) return false;
        if (Frontmost() is { } front && front != screen) return false;
        answeredFrame = world.Frame;
        return true;
    }

    /// <summary>Among those on one canvas the last to sign on.</summary>
    private Component? Frontmost()
    {
        screens.RemoveAll(static s => s.IsGone);
        var order = CanvasOrder.Of(world).Canvases;
        Component? front = null;
        var highest = -1;
        foreach (var screen in screens)
        {
            if (!screen.IsActive) continue;
            var place = order.IndexOf(Around(screen)!);
            if (place >= highest) (front, highest) = (screen, place);
        }
        return front;
    }

    private static Canvas? Around(Component screen)
    {
        var canvas = screen.GetInParents<Canvas>();
        while (canvas is { IsRoot: false, OverridesSorting: false }) canvas = canvas.Node.Parent!.GetInParents<Canvas>();
        return canvas;
    }
}
