/*
 * Reads and writes JSON booleans as boxed values.
 */
using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal sealed class BoolCodec : JsonCodec
{
    public override bool TryRead(ref Utf8JsonReader reader, JsonReadContext place, out object? value)
    {
        // Anything but true gives a boxed false, not null. A null also returns false but goes
        // unreported, while a number, for example, is reported and skipped.
        value = reader.TokenType == JsonTokenType.True;
        return reader.TokenType switch
        {
            JsonTokenType.True or JsonTokenType.False => true,
            JsonTokenType.Null => false,
            _ => ReportMismatch(ref reader, place, "true or false"),
        };
    }

    public override void Write(Utf8JsonWriter writer, object? value) => writer.WriteBooleanValue((bool)value!);
}
