using System.Reflection;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>
/// Marks a static method that takes a request and its good reply, and does what this request needs beside the player's rows.
/// One for a base class serves all requests that derive from it.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OnReplyAttribute : Attribute;

internal static class ReplyHooks
{
    private static readonly MethodInfo[] hooks =
    [
        .. typeof(ReplyHooks).Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(method => method.IsDefined(typeof(OnReplyAttribute))),
    ];

    public static void Run(ApiRequest request, ApiResponse reply)
    {
        foreach (var hook in hooks.Where(hook => hook.GetParameters()[0].ParameterType.IsInstanceOfType(request)))
            hook.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [request, reply], null);
    }
}
