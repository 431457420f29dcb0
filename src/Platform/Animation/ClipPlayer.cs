namespace Rokkaku.Platform.Animation;

/// <summary>Plays single clips on its node and the tree below it. Unlike an <see cref="Animator"/>, it has no states.</summary>
public sealed class ClipPlayer : Component
{
    private readonly Dictionary<string, Clip> clips = [];
    private readonly OriginalValues originalValues = new();
    private BoundClip? boundClip;

    /// <summary>How many seconds of the current clip have played, with all passes of a loop. A float would be too coarse after days.</summary>
    private double seconds;

    /// <summary>The clips that can be played by name, besides those that <see cref="AddClip"/> has added.</summary>
    public Clip?[] Clips = [];

    /// <summary>The clip that starts each time the component becomes active.</summary>
    public Clip? StartClip;

    public float Speed = 1;

    /// <summary>Whether the clip goes on unchanged while the game's time is slowed or paused.</summary>
    public bool IgnoresTimeScale;

    public Clip? CurrentClip { get; private set; }

    public bool IsPlaying => CurrentClip is { } clip && (clip.IsLooping || seconds < clip.Length);

    public void AddClip(Clip clip, string name) => clips[name] = clip;

    public void RemoveClip(string name) => clips.Remove(name);

    /// <summary>Plays a clip by its name, and returns false if there is none.</summary>
    public bool Play(string name)
    {
        if (!clips.TryGetValue(name, out var clip)) clip = Clips.FirstOrDefault(c => c?.Name == name);
        if (clip is null) return false;
        Play(clip);
        return true;
    }

    public void Play(Clip clip)
    {
        CurrentClip = clip;
        boundClip = new BoundClip(clip, this, originalValues);
        seconds = 0;
        boundClip.Pose(0, 1);
    }

    public void Stop() => CurrentClip = null;

    protected override void OnEnabled()
    {
        if (StartClip is { } clip) Play(clip);
    }

    protected override void UpdateAnimation()
    {
        if (!IsPlaying) return;
        var from = seconds == 0 ? -1e-6f : seconds;
        seconds += (IgnoresTimeScale ? World.RawDeltaTime : World.DeltaTime) * Speed;
        boundClip!.Pose(seconds, 1);
        boundClip.InvokeMethodsBetween(from, seconds);
    }
}
