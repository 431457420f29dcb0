/*
 * Fills one given object instead of creating a new one, so an instance belongs to a single target
 * and can't be shared like the plan of a type.
 */
using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>Reads JSON into an existing record.</summary>
internal sealed class OverwritePlan(object target) : JsonPlan
{
    public override bool TryRead(ref Utf8JsonReader reader, JsonPlace place, out object? value)
    {
        // Even a misfit hands back the target. A JSON null is a misfit as well.
        value = target;
        if (reader.TokenType != JsonTokenType.StartObject) return Misfit(ref reader, place, "a record in braces");

        RecordFields.Of(target.GetType()).ReadInto(ref reader, place, target);
        return true;
    }

    public override void Write(Utf8JsonWriter writer, object? value) => RecordFields.Of(target.GetType()).Write(writer, target);
}
