/*
 * Looks up by reflection which update hooks a component type overrides, and caches the answer per
 * type.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Rokkaku.Platform.Objects;

/// <summary>Which of the update hooks a type of component overrides.</summary>
internal sealed record OverriddenHooks(bool Updates, bool UpdatesAnimation, bool UpdatesLate)
{
    private static readonly ConcurrentDictionary<Type, OverriddenHooks> HookCache = [];

    public static OverriddenHooks Of(Type type) => HookCache.GetOrAdd(type, static t =>
        new OverriddenHooks(Overrides(t, "Update"), Overrides(t, "UpdateAnimation"), Overrides(t, "LateUpdate")));

    /// <summary>
    /// GetMethod finds the most derived version, so an override inherited from a class between
    /// Component and the type counts too.
    /// </summary>
    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType != typeof(Component);
}
