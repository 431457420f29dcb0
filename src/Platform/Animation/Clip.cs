using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Platform.Animation;

/// <summary>A short movement: values of objects over time, and calls on the way. It can be played by any tree that has the objects.</summary>
public sealed class Clip : IAsset
{
    public required string Name { get; init; }

    /// <summary>Seconds.</summary>
    public float Length { get; init; }

    public bool IsLooping { get; init; }

    public IReadOnlyList<Track> Tracks { get; init; } = [];

    public IReadOnlyList<ClipCall> Calls { get; init; } = [];
}

/// <summary>One value of one object.</summary>
/// <param name="Target">Path from the player's object; empty is that object itself.</param>
/// <param name="Value">At, Turn, Scale, Size or Active of the object, or "Component.Member".</param>
/// <param name="IsRelative">Added to the value at rest (scales: multiplied), so that one clip serves many places.</param>
public sealed record Track(string Target, string Value, ClipKey[] Keys, bool IsRelative, string File, int Line)
{
    private object?[]? values;

    /// <summary>What the keys say, read once for all who play the clip. Null is what isn't of the type.</summary>
    internal object?[] Read(Type type) => values ??= [.. Keys.Select(k => Values.Parse(type, k.Value))];
}

public readonly record struct ClipKey(float Time, string Value, Ease Ease);

/// <summary>Calls a method of a component on the player's object, by name.</summary>
public sealed record ClipCall(float Time, string Method, string? Argument);
