using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Animation;

/// <summary>Plays one long clip over its tree from any moment on, and tells how far it is.</summary>
public sealed class TimelinePlayer : Component
{
    private readonly RestValues rest = new();
    private ClipPlayback? playback;
    private Clip? timeline;
    private float time;
    private bool isSet = true;

    public Clip? Timeline
    {
        get => timeline;
        set
        {
            timeline = value;
            playback = null;
        }
    }

    public bool PlaysOnStart { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds, up to the duration; one that loops starts again from 0.</summary>
    public float Time
    {
        get => time;
        set
        {
            (time, isSet) = (value, true);
            if (IsActive) Playback?.Pose(time, 1);
        }
    }

    public float Duration => timeline?.Length ?? 0;

    private ClipPlayback? Playback => playback ??= timeline is null ? null : new ClipPlayback(timeline, this, rest);

    public void Play()
    {
        IsPlaying = true;
        Playback?.Pose(time, 1);
    }

    protected override void Enabled()
    {
        if (!PlaysOnStart) return;
        (time, isSet) = (0, true);
        Play();
    }

    protected override void Animate()
    {
        if (!IsPlaying || Playback is not { } shown) return;
        var to = time + World.DeltaTime;
        shown.Pose(to, 1);
        // A call at the very moment from which it plays counts as not made yet.
        shown.Call(isSet ? time - 1e-6 : time, to);
        isSet = false;
        IsPlaying = timeline!.IsLooping || to < Duration;
        time = IsPlaying && to >= Duration && Duration > 0 ? to % Duration : Math.Min(to, Duration);
    }
}
