/*
 * Stores enumerations as whole numbers by way of the plan for long.
 */
using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal sealed class EnumPlan<T> : JsonPlan<T>
    where T : struct, Enum
{
    public override bool TryRead(ref Utf8JsonReader reader, JsonPlace place, out T value)
    {
        var fits = JsonPlan<long>.Instance.TryRead(ref reader, place, out var number);
        // Converts even after a failed read, so callers must check the returned result.
        value = (T)Enum.ToObject(typeof(T), number);
        return fits;
    }

    public override void Write(Utf8JsonWriter writer, T value) => writer.WriteNumberValue(Convert.ToInt64(value));
}
