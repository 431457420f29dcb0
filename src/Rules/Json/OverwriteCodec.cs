/*
 * Fills one given object instead of creating a new one, so an instance belongs to a single target
 * and can't be shared like the codec of a type.
 */
using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>Reads JSON into an existing record.</summary>
internal sealed class OverwriteCodec(object target) : JsonCodec
{
    public override bool TryRead(ref Utf8JsonReader reader, JsonReadContext place, out object? value)
    {
        // Even a mismatch hands back the target. A JSON null is a mismatch as well.
        value = target;
        if (reader.TokenType != JsonTokenType.StartObject) return ReportMismatch(ref reader, place, "a record in braces");

        RecordFields.Of(target.GetType()).ReadInto(ref reader, place, target);
        return true;
    }

    public override void Write(Utf8JsonWriter writer, object? value) => RecordFields.Of(target.GetType()).Write(writer, target);
}
