/*
 * Runs one layer as a small state machine over clips. Play binds the state's clip, sets the time
 * and poses the tree at once; Advance then moves the time, poses, makes the clip's method calls
 * and finally looks for a change of state. The time in seconds keeps growing over the passes of a
 * loop, and BoundClip maps it into the clip. Layers of one animator share its parameters and its
 * store of original values.
 */
namespace Rokkaku.Platform.Animation;

/// <summary>The playback of one layer of an animator: its current state, and how far that has played.</summary>
internal sealed class AnimatorLayer(Animator animator, MotionLayerDefinition definition, OriginalValues rest)
{
    private readonly Dictionary<Clip, BoundClip> boundClips = [];
    private BoundClip? boundClip;
    private double seconds, callsMadeUntil = -1;
    private bool isPosed;

    public MotionLayerDefinition Definition => definition;

    public MotionStateDefinition? State { get; private set; }

    public float Weight { get; set; } = definition.Weight;

    /// <summary>
    /// A clip of 2 seconds after 3 seconds gives 1.5. Without a clip, or with an empty one,
    /// counting starts at 1, so such a state has ended from the beginning.
    /// </summary>
    public float NormalizedTime => (float)(State is not { Clip: { Length: > 0 } clip } ? 1 + seconds : seconds / clip.Length);

    public void PlayDefault()
    {
        // A layer that still has a state keeps it; only after Stop, or before the first state,
        // does the default start.
        if (State is null && definition.FindState(definition.DefaultState) is { } state) Play(state, 0);
    }

    /// <summary>Clears the current state, but not its pose: that lasts until the next state starts.</summary>
    public void Stop() => State = null;

    public void Play(MotionStateDefinition state, float time)
    {
        var next = state.Clip is { } clip ? BindClip(clip) : null;
        // BindClip returns the same object for the same clip, so replaying a clip skips the
        // restore. Another clip may not animate the same values, so the old ones are reset first.
        if (isPosed && next != boundClip) boundClip?.Restore();
        State = state;
        boundClip = next;
        seconds = time * (state.Clip?.Length ?? 0);
        // Slightly before the start time, so that a method call at exactly that time is still made.
        callsMadeUntil = seconds - 1e-6f;
        Pose();
    }

    public void Advance(float delta)
    {
        if (State is null) return;
        seconds += delta * State.Speed;
        Pose();
        CallMethods();
        FollowTransitions();
    }

    private void Pose()
    {
        if (boundClip is null) return;
        if (Weight > 0) boundClip.Pose(seconds, Weight);
        else if (isPosed) boundClip.Restore();
        isPosed = Weight > 0;
    }

    private void CallMethods()
    {
        var from = callsMadeUntil;
        // Moves on even at weight 0, so calls passed meanwhile are not made up later. It is set
        // before the calls, because a called method may play another state, which sets its own
        // value.
        callsMadeUntil = seconds;
        if (Weight > 0) boundClip?.InvokeMethodsBetween(from, seconds);
    }

    private void FollowTransitions()
    {
        // The first transition that fits wins, and at most one is followed per Advance. An empty
        // From fits every state except the target itself, which would otherwise restart in each
        // frame while the condition holds.
        foreach (var change in definition.Transitions)
            if ((change.From == "" ? change.To != State?.Name : change.From == State?.Name)
                && change.When.Holds(animator.GetFloat(change.When.Parameter)) && definition.FindState(change.To) is { } next)
            {
                Play(next, 0);
                return;
            }
        // Reached only if no transition fitted. A looping clip also moves on here, after its first
        // pass.
        if (State is { NextState: not "" } ended && NormalizedTime >= 1 && definition.FindState(ended.NextState) is { } exit) Play(exit, 0);
    }

    private BoundClip BindClip(Clip clip)
    {
        if (!boundClips.TryGetValue(clip, out var found)) boundClips[clip] = found = new BoundClip(clip, animator, rest);
        return found;
    }
}
