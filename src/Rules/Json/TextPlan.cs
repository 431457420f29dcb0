/*
 * Reads and writes texts, with null as a valid value in both directions.
 */
using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal sealed class TextPlan : JsonPlan<string>
{
    public override bool TryRead(ref Utf8JsonReader reader, JsonPlace place, out string? value)
    {
        value = null;
        // Checked first because GetString throws on other tokens, such as numbers. For a null
        // token it returns null.
        if (reader.TokenType is not (JsonTokenType.String or JsonTokenType.Null))
        {
            return Misfit(ref reader, place, "a text");
        }

        value = reader.GetString();
        return true;
    }

    public override void Write(Utf8JsonWriter writer, string? value) => writer.WriteStringValue(value);
}
