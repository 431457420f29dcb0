using System.Reflection;

namespace Rokkaku.Rules.Wire;

/// <summary>Where a request goes below the server's address. An empty path is a variant that nobody answers.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ApiPathAttribute(params string[] paths) : Attribute
{
    private readonly string[] paths = paths;

    /// <summary>A refusal shows no message; whoever asked goes on without the answer.</summary>
    public bool IsQuiet { get; init; }

    public static string[] PathsOf(Type request) => Of(request)?.paths ?? [];

    public static ApiPathAttribute? Of(Type request) => request.GetCustomAttribute<ApiPathAttribute>();
}
