/*
 * Switches off components under a node and remembers exactly those, so that resuming turns on
 * nothing that was already off. The home's frame is counted through pauseRef and restored by the
 * last resume; the menu window has its own list and no count.
 */
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Server;

/// <summary>Lets the home's picture stand still while a window covers it.</summary>
public sealed partial class AppClient
{
    private Component[] components2 = [], components3 = [];
    private int pauseRef;

    public void PauseMansion()
    {
        // Only the first of nested pauses switches anything off: after two pauses, the first
        // resume goes from 2 to 1 and the second restores.
        if (++pauseRef > 1) return;
        if (World.Find("HomeSceneRoot/HeaderFooter") is { } frame) components2 = SwitchOff(frame);
    }

    public void ResumeMansion()
    {
        if (pauseRef > 1)
        {
            pauseRef--;
            return;
        }
        pauseRef = 0;
        SwitchOn(ref components2);
    }

    /// <summary>Stops what moves below a menu window; not counted.</summary>
    public void PauseMenuWindow(Node? window)
    {
        if ((window ?? World.Find("MenuWindow")) is { } menu) components3 = SwitchOff(menu);
    }

    public void ResumeMenuWindow() => SwitchOn(ref components3);

    /// <summary>Everything that moves; what only shows something stays.</summary>
    private static Component[] SwitchOff(Node root)
    {
        // ToArray must come before the loop: a lazy query would run again for the caller and find
        // nothing left on.
        var moving = root.GetAllInChildren<Component>().Where(c => c.IsOn && c is not (CanvasGroup or Canvas or CanvasResizer or CanvasScaler or Graphic or Mask or Camera)).ToArray();
        foreach (var component in moving) component.IsOn = false;
        return moving;
    }

    private static void SwitchOn(ref Component[] components)
    {
        // A component may have been destroyed during the pause, so each is asked whether it still
        // exists.
        foreach (var component in components)
            if (component.Exists()) component.IsOn = true;
        components = [];
    }
}
