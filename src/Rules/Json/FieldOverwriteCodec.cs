/*
 * Looks up the field by the target's runtime class, then reads or writes it in place.
 */
using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>Reads JSON into one field of an existing record.</summary>
internal sealed class FieldOverwriteCodec(object target, string key) : JsonCodec
{
    private readonly RecordField field = RecordFields.Of(target.GetType()).GetField(key);

    public override bool TryRead(ref Utf8JsonReader reader, JsonReadContext place, out object? value)
    {
        // Hands back the whole record, not the field's value. Problems show up only in place, as
        // the result is true regardless.
        value = target;
        field.Read(ref reader, place, target);
        return true;
    }

    public override void Write(Utf8JsonWriter writer, object? value) => field.Write(writer, target);
}
