/*
 * Reads and writes texts, with null as a valid value in both directions.
 */
using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal sealed class StringCodec : JsonCodec
{
    public override bool TryRead(ref Utf8JsonReader reader, JsonReadContext place, out object? value)
    {
        value = null;
        // Checked first because GetString throws on other tokens, which would end the whole
        // reading instead of reporting one value.
        if (reader.TokenType is not (JsonTokenType.String or JsonTokenType.Null)) return ReportMismatch(ref reader, place, "a text");

        value = reader.GetString();
        return true;
    }

    public override void Write(Utf8JsonWriter writer, object? value) => writer.WriteStringValue((string?)value);
}
