/*
 * Moves values of type T between one field and the JSON through the plan for T; T must match the
 * field's type, as Write casts to it.
 */
using System.Reflection;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal sealed class RecordField<T>(FieldInfo info) : RecordField(info)
{
    private readonly FieldInfo info = info;

    public override void Read(ref Utf8JsonReader reader, JsonPlace place, object record)
    {
        if (JsonPlan<T>.Instance.TryRead(ref reader, place, out var value))
        {
            // Not reached when the value doesn't fit, so the field then keeps its old value.
            info.SetValue(record, value);
        }
    }

    public override void Write(Utf8JsonWriter writer, object record)
    {
        writer.WritePropertyName(Key);
        JsonPlan<T>.Instance.Write(writer, (T?)info.GetValue(record));
    }
}
