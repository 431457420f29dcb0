namespace Rokkaku.Platform.Objects;

/// <summary>
/// Behaviour on a node. Public fields are what templates set and clones copy; everything else is run-time state.
/// </summary>
public abstract class Component : IMortal
{
    private bool isOn = true;

    public Node Node { get; internal set; } = null!;

    public World World => Node.World;

    public bool IsGone { get; internal set; }

    /// <summary>This component's own switch. It stops updates, not routines.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            if (Node is { IsActive: true } && WasCreated) SetActive(value);
        }
    }

    /// <summary>Switched on, on a node that is active: gets its updates.</summary>
    public bool IsActive { get; private set; }

    /// <summary>One of its hooks or routines has thrown. It lives on, but may lack what that was about to do.</summary>
    public bool HasFailed { get; private set; }

    internal bool WasCreated { get; private set; }

    internal bool WasStarted { get; set; }

    internal bool IsDoomed { get; set; }

    internal List<Routine>? Routines { get; set; }

    /// <summary>Once, inside the call that instantiates it, or at the first activation of an inactive node.</summary>
    protected virtual void Created() { }

    /// <summary>At every activation.</summary>
    protected virtual void Enabled() { }

    /// <summary>Once, before the first update and the first drawing.</summary>
    protected virtual void Started() { }

    protected virtual void Update() { }

    /// <summary>After routines: clips and particles move on.</summary>
    protected virtual void Animate() { }

    /// <summary>After routines and animation, before drawing.</summary>
    protected virtual void LateUpdate() { }

    protected virtual void Disabled() { }

    protected virtual void Destroyed() { }

    protected internal virtual void Quitting() { }

    /// <summary>After all Disabled hooks of a switched-off tree: animators drop their state here.</summary>
    protected internal virtual void Forget() { }

    /// <summary>The node's place, size or parents changed. Called often; only mark things here.</summary>
    protected internal virtual void Moved() { }

    public Routine StartRoutine(IEnumerator<Wait?> steps) => World.Routines.Start(this, steps);

    /// <summary>Continues a halted routine, and the halted ones that it waits for, where it stood.</summary>
    public void StartRoutine(Routine halted) => World.Routines.Resume(halted);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines()
    {
        if (Routines is null) return;
        foreach (var routine in Routines.ToArray()) routine.Stop();
    }

    public T? Get<T>() where T : class => Node.Get<T>();

    public T? GetInChildren<T>(bool includeInactive = false) where T : class => Node.GetInChildren<T>(includeInactive);

    public T? GetInParents<T>(bool includeInactive = false) where T : class => Node.GetInParents<T>(includeInactive);

    /// <summary>Does something that it may fail in. Whoever wants it done goes on either way.</summary>
    public void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception failure)
        {
            Fail(failure);
        }
    }

    /// <summary>Removes this component at the end of the frame.</summary>
    public void Destroy() => World.Destroy(this);

    internal void RunCreated()
    {
        if (WasCreated || IsGone) return;
        WasCreated = true;
        World.Register(this);
        Try(Created);
    }

    internal void SetActive(bool active)
    {
        if (IsActive == active || IsGone) return;
        IsActive = active;
        World.TreeVersion++;
        Try(active ? Enabled : Disabled);
    }

    internal void Fail(Exception failure, string where = "")
    {
        HasFailed = true;
        World.Report(failure, GetType().Name + where);
    }

    internal void RunStarted()
    {
        WasStarted = true;
        Started();
    }

    internal void RunUpdate() => Update();

    internal void RunAnimate() => Animate();

    internal void RunLateUpdate() => LateUpdate();

    internal void End()
    {
        if (IsGone) return;
        SetActive(false);
        StopAllRoutines();
        if (WasCreated) Try(Destroyed);
        IsGone = true;
    }
}
