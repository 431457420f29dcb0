namespace Rokkaku.Platform.Animation;

/// <summary>Plays one clip on the tree of its node. The time can be read and set.</summary>
public sealed class TimelinePlayer : Component
{
    private readonly OriginalValues originalValues = new();
    private BoundClip? boundTimeline;
    private Clip? timeline;
    private float time;
    private bool wasTimeSet = true;

    public Clip? Timeline
    {
        get => timeline;
        set
        {
            timeline = value;
            boundTimeline = null;
        }
    }

    public bool PlaysOnStart { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>
    /// The current time in the clip, in seconds. A looping clip starts again from 0. Setting the time also poses the tree if the component is active.
    /// </summary>
    public float Time
    {
        get => time;
        set
        {
            (time, wasTimeSet) = (value, true);
            if (IsActive) BoundTimeline?.Pose(time, 1);
        }
    }

    public float Duration => timeline?.Length ?? 0;

    private BoundClip? BoundTimeline => boundTimeline ??= timeline is null ? null : new BoundClip(timeline, this, originalValues);

    public void Play()
    {
        IsPlaying = true;
        BoundTimeline?.Pose(time, 1);
    }

    protected override void OnEnabled()
    {
        if (!PlaysOnStart) return;
        (time, wasTimeSet) = (0, true);
        Play();
    }

    protected override void UpdateAnimation()
    {
        if (!IsPlaying || BoundTimeline is not { } shown) return;
        var to = time + World.DeltaTime;
        shown.Pose(to, 1);
        // Starts slightly earlier if the time was set, so that a method call at exactly that time is still made.
        shown.InvokeMethodsBetween(wasTimeSet ? time - 1e-6 : time, to);
        wasTimeSet = false;
        IsPlaying = timeline!.IsLooping || to < Duration;
        time = IsPlaying && to >= Duration && Duration > 0 ? to % Duration : Math.Min(to, Duration);
    }
}
