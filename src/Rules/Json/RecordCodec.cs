/*
 * Creates an object of a class and lets RecordFields fill it or write it.
 */
using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal sealed class RecordCodec(Type type) : JsonCodec
{
    public override bool TryRead(ref Utf8JsonReader reader, JsonReadContext place, out object? value)
    {
        value = null;
        // Null counts as a fitting value, so the caller sets its field to null.
        if (reader.TokenType == JsonTokenType.Null) return true;

        if (reader.TokenType != JsonTokenType.StartObject) return ReportMismatch(ref reader, place, "a record in braces");

        // Needs a constructor without parameters. What it sets remains for keys that the JSON
        // lacks.
        value = Activator.CreateInstance(type)!;
        RecordFields.Of(type).ReadInto(ref reader, place, value);
        return true;
    }

    public override void Write(Utf8JsonWriter writer, object? value)
    {
        if (value is null)
        {
            writer.WriteNullValue();
            return;
        }

        // Takes the actual class, so the fields of a derived class are written, too.
        RecordFields.Of(value.GetType()).Write(writer, value);
    }
}
