using System.Collections.Concurrent;
using System.Reflection;

namespace Rokkaku.GameServer.Transport;

/// <summary>
/// Completes a reply from the player's tables: a field that bears a table's name shows the rows that the request has
/// changed, unless the request has filled it itself. No list is ever left out.
/// </summary>
internal static class ReplyFields
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Known = [];

    public static void Complete(Envelope reply, Call call)
    {
        foreach (var field in Known.GetOrAdd(reply.GetType(), Find))
        {
            if (field.GetValue(reply) is not null)
                continue;
            var shown = call.Player.Shown(field.Name);
            if (field.FieldType.IsInstanceOfType(shown))
                field.SetValue(reply, shown);
            else if (field.FieldType.IsArray)
                field.SetValue(reply, Array.CreateInstance(field.FieldType.GetElementType()!, 0));
        }
    }

    private static FieldInfo[] Find(Type type) =>
        [.. type.GetFields().Where(field => field.DeclaringType != typeof(Envelope) && !field.FieldType.IsValueType && field.FieldType != typeof(string))];
}
