using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>
/// Maps the public fields of a record to JSON keys and back: those of the base class first, in the order of their
/// declaration; enumerations as whole numbers. Properties are never part of the text.
/// </summary>
public static class JsonFields
{
    private const int FirstSize = 4096;
    private const int LargestKept = 256 * 1024;

    private static readonly JsonWriterOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static readonly JsonWriterOptions Lined = Plain with { Indented = true, NewLine = "\n" };

    /// <summary>Where this thread writes its texts: a server writes thousands a second.</summary>
    [ThreadStatic]
    private static ArrayBufferWriter<byte>? texts;

    /// <summary>
    /// Reads a new value. Without a list for the problems the first one throws, and unknown keys are none. With it,
    /// all problems are collected, unknown keys and nulls among them, and what fits is read.
    /// </summary>
    public static T? Read<T>(ReadOnlySpan<byte> utf8, List<JsonProblem>? problems = null) =>
        Read(JsonPlan.Of(typeof(T)), utf8, problems) is T value ? value : default;

    public static T? Read<T>(string text) => Read<T>(Encoding.UTF8.GetBytes(text));

    /// <summary>Reads over a record: keys of the text replace, fields that the text lacks keep their value.</summary>
    public static void ReadInto(object target, ReadOnlySpan<byte> utf8, List<JsonProblem>? problems = null) =>
        Read(new OverwritePlan(target), utf8, problems);

    /// <summary>Reads a text into one field of a record.</summary>
    public static void ReadField(object target, string key, ReadOnlySpan<byte> utf8, List<JsonProblem>? problems = null) =>
        Read(new FieldPlan(target, key), utf8, problems);

    /// <summary>The keys that a record has in JSON, in their order.</summary>
    public static IEnumerable<string> KeysOf(Type record) => RecordFields.Of(record).Keys;

    /// <summary>Writes a value; a record with the fields of its own class, whatever it is held as.</summary>
    public static byte[] Write<T>(T? value, bool indented = false)
    {
        var buffer = texts ?? new ArrayBufferWriter<byte>(FirstSize);
        buffer.ResetWrittenCount();
        texts = null;
        using (var writer = new Utf8JsonWriter(buffer, indented ? Lined : Plain))
        {
            JsonPlan.Of(typeof(T)).Write(writer, value);
        }

        texts = buffer.Capacity <= LargestKept ? buffer : null;
        return buffer.WrittenSpan.ToArray();
    }

    public static string WriteText<T>(T? value, bool indented = false) => Encoding.UTF8.GetString(Write(value, indented));

    private static object? Read(JsonPlan plan, ReadOnlySpan<byte> utf8, List<JsonProblem>? problems)
    {
        var place = new JsonPlace(problems is not null);
        var reader = new Utf8JsonReader(utf8.StartsWith("\uFEFF"u8) ? utf8[3..] : utf8);
        object? value = null;
        try
        {
            reader.Read();
            plan.TryRead(ref reader, place, out value);
            reader.Read();
        }
        catch (Exception broken) when (broken is JsonException or InvalidOperationException)
        {
            place.Report(reader.BytesConsumed, "valid JSON");
        }

        place.HandOver(utf8, problems);
        return value;
    }
}
