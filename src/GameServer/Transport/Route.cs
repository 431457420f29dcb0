/*
 * Builds the server's routes by reflection and turns a request's bytes into a call of the
 * answering method. All pairs each method that has an AnswerAttribute with the concrete request
 * types that its second parameter accepts, and makes one route per non-empty path. RequestPipeline
 * keys them by path, so a duplicate path makes its construction fail. When a route is called,
 * ReadRequest parses the body before InvokeAnswerAsync runs the method.
 */
using System.Reflection;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Transport;

/// <summary>A path of the server and the method that answers it.</summary>
public sealed record Route(string Path, RequiredAccess Access, Func<Call, byte[], ValueTask<ApiResponse>> AnswerAsync)
{
    /// <summary>All routes: one for each path of each request that has an answering method.</summary>
    public static IEnumerable<Route> All =>
        from type in typeof(Route).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        let answer = method.GetCustomAttribute<AnswerAttribute>()
        where answer is not null
        from request in typeof(ApiRequest).Assembly.GetTypes()
        where !request.IsAbstract && method.GetParameters()[1].ParameterType.IsAssignableFrom(request)
        from variant in ApiPathAttribute.PathsOf(request).Index()
        where variant.Item != ""
        select new Route(variant.Item.TrimStart('/'), answer.Access,
            (call, body) => InvokeAnswerAsync(method, call, ReadRequest(request, variant.Index, body)));

    /// <summary>
    /// The method may return its reply directly or as a Task&lt;ApiResponse&gt;.
    /// DoNotWrapExceptions lets a RefusalException arrive unwrapped, so that RequestPipeline can
    /// catch it by its type.
    /// </summary>
    private static async ValueTask<ApiResponse> InvokeAnswerAsync(MethodInfo method, Call call, ApiRequest request) =>
        method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [call, request], null) switch
        {
            Task<ApiResponse> later => await later,
            var reply => (ApiResponse)reply!,
        };

    private static ApiRequest ReadRequest(Type type, int variant, byte[] body)
    {
        var request = (ApiRequest)Activator.CreateInstance(type)!;
        // The index counts empty paths too, because All numbers the paths before it drops those.
        request.ChosenPathIndex = variant;
        try
        {
            RecordSerializer.ReadInto(request, body);
        }
        catch (JsonProblemException)
        {
            throw RefusalException.Malformed();
        }
        // Reference fields that are still null become empty arrays or empty text, so a field of
        // another class must not stay null here: SetValue would throw.
        foreach (var field in type.GetFields().Where(field => !field.FieldType.IsValueType && field.GetValue(request) is null))
            field.SetValue(request, field.FieldType.IsArray ? Array.CreateInstance(field.FieldType.GetElementType()!, 0) : "");
        return request;
    }
}
