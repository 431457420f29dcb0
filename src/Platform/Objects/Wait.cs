namespace Rokkaku.Platform.Objects;

/// <summary>A condition. To wait until it is met, a routine yields it. Yielding null waits for the next frame.</summary>
public abstract class Wait
{
    /// <summary>Waits until a frame has been drawn, usually the current one.</summary>
    public static readonly Wait EndOfFrame = new FrameEndWait();

    /// <summary>Waits for a number of seconds of scaled time, at least until the next frame.</summary>
    public static Wait Seconds(float seconds) => new TimedWait(seconds);

    public static Wait Until(Func<bool> condition) => new ConditionWait(condition, true);

    public static Wait While(Func<bool> condition) => new ConditionWait(condition, false);

    /// <summary>Waits for what may take all day, such as a click of the player, so it never logs a warning.</summary>
    public static Wait PatientlyUntil(Func<bool> condition) => new ConditionWait(condition, true, isPatient: true);

    /// <summary>Waits until a task has ended, whether or not it succeeded: look at the task itself for its result or exception.</summary>
    public static Wait ForTask(Task work) => new ConditionWait(() => work.IsCompleted, true);

    /// <summary>
    /// Whether the given routine may continue. Called at most once per frame for each routine, from the frame after the one in which its wait began.
    /// </summary>
    protected internal abstract bool IsOver(Routine routine);

    /// <summary>Whether the wait may take long without a warning, as when the player is asked something.</summary>
    protected internal virtual bool MayTakeLong => false;

    private sealed class FrameEndWait : Wait
    {
        protected internal override bool IsOver(Routine routine) => false;
    }

    private sealed class TimedWait(float seconds) : Wait
    {
        // Half a microsecond of tolerance, as the frames' times have rounding errors.
        protected internal override bool IsOver(Routine routine) =>
            routine.World.Time - routine.WaitStartTime >= seconds - 5e-7;
    }

    private sealed class ConditionWait(Func<bool> test, bool wanted, bool isPatient = false) : Wait
    {
        protected internal override bool MayTakeLong => isPatient;

        protected internal override bool IsOver(Routine routine) => test() == wanted;
    }
}
