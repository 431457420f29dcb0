/*
 * Joins one field of a class to its JSON key and to the codec of its type; RecordFields finds the
 * field with IsAt, moves the reader on to the value and then calls Read.
 */
using System.Reflection;
using System.Text;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal sealed class RecordField(FieldInfo info)
{
    private readonly byte[] key = Encoding.UTF8.GetBytes(info.Name);
    private JsonCodec? codec;

    /// <summary>The key as a <see cref="JsonEncodedText"/>, cached and boxed, so that other threads see all of it or nothing.</summary>
    private object? writtenKey;

    public string Name => info.Name;

    /// <summary>
    /// Looked up at first use, so building the list of fields needs no codecs.
    /// </summary>
    private JsonCodec Codec => codec ??= JsonCodec.Of(info.FieldType);

    public bool IsAt(ref Utf8JsonReader reader) => reader.ValueTextEquals(key);

    public void Read(ref Utf8JsonReader reader, JsonReadContext place, object record)
    {
        // The field is set only after a successful read. An int field that holds 5 still holds 5
        // after a text, or after a null in a strict check.
        if (!place.ReportIfNull(ref reader) && Codec.TryRead(ref reader, place, out var value)) info.SetValue(record, value);
    }

    public void Write(Utf8JsonWriter writer, object record)
    {
        writer.WritePropertyName((JsonEncodedText)(writtenKey ??= JsonEncodedText.Encode(info.Name)));
        Codec.Write(writer, info.GetValue(record));
    }
}
