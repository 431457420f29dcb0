using Rokkaku.Platform.Assets;

namespace Rokkaku.Platform.Animation;

/// <summary>What an animator can play: layers of named states, most of which play a clip.</summary>
public sealed class Motions : IAsset
{
    public required string Name { get; init; }

    public IReadOnlyList<MotionLayerDefinition> Layers { get; init; } = [];
}

public sealed class MotionLayerDefinition
{
    public required string Name { get; init; }

    public string DefaultState { get; init; } = "";

    /// <summary>The layer's weight at the start, from 0 (no effect) to 1.</summary>
    public float Weight { get; init; } = 1;

    public IReadOnlyList<MotionStateDefinition> States { get; init; } = [];

    public IReadOnlyList<ConditionalTransition> Transitions { get; init; } = [];

    public MotionStateDefinition? FindState(string name) => States.FirstOrDefault(s => s.Name == name);

    public MotionStateDefinition? FindState(int hash) => States.FirstOrDefault(s => s.Hash == hash);
}

public sealed class MotionStateDefinition
{
    public required string Name { get; init; }

    public string Tag { get; init; } = "";

    public Clip? Clip { get; init; }

    public float Speed { get; init; } = 1;

    /// <summary>The state that follows when the clip has played once. If empty, the last pose holds, or the clip loops on.</summary>
    public string NextState { get; init; } = "";

    public float Length => Clip is null ? 0 : Clip.Length / Math.Max(Speed, 1e-6f);

    public int Hash => field == 0 ? field = Animator.Hash(Name) : field;
}

/// <summary>A change to another state when a condition on a parameter of the animator holds. An empty From stands for any state but To.</summary>
public sealed record ConditionalTransition(string From, string To, MotionCondition When);

/// <summary>A condition on a parameter, written "Selected", "!Selected", "Progress=2", "Timer&gt;1" or "Timer&lt;1".</summary>
public sealed record MotionCondition(string Parameter, char Test, float Value)
{
    public static MotionCondition Parse(string text)
    {
        if (text.StartsWith('!')) return new(text[1..], '=', 0);
        var at = text.IndexOfAny(['=', '<', '>']);
        return at < 0 ? new(text, '!', 0)
            : new(text[..at].Trim(), text[at], float.Parse(text[(at + 1)..], System.Globalization.CultureInfo.InvariantCulture));
    }

    public bool Holds(float value) => Test switch
    {
        '=' => value == Value,
        '<' => value < Value,
        '>' => value > Value,
        _ => value != Value,
    };
}
