using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Platform.Animation;

/// <summary>An animation: values of nodes over time, and method calls at set times. Any tree that has these nodes can play it.</summary>
public sealed class Clip : IAsset
{
    public required string Name { get; init; }

    /// <summary>The length in seconds.</summary>
    public float Length { get; init; }

    public bool IsLooping { get; init; }

    public IReadOnlyList<Track> Tracks { get; init; } = [];

    public IReadOnlyList<ClipCall> Calls { get; init; } = [];
}

/// <summary>The keyframes of one value of one node.</summary>
/// <param name="Target">The name or path of the node, below the one that plays the clip; empty for that node itself.</param>
/// <param name="Value">The animated value: At, Turn, Scale, Size or Active of the node, or "Component.Member".</param>
/// <param name="IsRelative">Whether keyframes are added to the original value (scales and colours multiply it). So one clip fits many places.</param>
public sealed record Track(string Target, string Value, Keyframe[] Keyframes, bool IsRelative, string File, int Line)
{
    private object?[]? values;

    /// <summary>Returns the keyframes' values, parsed only once, however many nodes play the clip. Those that can't be parsed are null.</summary>
    internal object?[] ParseValues(Type type) => values ??= [.. Keyframes.Select(k => ValueParser.Parse(type, k.Value))];
}

public readonly record struct Keyframe(float Time, string Value, Ease Ease);

/// <summary>A moment in a clip that calls a method by its name, on a component of the node that plays the clip.</summary>
public sealed record ClipCall(float Time, string Method, string? Argument);
