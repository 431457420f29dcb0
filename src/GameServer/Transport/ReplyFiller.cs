using System.Collections.Concurrent;
using System.Reflection;

namespace Rokkaku.GameServer.Transport;

/// <summary>
/// Fills the empty fields of a reply: those with the name of a table get what <c>PlayerRows.ReplyValueOf</c> returns, usually the changed rows.
/// Fields that also exist in <see cref="CommonReplyValues"/> are always filled, with the values after the request. No array field stays null.
/// </summary>
internal static class ReplyFiller
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> FieldCache = [];
    private static readonly Dictionary<string, FieldInfo> CommonFields = typeof(CommonReplyValues).GetFields().ToDictionary(field => field.Name);

    public static void FillEmptyFields(ApiResponse reply, Call call)
    {
        var fields = FieldCache.GetOrAdd(reply.GetType(), type => [.. type.GetFields().Where(field => field.DeclaringType != typeof(ApiResponse))]);
        if (fields.Length == 0) return;
        Stamina.RecoverPlayer(call);
        var values = new Lazy<CommonReplyValues>(() => CommonReplyValues.CollectValues(call));
        foreach (var field in fields)
        {
            if (CommonFields.TryGetValue(field.Name, out var common)) field.SetValue(reply, common.GetValue(values.Value));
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
