namespace Rokkaku.Game.Framework;

public abstract partial class EngineBehaviour
{
    private Routine? work;
    private bool isStartingWork;

    /// <summary>
    /// Whether a routine started by <see cref="StartWork"/> is running, during which the player's presses are ignored. False as soon as the routine
    /// has ended or failed, or was halted because its object was switched off.
    /// </summary>
    public bool IsAtWork => isStartingWork || work is { IsProgressing: true };

    /// <summary>Whether a component around this one is at work, such as saving its screen. Changes by the player would be lost then.</summary>
    private bool IsScreenAtWork
    {
        get
        {
            for (var around = Node.Parent; around is not null; around = around.Parent)
                if (around.Components.Any(static part => part is EngineBehaviour { IsAtWork: true })) return true;
            return false;
        }
    }

    /// <summary>
    /// Runs a routine. Meanwhile the buttons of this component and of those below it ignore presses, and a second call starts nothing and returns
    /// null. For steps that wait for the server or for an answer of the player.
    /// </summary>
    protected internal Routine? StartWork(IEnumerator<Wait?> steps)
    {
        if (IsAtWork) return null;
        isStartingWork = true;
        work = StartRoutine(steps);
        isStartingWork = false;
        return work;
    }
}
