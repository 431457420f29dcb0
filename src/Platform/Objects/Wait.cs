namespace Rokkaku.Platform.Objects;

/// <summary>What a routine yields to wait for. Null waits for the next frame.</summary>
public abstract class Wait
{
    /// <summary>Goes on after drawing, in the same frame.</summary>
    public static readonly Wait EndOfFrame = new FrameEnd();

    /// <summary>Scaled seconds; the first frame at which they have passed.</summary>
    public static Wait Seconds(float seconds) => new Timed(seconds);

    public static Wait Until(Func<bool> condition) => new Condition(condition, true);

    public static Wait While(Func<bool> condition) => new Condition(condition, false);

    /// <summary>Waits for a player, who may take all day.</summary>
    public static Wait ForPlayer(Func<bool> hasActed) => new Condition(hasActed, true, isPatient: true);

    /// <summary>Work on another thread. Look at the task itself for its result or failure.</summary>
    public static Wait For(Task work) => new Condition(() => work.IsCompleted, true);

    /// <summary>Asked once per frame, from the frame after the one in which the wait began.</summary>
    protected internal abstract bool IsOver(Routine routine);

    /// <summary>It may take long, as when a player is asked: nothing to warn of.</summary>
    protected internal virtual bool IsPatient => false;

    private sealed class FrameEnd : Wait
    {
        protected internal override bool IsOver(Routine routine) => false;
    }

    private sealed class Timed(float seconds) : Wait
    {
        // Half a microsecond, so that 60 steps of 1/60 are a second.
        protected internal override bool IsOver(Routine routine) =>
            routine.World.Time - routine.WaitingSince >= seconds - 5e-7;
    }

    private sealed class Condition(Func<bool> test, bool wanted, bool isPatient = false) : Wait
    {
        protected internal override bool IsPatient => isPatient;

        protected internal override bool IsOver(Routine routine) => test() == wanted;
    }
}
