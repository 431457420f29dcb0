namespace Rokkaku.Game.Framework;

public abstract partial class EngineBehaviour
{
    private Routine? inputBlockingRoutine;
    private bool isStartingBlockingRoutine;

    /// <summary>
    /// Whether a routine started by <see cref="StartBlockingRoutine"/> is running. False as soon as the routine has ended or failed, or was paused
    /// because its object was switched off.
    /// </summary>
    public bool HasBlockingRoutine => isStartingBlockingRoutine || inputBlockingRoutine is { IsRunning: true };

    /// <summary>
    /// Whether a component on an object above runs a blocking routine. Then presses here are ignored, too: while a page saves the player's changes,
    /// for example, a press in a part of the page could make another change, which wouldn't be saved.
    /// </summary>
    private bool HasBlockingRoutineAbove
    {
        get
        {
            for (var around = Node.Parent; around is not null; around = around.Parent)
                if (around.Components.Any(static part => part is EngineBehaviour { HasBlockingRoutine: true })) return true;
            return false;
        }
    }

    /// <summary>
    /// Runs a routine. Meanwhile this component, and those on objects below, ignore presses of the buttons that they have bound, and a second call
    /// starts nothing and returns null.
    /// </summary>
    protected internal Routine? StartBlockingRoutine(IEnumerator<Wait?> steps)
    {
        if (HasBlockingRoutine) return null;
        isStartingBlockingRoutine = true;
        inputBlockingRoutine = StartRoutine(steps);
        isStartingBlockingRoutine = false;
        return inputBlockingRoutine;
    }
}
