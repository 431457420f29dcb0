using System.Reflection;

namespace Rokkaku.Rules.Wire;

/// <summary>The paths of a request below the server's address, one for each variant. An empty path means that there is no such variant.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ApiPathAttribute(params string[] paths) : Attribute
{
    private readonly string[] paths = paths;

    /// <summary>
    /// Whether a refusal by the server shows no message. <c>WebApiManager</c> then sends the request again only if the session had expired.
    /// </summary>
    public bool HidesErrors { get; init; }

    public static string[] PathsOf(Type request) => FindOn(request)?.paths ?? [];

    public static ApiPathAttribute? FindOn(Type request) => request.GetCustomAttribute<ApiPathAttribute>();
}
