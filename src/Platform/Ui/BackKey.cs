using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Ui;

/// <summary>
/// Gives each release of the back key (Escape) to a single receiver: the frontmost active component that is registered. If there is none, the
/// first component that asks gets it, such as the scene's controller.
/// </summary>
public sealed class BackKey
{
    private readonly World world;
    private readonly List<Component> screens = [];
    private long answeredFrame = -1;

    private BackKey(World world) => this.world = world;

    public static BackKey ForWorld(World world) => world.GetOrCreateService(static w => new BackKey(w));

    /// <summary>Registers a component, such as a window. While active, it can receive the key. Once destroyed, it is removed automatically.</summary>
    public void Register(Component screen)
    {
        // Screens that are gone are removed, too. Otherwise they would stay in memory with all that they refer to, such as a whole battle.
        screens.RemoveAll(other => other == screen || other.IsGone);
        screens.Add(screen);
    }

    public void Unregister(Component screen) => screens.Remove(screen);

    /// <summary>Whether the key was released in this frame and goes to this screen. If so, further calls in the same frame return false.</summary>
    public bool TryTakeReleaseFor(Component screen)
    {
        if (!world.Input.WasKeyJustReleased(Key.Escape) || answeredFrame == world.Frame) return false;
        if (FindFrontmost() is { } front && front != screen) return false;
        answeredFrame = world.Frame;
        return true;
    }

    /// <summary>Returns the frontmost active screen; on the same canvas, the one that was registered last.</summary>
    private Component? FindFrontmost()
    {
        screens.RemoveAll(static s => s.IsGone);
        var order = SortedCanvases.ForWorld(world).Canvases;
        Component? front = null;
        var highest = -1;
        foreach (var screen in screens)
        {
            if (!screen.IsActive) continue;
            var place = order.IndexOf(FindSortingCanvas(screen)!);
            if (place >= highest) (front, highest) = (screen, place);
        }
        return front;
    }

    private static Canvas? FindSortingCanvas(Component screen)
    {
        var canvas = screen.GetInParents<Canvas>();
        while (canvas is { IsRoot: false, OverridesSorting: false }) canvas = canvas.Node.Parent!.GetInParents<Canvas>();
        return canvas;
    }
}
