namespace Rokkaku.Platform.Objects;

/// <summary>
/// A flow over several frames, owned by the component that started it. Yield it to wait for its end.
/// </summary>
public sealed class Routine : Wait, IMortal
{
    private readonly IEnumerator<Wait?> steps;
    private State state = State.Running;
    private Wait? wait;
    private long waitingFrame;
    private double waitingRealTime;
    private bool isStepping, hasFinished, hasWarned;
    private List<Routine>? waiters;

    internal Routine(Component owner, IEnumerator<Wait?> steps)
    {
        Owner = owner;
        this.steps = steps;
        World = owner.World;
    }

    private enum State { Running, Halted, Stopped, Ended }

    public Component Owner { get; }

    public World World { get; }

    /// <summary>True once it has ended or was stopped; a halted one still stands.</summary>
    public bool IsGone => state is State.Ended or State.Stopped;

    /// <summary>Somebody moves it on. Not once it is gone, while it is halted, or when it waits for one that nobody moves on.</summary>
    public bool IsUnderWay => !IsGone && !Stands;

    private bool Stands => state != State.Ended && (state != State.Running || wait is Routine { Stands: true });

    internal double WaitingSince { get; private set; }

    /// <summary>Ends it for good. Whoever waits for it never goes on.</summary>
    public void Stop()
    {
        if (IsGone) return;
        state = State.Stopped;
        if (!isStepping) steps.Dispose();
    }

    internal void Halt()
    {
        if (state == State.Running) state = State.Halted;
    }

    internal void Resume()
    {
        if (state != State.Halted || !Owner.Node.IsActive) return;
        state = State.Running;
        (wait as Routine)?.Resume();
        if (hasFinished) End();
    }

    internal void Step()
    {
        if (state != State.Running || isStepping || World.Frame <= waitingFrame || wait == EndOfFrame) return;
        if (wait is null || wait.IsOver(this)) Advance();
        else WarnOnce();
    }

    internal void StepEndOfFrame()
    {
        if (state == State.Running && wait == EndOfFrame) Advance();
    }

    /// <summary>As something to wait for: only a real end counts.</summary>
    protected internal override bool IsOver(Routine routine) => state == State.Ended;

    internal void Advance()
    {
        do
        {
            if (!MoveNext())
            {
                FinishStep();
                return;
            }
            if (IsGone)
            {
                // It was stopped by its own step: what it holds is given back now.
                steps.Dispose();
                return;
            }
            wait = steps.Current;
        }
        while (wait is Routine { state: State.Ended });
        waitingFrame = World.Frame;
        WaitingSince = World.Time;
        waitingRealTime = World.RealTime;
        if (wait is Routine other) (other.waiters ??= []).Add(this);
    }

    private bool MoveNext()
    {
        isStepping = true;
        try
        {
            return steps.MoveNext();
        }
        catch (Exception failure)
        {
            Owner.Fail(failure, "." + Name);
            return false;
        }
        finally
        {
            isStepping = false;
        }
    }

    // A routine that hid its own object ends only when it is started again.
    private void FinishStep()
    {
        hasFinished = true;
        if (state == State.Running) End();
    }

    private void End()
    {
        state = State.Ended;
        Owner.Routines?.Remove(this);
        if (waiters is null) return;
        foreach (var waiter in waiters)
            if (waiter.state == State.Running && waiter.wait == this) waiter.Advance();
    }

    private void WarnOnce()
    {
        // One that still runs moves on each frame, or names itself.
        if (wait is Routine { state: State.Running } or { IsPatient: true }) return;
        // A game that stands waits for its player.
        if (World.TimeScale == 0) waitingRealTime = World.RealTime;
        if (hasWarned || !World.IsDeveloperBuild || World.RealTime - waitingRealTime < 15) return;
        hasWarned = true;
        World.Log($"{Owner.Node}: {Owner.GetType().Name}.{Name} has waited 15 s for one condition");
    }

    // The compiler names the class of an iterator "<Method>d__7".
    private string Name
    {
        get
        {
            var name = steps.GetType().Name;
            var end = name.IndexOf('>');
            return name.StartsWith('<') && end > 1 ? name[1..end] : name;
        }
    }
}
