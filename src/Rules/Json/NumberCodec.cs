/*
 * Reads and writes boxed numbers of six types with one class. Of picks a description, a reading
 * and a writing function for the type. TryRead uses the first two and Write the last. A null from
 * the reading function means that the number didn't fit.
 */
using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal sealed class NumberCodec(string expected, NumberCodec.Reading read, Action<Utf8JsonWriter, object> write) : JsonCodec
{
    /// <summary>Reads a number. If it doesn't fit the type, returns infinity for float and double, and null for all other types.</summary>
    public delegate object? Reading(ref Utf8JsonReader reader);

    /// <summary>
    /// Hides the inherited Of. The types of the two functions in an entry must agree, because
    /// unboxing needs the exact type: a boxed int can't be cast to long.
    /// </summary>
    public static new NumberCodec Of(Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Int32 => new(
            DescribeWholeNumber(int.MinValue, int.MaxValue),
            (ref reader) => reader.TryGetInt32(out var value) ? value : null,
            (writer, value) => writer.WriteNumberValue((int)value)),
        TypeCode.UInt32 => new(
            DescribeWholeNumber(0, uint.MaxValue),
            (ref reader) => reader.TryGetUInt32(out var value) ? value : null,
            (writer, value) => writer.WriteNumberValue((uint)value)),
        TypeCode.Int64 => new(
            DescribeWholeNumber(long.MinValue, long.MaxValue),
            (ref reader) => reader.TryGetInt64(out var value) ? value : null,
            (writer, value) => writer.WriteNumberValue((long)value)),
        TypeCode.UInt64 => new(
            DescribeWholeNumber(0, ulong.MaxValue),
            (ref reader) => reader.TryGetUInt64(out var value) ? value : null,
            (writer, value) => writer.WriteNumberValue((ulong)value)),
        TypeCode.Single => new(
            "a number",
            (ref reader) => reader.TryGetSingle(out var value) ? value : null,
            (writer, value) => writer.WriteNumberValue((float)value)),
        TypeCode.Double => new(
            "a number",
            (ref reader) => reader.TryGetDouble(out var value) ? value : null,
            (writer, value) => writer.WriteNumberValue((double)value)),
        _ => throw new NotSupportedException($"{type} has no JSON form."),
    };

    public override bool TryRead(ref Utf8JsonReader reader, JsonReadContext place, out object? value)
    {
        // For an int, 3000000000 and 1.5 both give null here, while the token stays a Number, so
        // the next line reports them with the expected range.
        value = reader.TokenType == JsonTokenType.Number ? read(ref reader) : null;
        // A JSON null returns false without a report, so that RecordField leaves the field as it
        // was.
        return value is not null || (reader.TokenType != JsonTokenType.Null && ReportMismatch(ref reader, place, expected));
    }

    /// <summary>
    /// The value must not be null, as the writing functions unbox it.
    /// </summary>
    public override void Write(Utf8JsonWriter writer, object? value) => write(writer, value!);

    /// <summary>
    /// A long for the lower and a ulong for the upper bound cover the ranges of all four whole
    /// types.
    /// </summary>
    private static string DescribeWholeNumber(long least, ulong most) => $"a whole number from {least} to {most}";
}
