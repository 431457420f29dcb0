/*
 * Reads a JSON list into an array and writes it back, handing each item to the plan of the item
 * type. A null list stays null in both directions.
 */
using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal sealed class ArrayPlan<T> : JsonPlan<T?[]>
{
    public override bool TryRead(ref Utf8JsonReader reader, JsonPlace place, out T?[]? value)
    {
        value = null;
        if (reader.TokenType == JsonTokenType.Null)
        {
            return true;
        }

        if (reader.TokenType != JsonTokenType.StartArray)
        {
            return Misfit(ref reader, place, "a list");
        }

        // ReadItems sets its index one level deeper. If broken JSON throws before Leave, the path
        // still names the item when JsonFields reports it.
        place.Enter();
        value = ReadItems(ref reader, place);
        place.Leave();
        return true;
    }

    public override void Write(Utf8JsonWriter writer, T?[]? value)
    {
        if (value is null)
        {
            writer.WriteNullValue();
            return;
        }

        writer.WriteStartArray();
        foreach (var item in value)
        {
            JsonPlan<T>.Instance.Write(writer, item);
        }

        writer.WriteEndArray();
    }

    private static T?[] ReadItems(ref Utf8JsonReader reader, JsonPlace place)
    {
        var plan = JsonPlan<T>.Instance;
        var items = new List<T?>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            place.At(items.Count);
            plan.TryRead(ref reader, place, out var item);
            // The result of TryRead is ignored: an item that doesn't fit still takes a place, so
            // that later items keep their indexes.
            items.Add(item);
        }

        return [.. items];
    }
}
