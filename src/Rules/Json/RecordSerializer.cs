using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>
/// Reads and writes records as JSON. The keys are the names of a record's public fields: first those of its base class, then its own, in the
/// order of declaration. Enumerations are written as whole numbers. Properties and readonly fields are left out.
/// </summary>
public static class RecordSerializer
{
    private const int InitialBufferSize = 4096;
    private const int MaxKeptBufferSize = 256 * 1024;

    private static readonly JsonWriterOptions CompactJsonOptions = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static readonly JsonWriterOptions IndentedJsonOptions = CompactJsonOptions with { Indented = true, NewLine = "\n" };

    /// <summary>The buffer in which this thread writes JSON. It is reused unless it has grown large.</summary>
    [ThreadStatic]
    private static ArrayBufferWriter<byte>? writeBuffer;

    /// <summary>
    /// Reads a new value. Without a list for problems, throws the first problem as an exception, and ignores unknown keys. With a list, adds all
    /// problems to it, also unknown keys and nulls, and reads what fits. But an error of syntax ends the reading.
    /// </summary>
    public static T? Read<T>(ReadOnlySpan<byte> utf8, List<JsonProblem>? problems = null) =>
        Read(JsonCodec.Of(typeof(T)), utf8, problems) is T value ? value : default;

    public static T? Read<T>(string text) => Read<T>(Encoding.UTF8.GetBytes(text));

    /// <summary>Reads JSON into an existing record. Fields that the text lacks keep their values.</summary>
    public static void ReadInto(object target, ReadOnlySpan<byte> utf8, List<JsonProblem>? problems = null) =>
        Read(new OverwriteCodec(target), utf8, problems);

    /// <summary>Reads JSON into one field of an existing record.</summary>
    public static void ReadIntoField(object target, string key, ReadOnlySpan<byte> utf8, List<JsonProblem>? problems = null) =>
        Read(new FieldOverwriteCodec(target, key), utf8, problems);

    /// <summary>Returns the JSON keys of a record's class, in their order.</summary>
    public static IEnumerable<string> KeysOf(Type record) => RecordFields.Of(record).Names;

    /// <summary>Writes a value as JSON. A record has all fields of its actual class, even if <typeparamref name="T"/> is a base class.</summary>
    public static byte[] Write<T>(T? value, bool indented = false)
    {
        var buffer = writeBuffer ?? new ArrayBufferWriter<byte>(InitialBufferSize);
        buffer.ResetWrittenCount();
        writeBuffer = null;
        using (var writer = new Utf8JsonWriter(buffer, indented ? IndentedJsonOptions : CompactJsonOptions))
            JsonCodec.Of(typeof(T)).Write(writer, value);

        writeBuffer = buffer.Capacity <= MaxKeptBufferSize ? buffer : null;
        return buffer.WrittenSpan.ToArray();
    }

    public static string WriteText<T>(T? value, bool indented = false) => Encoding.UTF8.GetString(Write(value, indented));

    private static object? Read(JsonCodec plan, ReadOnlySpan<byte> utf8, List<JsonProblem>? problems)
    {
        var place = new JsonReadContext(problems is not null);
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

        place.ReportProblems(utf8, problems);
        return value;
    }
}
