using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Animation;

/// <summary>Plays single clips on its object, without states: camera moves, one-off wobbles.</summary>
public sealed class ClipPlayer : Component
{
    private readonly Dictionary<string, Clip> clips = [];
    private readonly RestValues rest = new();
    private ClipPlayback? playback;

    /// <summary>A loop that runs for days would stand still, or run too fast, in a float.</summary>
    private double seconds;

    /// <summary>Known from the start; more can be added.</summary>
    public Clip?[] Clips = [];

    /// <summary>Played at every activation.</summary>
    public Clip? PlayOnStart;

    public float Speed = 1;

    /// <summary>Goes on while the game's time stands.</summary>
    public bool IsUnscaled;

    public Clip? Playing { get; private set; }

    public bool IsPlaying => Playing is { } clip && (clip.IsLooping || seconds < clip.Length);

    public void AddClip(Clip clip, string name) => clips[name] = clip;

    public void RemoveClip(string name) => clips.Remove(name);

    /// <summary>False when no clip has that name.</summary>
    public bool Play(string name)
    {
        if (!clips.TryGetValue(name, out var clip)) clip = Clips.FirstOrDefault(c => c?.Name == name);
        if (clip is null) return false;
        Play(clip);
        return true;
    }

    public void Play(Clip clip)
    {
        Playing = clip;
        playback = new ClipPlayback(clip, this, rest);
        seconds = 0;
        playback.Pose(0, 1);
    }

    public void Stop() => Playing = null;

    protected override void Enabled()
    {
        if (PlayOnStart is { } clip) Play(clip);
    }

    protected override void Animate()
    {
        if (!IsPlaying) return;
        var from = seconds == 0 ? -1e-6f : seconds;
        seconds += (IsUnscaled ? World.RawDeltaTime : World.DeltaTime) * Speed;
        playback!.Pose(seconds, 1);
        playback.Call(from, seconds);
    }
}
