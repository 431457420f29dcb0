using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Animation;

/// <summary>
/// Plays the named states of its motions on the tree below its object. A state that is missing counts as done, so that nobody waits for it in vain.
/// </summary>
public sealed class Animator : Component
{
    private readonly Dictionary<string, float> parameters = [];
    private readonly HashSet<string> missed = [];
    private readonly RestValues rest = new();
    private AnimatorLayer[]? layers;
    private Motions? motions;

    /// <summary>0 holds the pose.</summary>
    public float Speed = 1;

    /// <summary>Goes on while the game's time stands.</summary>
    public bool IsUnscaled;

    public Motions? Motions
    {
        get => motions;
        set
        {
            motions = value;
            layers = null;
        }
    }

    private AnimatorLayer[] Layers => layers ??= [.. (motions?.Layers ?? []).Select(l => new AnimatorLayer(this, l, rest))];

    /// <summary>The number by which a state or parameter can be named, the same in every run.</summary>
    public static int Hash(string name)
    {
        var hash = 2166136261u;
        foreach (var letter in name) hash = (hash ^ letter) * 16777619u;
        return (int)hash;
    }

    /// <summary>Starts a state at a share of its length. Without a layer, on every layer that has it.</summary>
    public void Play(string state, int layer = -1, float time = 0)
    {
        if (!TryPlay(Hash(state), layer, time)) PlayMissing(state, Math.Max(layer, 0));
    }

    public void Play(int hash, int layer = -1, float time = 0)
    {
        if (!TryPlay(hash, layer, time)) PlayMissing($"number {hash}", Math.Max(layer, 0));
    }

    /// <summary>Moves on by so many seconds now; 0 only sets the pose.</summary>
    public void Advance(float seconds)
    {
        foreach (var layer in Layers) layer.Advance(seconds);
    }

    public bool HasState(string name) => Layers.Any(l => l.Motion.Find(name) is not null);

    public bool IsState(string name, int layer = 0) => StateName(layer) == name;

    public string StateName(int layer = 0) => Layer(layer)?.State?.Name ?? "";

    /// <summary>Passes of the current state; counts on past 1. What has no length is done at once.</summary>
    public float NormalizedTime(int layer = 0) => Layer(layer)?.NormalizedTime ?? 1;

    /// <summary>Seconds of the current state, at its own speed.</summary>
    public float StateLength(int layer = 0) => Layer(layer)?.State?.Length ?? 0;

    /// <summary>Seconds of a clip of these motions, 0 when there is none.</summary>
    public float ClipLength(string clip) =>
        Layers.SelectMany(l => l.Motion.States).FirstOrDefault(s => s.Clip?.Name == clip)?.Clip!.Length ?? 0;

    /// <summary>-1 when there is none of that name.</summary>
    public int LayerIndex(string name) => Array.FindIndex(Layers, layer => layer.Motion.Name == name);

    /// <summary>A layer without weight goes through its states, but moves nothing and calls nobody.</summary>
    public void SetLayerWeight(int layer, float weight)
    {
        if (Layer(layer) is { } found) found.Weight = weight;
    }

    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    public void SetFloat(string name, float value) => parameters[name] = value;

    public float GetFloat(string name) => parameters.GetValueOrDefault(name);

    protected override void Animate()
    {
        var seconds = (IsUnscaled ? World.RawDeltaTime : World.DeltaTime) * Speed;
        foreach (var layer in Layers) layer.Advance(seconds);
    }

    protected override void Enabled()
    {
        foreach (var layer in Layers) layer.Begin();
    }

    protected internal override void Forget()
    {
        foreach (var layer in Layers) layer.Stop();
    }

    private AnimatorLayer? Layer(int index) => index >= 0 && index < Layers.Length ? Layers[index] : null;

    private bool TryPlay(int hash, int layer, float time)
    {
        var found = false;
        for (var i = 0; i < Layers.Length; i++)
            if ((layer < 0 || layer == i) && Layers[i].Motion.Find(hash) is { } motion)
            {
                Layers[i].Play(motion, time);
                found = true;
            }
        return found;
    }

    private void PlayMissing(string state, int layer)
    {
        if (missed.Add(state)) World.Log($"{Node}: no state \"{state}\" in {motions?.Name ?? "an animator without motions"}");
        Layer(layer)?.Play(new MotionState { Name = state }, 1);
    }
}
