using System.Diagnostics.CodeAnalysis;

namespace Rokkaku.Platform.Objects;

/// <summary>Something that can end while others still hold it: nodes, components, routines.</summary>
public interface IMortal
{
    bool IsGone { get; }
}

public static class Mortal
{
    /// <summary>False for nothing as well as for what was destroyed or has ended.</summary>
    public static bool Exists([NotNullWhen(true)] this IMortal? thing) => thing is { IsGone: false };

    /// <summary>The thing itself, or null once it is gone.</summary>
    public static T? OrNull<T>(this T? thing) where T : class, IMortal => thing.Exists() ? thing : null;
}
