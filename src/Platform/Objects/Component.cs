namespace Rokkaku.Platform.Objects;

/// <summary>
/// A behaviour of a node. Its public fields and read-write properties can be set in templates and are copied to clones, unless they are delegates.
/// </summary>
public abstract class Component : IDestroyable
{
    private bool isOn = true;

    public Node Node { get; internal set; } = null!;

    public World World => Node.World;

    public bool IsGone { get; internal set; }

    /// <summary>Whether this component itself is switched on. Switching it off stops its updates, not its routines.</summary>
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

    /// <summary>Whether the component is switched on and its node is active, so that it gets its updates.</summary>
    public bool IsActive { get; private set; }

    /// <summary>
    /// Whether the component has failed, as when OnCreated or a routine throws. It may then be incomplete. Exceptions in drawing or in pointer events
    /// don't count.
    /// </summary>
    public bool HasThrown { get; private set; }

    internal bool WasCreated { get; private set; }

    internal bool WasStarted { get; set; }

    internal bool IsDoomed { get; set; }

    internal List<Routine>? Routines { get; set; }

    /// <summary>Called once: within the call that creates the component, or if its node is inactive, when the node becomes active.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Called each time the component becomes active.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Called once, before the component's first update, but not always before its first drawing.</summary>
    protected virtual void OnStarted() { }

    protected virtual void Update() { }

    /// <summary>Called after the routines of a frame: clips and particles advance here.</summary>
    protected virtual void UpdateAnimation() { }

    /// <summary>Called after the routines and the animation of a frame, before drawing.</summary>
    protected virtual void LateUpdate() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    protected internal virtual void OnQuitting() { }

    /// <summary>
    /// Called when the node becomes inactive, for example because a parent is switched off. By then, OnDisabled has been called for all components
    /// that become inactive together with this one.
    /// </summary>
    protected internal virtual void OnTreeDisabled() { }

    public Routine StartRoutine(IEnumerator<Wait?> steps) => World.Routines.Start(this, steps);

    /// <summary>
    /// Resumes a paused routine where it was paused, together with the paused routines that it waits for. Does nothing while the routine's node is
    /// inactive.
    /// </summary>
    public void UnpauseRoutine(Routine paused) => World.Routines.Unpause(paused);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines()
    {
        if (Routines is null) return;
        foreach (var routine in Routines.ToArray()) routine.Stop();
    }

    public T? Get<T>() where T : class => Node.Get<T>();

    public T? GetInChildren<T>(bool includeInactive = false) where T : class => Node.GetInChildren<T>(includeInactive);

    public T? GetInParents<T>(bool includeInactive = false) where T : class => Node.GetInParents<T>(includeInactive);

    /// <summary>Runs an action, and reports an exception in it as a failure of this component (see <see cref="World.FailureHandler"/>).</summary>
    public void RunSafely(Action step)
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

    internal void CallOnCreated()
    {
        if (WasCreated || IsGone) return;
        WasCreated = true;
        World.RegisterComponent(this);
        RunSafely(OnCreated);
    }

    internal void SetActive(bool active)
    {
        if (IsActive == active || IsGone) return;
        IsActive = active;
        World.TreeVersion++;
        RunSafely(active ? OnEnabled : OnDisabled);
    }

    internal void Fail(Exception failure, string where = "")
    {
        HasThrown = true;
        World.ReportFailure(failure, GetType().Name + where);
    }

    internal void CallOnStarted()
    {
        WasStarted = true;
        OnStarted();
    }

    internal void CallUpdate() => Update();

    internal void CallUpdateAnimation() => UpdateAnimation();

    internal void CallLateUpdate() => LateUpdate();

    internal void End()
    {
        if (IsGone) return;
        SetActive(false);
        StopAllRoutines();
        if (WasCreated) RunSafely(OnDestroyed);
        IsGone = true;
    }
}
