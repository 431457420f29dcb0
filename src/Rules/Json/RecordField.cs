using System.Reflection;
using System.Text;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal sealed class RecordField(FieldInfo info)
{
    private readonly byte[] key = Encoding.UTF8.GetBytes(info.Name);
    private JsonPlan? plan;

    /// <summary>A boxed <see cref="JsonEncodedText"/>: another thread sees all of it or none.</summary>
    private object? writtenKey;

    public string Name => info.Name;

    /// <summary>Found when first used, for a record may hold others of its own type.</summary>
    private JsonPlan Plan => plan ??= JsonPlan.Of(info.FieldType);

    public bool IsAt(ref Utf8JsonReader reader) => reader.ValueTextEquals(key);

    public void Read(ref Utf8JsonReader reader, JsonPlace place, object record)
    {
        if (!place.IsMissing(ref reader) && Plan.TryRead(ref reader, place, out var value))
        {
            info.SetValue(record, value);
        }
    }

    public void Write(Utf8JsonWriter writer, object record)
    {
        writer.WritePropertyName((JsonEncodedText)(writtenKey ??= JsonEncodedText.Encode(info.Name)));
        Plan.Write(writer, info.GetValue(record));
    }
}
