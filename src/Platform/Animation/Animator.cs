namespace Rokkaku.Platform.Animation;

/// <summary>Plays the named states of its motions on its node and the tree below it. A missing state counts as finished.</summary>
public sealed class Animator : Component
{
    private readonly Dictionary<string, float> parameters = [];
    private readonly HashSet<string> loggedMissingStates = [];
    private readonly OriginalValues originalValues = new();
    private AnimatorLayer[]? layers;
    private Motions? motions;

    /// <summary>The playback speed: 1 is normal, 0 pauses the clips.</summary>
    public float Speed = 1;

    /// <summary>Whether the animation goes on unchanged while the game's time is slowed or paused.</summary>
    public bool IgnoresTimeScale;

    public Motions? Motions
    {
        get => motions;
        set
        {
            motions = value;
            layers = null;
        }
    }

    private AnimatorLayer[] Layers => layers ??= [.. (motions?.Layers ?? []).Select(l => new AnimatorLayer(this, l, originalValues))];

    /// <summary>Returns the number by which a state can be played instead of by its name. It is the same in every run.</summary>
    public static int Hash(string name)
    {
        var hash = 2166136261u;
        foreach (var letter in name) hash = (hash ^ letter) * 16777619u;
        return (int)hash;
    }

    /// <summary>Starts a state on one layer, or with -1 on every layer that has it. It begins at the given fraction of its length.</summary>
    public void Play(string state, int layer = -1, float time = 0)
    {
        if (!TryPlay(Hash(state), layer, time)) HandleMissingState(state, Math.Max(layer, 0));
    }

    public void Play(int hash, int layer = -1, float time = 0)
    {
        if (!TryPlay(hash, layer, time)) HandleMissingState($"number {hash}", Math.Max(layer, 0));
    }

    /// <summary>Advances the animation by some seconds at once. With 0 it applies the current pose.</summary>
    public void Advance(float seconds)
    {
        foreach (var layer in Layers) layer.Advance(seconds);
    }

    public bool HasState(string name) => Layers.Any(l => l.Definition.FindState(name) is not null);

    public bool IsInState(string name, int layer = 0) => GetCurrentStateName(layer) == name;

    public string GetCurrentStateName(int layer = 0) => LayerAt(layer)?.State?.Name ?? "";

    /// <summary>
    /// Returns how far the current state has played, in lengths of its clip: from 1 on it has ended or repeats. Without a clip it is 1 or more.
    /// </summary>
    public float GetNormalizedTime(int layer = 0) => LayerAt(layer)?.NormalizedTime ?? 1;

    /// <summary>Returns the length of the current state in seconds, at the state's own speed.</summary>
    public float GetCurrentStateLength(int layer = 0) => LayerAt(layer)?.State?.Length ?? 0;

    /// <summary>Returns the length of a clip in seconds, or 0 if no state uses a clip of that name.</summary>
    public float GetClipLength(string clip) =>
        Layers.SelectMany(l => l.Definition.States).FirstOrDefault(s => s.Clip?.Name == clip)?.Clip!.Length ?? 0;

    /// <summary>Returns the index of a layer, or -1 if none has that name.</summary>
    public int FindLayerIndex(string name) => Array.FindIndex(Layers, layer => layer.Definition.Name == name);

    /// <summary>Sets the weight of a layer. With 0 it still runs through its states, but they have no effect.</summary>
    public void SetLayerWeight(int layer, float weight)
    {
        if (LayerAt(layer) is { } found) found.Weight = weight;
    }

    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    public void SetFloat(string name, float value) => parameters[name] = value;

    public float GetFloat(string name) => parameters.GetValueOrDefault(name);

    protected override void UpdateAnimation()
    {
        var seconds = (IgnoresTimeScale ? World.RawDeltaTime : World.DeltaTime) * Speed;
        foreach (var layer in Layers) layer.Advance(seconds);
    }

    protected override void OnEnabled()
    {
        foreach (var layer in Layers) layer.PlayDefault();
    }

    protected internal override void OnTreeDisabled()
    {
        foreach (var layer in Layers) layer.Stop();
    }

    private AnimatorLayer? LayerAt(int index) => index >= 0 && index < Layers.Length ? Layers[index] : null;

    private bool TryPlay(int hash, int layer, float time)
    {
        var found = false;
        for (var i = 0; i < Layers.Length; i++)
            if ((layer < 0 || layer == i) && Layers[i].Definition.FindState(hash) is { } motion)
            {
                Layers[i].Play(motion, time);
                found = true;
            }
        return found;
    }

    private void HandleMissingState(string state, int layer)
    {
        if (loggedMissingStates.Add(state)) World.Log($"{Node}: no state \"{state}\" in {motions?.Name ?? "an animator without motions"}");
        LayerAt(layer)?.Play(new MotionStateDefinition { Name = state }, 1);
    }
}
