namespace Rokkaku.Platform.Objects;

/// <summary>
/// A coroutine: it can run over several frames, and belongs to the component that started it. Yield it to wait for its end.
/// </summary>
public sealed class Routine : Wait, IDestroyable
{
    private readonly IEnumerator<Wait?> iterator;
    private State state = State.Running;
    private Wait? wait;
    private long waitStartFrame;
    private double waitStartRealTime;
    private bool isStepping, hasWarned;
    private List<Routine>? waiters;

    internal Routine(Component owner, IEnumerator<Wait?> iterator)
    {
        Owner = owner;
        this.iterator = iterator;
        World = owner.World;
    }

    private enum State { Running, Paused, Stopped, Ended }

    public Component Owner { get; }

    public World World { get; }

    /// <summary>Whether the routine has ended or was stopped. A paused one isn't gone: it can be resumed.</summary>
    public bool IsGone => state is State.Ended or State.Stopped;

    /// <summary>Whether one of its steps, or a condition that it waited for, has thrown.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>Whether the routine hasn't ended, and neither it nor a routine that it waits for is paused or stopped.</summary>
    public bool IsRunning => !IsGone && !IsHalted;

    private bool IsHalted => state != State.Ended && (state != State.Running || wait is Routine { IsHalted: true });

    /// <summary>
    /// Whether the routine has run to its end or thrown. If its last step has paused it, routines that wait for it go on once it is resumed.
    /// </summary>
    internal bool HasFinished { get; private set; }

    internal double WaitStartTime { get; private set; }

    /// <summary>Ends the routine for good. Routines that wait for it never continue.</summary>
    public void Stop()
    {
        if (IsGone) return;
        state = State.Stopped;
        Owner.Routines?.Remove(this);
        if (!isStepping) DisposeIterator();
    }

    internal void Pause()
    {
        if (state == State.Running) state = State.Paused;
    }

    internal void Unpause()
    {
        if (state != State.Paused || !Owner.Node.IsActive) return;
        state = State.Running;
        (wait as Routine)?.Unpause();
        if (HasFinished) End();
    }

    internal void Step()
    {
        if (state != State.Running || isStepping || World.Frame <= waitStartFrame || wait == EndOfFrame) return;
        bool isOver;
        try
        {
            isOver = wait is null || wait.IsOver(this);
        }
        catch (Exception failure)
        {
            Fail(failure);
            DisposeIterator();
            EndUnlessPaused();
            return;
        }
        if (isOver) Advance();
        else WarnAboutLongWait();
    }

    internal void StepEndOfFrame()
    {
        if (state == State.Running && wait == EndOfFrame) Advance();
    }

    /// <summary>Whether a routine that waits for this one may continue: only once this one has ended or failed, not if it was stopped.</summary>
    protected internal override bool IsOver(Routine routine) => state == State.Ended;

    internal void Advance()
    {
        do
        {
            if (!MoveNext())
            {
                EndUnlessPaused();
                return;
            }
            if (IsGone)
            {
                // The routine was stopped by its own step: now its "using" and "finally" blocks can run.
                DisposeIterator();
                return;
            }
            wait = iterator.Current;
        }
        while (wait is Routine { state: State.Ended });
        waitStartFrame = World.Frame;
        WaitStartTime = World.Time;
        waitStartRealTime = World.RealTime;
        if (wait is Routine other) (other.waiters ??= []).Add(this);
    }

    private bool MoveNext()
    {
        isStepping = true;
        try
        {
            return iterator.MoveNext();
        }
        catch (Exception failure)
        {
            Fail(failure);
            DisposeIterator();
            return false;
        }
        finally
        {
            isStepping = false;
        }
    }

    private void Fail(Exception failure)
    {
        HasFailed = true;
        Owner.Fail(failure, "." + Name);
    }

    /// <summary>Runs the "using" and "finally" blocks of steps that will not go on.</summary>
    private void DisposeIterator()
    {
        try
        {
            iterator.Dispose();
        }
        catch (Exception failure)
        {
            Fail(failure);
        }
    }

    // A routine whose last step has switched off its own node is paused: it ends when it is resumed.
    private void EndUnlessPaused()
    {
        HasFinished = true;
        Owner.Routines?.Remove(this);
        if (state == State.Running) End();
    }

    private void End()
    {
        state = State.Ended;
        if (waiters is null) return;
        foreach (var waiter in waiters)
            if (waiter.state == State.Running && waiter.wait == this) waiter.Advance();
    }

    private void WarnAboutLongWait()
    {
        // No warning for waits that may take long, nor while the routine waits for another one that still runs, as the other one warns for itself.
        if (wait is Routine { state: State.Running } or { MayTakeLong: true }) return;
        // While the game is paused, the time doesn't count. After the pause, the 15 seconds until the warning start again.
        if (World.TimeScale == 0) waitStartRealTime = World.RealTime;
        if (hasWarned || !World.IsDeveloperBuild || World.RealTime - waitStartRealTime < 15) return;
        hasWarned = true;
        World.Log($"{Owner.Node}: {Owner.GetType().Name}.{Name} has waited 15 s for one condition");
    }

    // The compiler names the class of an iterator "<Method>d__7".
    private string Name
    {
        get
        {
            var name = iterator.GetType().Name;
            var end = name.IndexOf('>');
            return name.StartsWith('<') && end > 1 ? name[1..end] : name;
        }
    }
}
