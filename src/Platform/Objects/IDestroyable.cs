using System.Diagnostics.CodeAnalysis;

namespace Rokkaku.Platform.Objects;

/// <summary>An object that can end while others still refer to it: a node, a component or a routine.</summary>
public interface IDestroyable
{
    bool IsGone { get; }
}

public static class DestroyableExtensions
{
    /// <summary>Whether the object is neither null nor gone.</summary>
    public static bool Exists([NotNullWhen(true)] this IDestroyable? thing) => thing is { IsGone: false };

    /// <summary>Returns the object, or null once it is gone.</summary>
    public static T? OrNull<T>(this T? thing) where T : class, IDestroyable => thing.Exists() ? thing : null;
}
