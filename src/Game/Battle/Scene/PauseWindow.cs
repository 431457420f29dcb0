using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>While it shows, time stands.</summary>
public class PauseWindow : EngineBehaviour
{
    public bool IsShowing { get; protected set; }

    public bool BlocksControls => IsShowing;

    /// <summary>The player gives the battle up.</summary>
    public bool RequestQuit { get; protected set; }

    public virtual void ShowMenu(bool immediate, bool isScoreAttack)
    {
        IsShowing = true;
        World.TimeScale = 0;
    }

    public virtual void Hide()
    {
        IsShowing = false;
        World.TimeScale = 1;
    }
}
