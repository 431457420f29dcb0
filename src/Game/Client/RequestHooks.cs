using System.Reflection;

namespace Rokkaku.Game.Client;

/// <summary>
/// Marks a method of a static class that is called with a request and its successful reply, after the reply has updated the player's rows.
/// A method for a base class also handles the requests that derive from it. No method is called for web pages.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OnReplyAttribute : Attribute;

/// <summary>Marks a method of a static class that is called with a request just before it is first sent.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BeforeSendAttribute : Attribute;

/// <summary>
/// Marks a method of a static class that is called with a request that has ended without a successful reply, unless the player has logged out.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OnFailureAttribute : Attribute;

internal static class RequestHooks
{
    private static readonly MethodInfo[] hookCandidates =
    [
        .. typeof(RequestHooks).Assembly.GetTypes()
            .Where(type => type is { IsAbstract: true, IsSealed: true })
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)),
    ];

    public static void Run<TMoment>(ApiRequest request, params object[] others)
        where TMoment : Attribute
    {
        foreach (var hook in HooksOfMoment<TMoment>.All.Where(hook => hook.GetParameters()[0].ParameterType.IsInstanceOfType(request)))
            hook.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [request, .. others], null);
    }

    private static class HooksOfMoment<TMoment>
        where TMoment : Attribute
    {
        public static readonly MethodInfo[] All = Array.FindAll(hookCandidates, hook => hook.IsDefined(typeof(TMoment)));
    }
}
