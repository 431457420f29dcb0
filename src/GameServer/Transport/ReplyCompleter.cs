using System.Collections.Concurrent;
using System.Reflection;

namespace Rokkaku.GameServer.Transport;

/// <summary>
/// Completes a reply. An empty field with the name of a table gets what <c>PlayerRows.ReplyValueOf</c> returns for it: usually the changed rows. The
/// counters always get their values after the request, and no array stays null.
/// </summary>
internal static class ReplyCompleter
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> FieldCache = [];
    private static readonly Dictionary<string, FieldInfo> CounterFields = typeof(ReplyCounters).GetFields().ToDictionary(field => field.Name);

    public static void Complete(ApiResponse reply, Call call)
    {
        var fields = FieldCache.GetOrAdd(reply.GetType(), type => [.. type.GetFields().Where(field => field.DeclaringType != typeof(ApiResponse))]);
        if (fields.Length == 0) return;
        Stamina.RecoverPlayer(call);
        var counters = new Lazy<ReplyCounters>(() => ReplyCounters.CollectCounts(call));
        foreach (var field in fields)
        {
            if (CounterFields.TryGetValue(field.Name, out var counter)) field.SetValue(reply, counter.GetValue(counters.Value));
            else if (!field.FieldType.IsValueType && field.GetValue(reply) is null) field.SetValue(reply, ValueOf(field, call));
        }
    }

    private static object? ValueOf(FieldInfo field, Call call)
    {
        var shown = call.Player.ReplyValueOf(field.Name);
        return field.FieldType.IsInstanceOfType(shown) ? shown
            : field.FieldType.IsArray ? Array.CreateInstance(field.FieldType.GetElementType()!, 0)
            : null;
    }
}
