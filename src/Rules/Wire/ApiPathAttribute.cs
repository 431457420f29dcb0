using System.Reflection;

namespace Rokkaku.Rules.Wire;

/// <summary>Where a request goes below the server's address. An empty path is a variant that nobody answers.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ApiPathAttribute(params string[] paths) : Attribute
{
    public static string[] Of(Type request) => request.GetCustomAttribute<ApiPathAttribute>()?.paths ?? [];

    private readonly string[] paths = paths;
}
