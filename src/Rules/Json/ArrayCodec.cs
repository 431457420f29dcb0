using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal sealed class ArrayCodec(Type type) : JsonCodec
{
    private readonly JsonCodec itemCodec = Of(type);

    /// <summary>The item that replaces a null in lists of numbers, booleans or enumerations; null for other lists.</summary>
    private readonly object? nullItemReplacement = type.IsValueType ? Activator.CreateInstance(type) : null;

    /// <summary>The item that replaces a null or a wrong value in a strict check, so that the following items keep their indexes.</summary>
    private object StrictPlaceholderItem => type == typeof(string) ? "" : Activator.CreateInstance(type)!;

    public override bool TryRead(ref Utf8JsonReader reader, JsonReadContext place, out object? value)
    {
        value = null;
        if (reader.TokenType == JsonTokenType.Null) return true;

        if (reader.TokenType != JsonTokenType.StartArray) return ReportMismatch(ref reader, place, "a list");

        place.Enter();
        value = ReadItems(ref reader, place);
        place.Leave();
        return true;
    }

    public override void Write(Utf8JsonWriter writer, object? value)
    {
        if (value is null)
        {
            writer.WriteNullValue();
            return;
        }

        writer.WriteStartArray();
        foreach (var item in (Array)value) itemCodec.Write(writer, item);

        writer.WriteEndArray();
    }

    private Array ReadItems(ref Utf8JsonReader reader, JsonReadContext place)
    {
        var items = new List<object?>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            place.SetPathIndex(items.Count);
            object? item = null;
            if (!place.ReportIfNull(ref reader)) itemCodec.TryRead(ref reader, place, out item);

            item ??= place.IsStrict ? StrictPlaceholderItem : nullItemReplacement;
            // Null records are left out, so that loops over the array needn't check for them.
            if (item is not null || type == typeof(string)) items.Add(item);
        }

        var array = Array.CreateInstance(type, items.Count);
        Array.Copy(items.ToArray(), array, array.Length);
        return array;
    }
}
