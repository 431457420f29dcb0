using System.Collections.Concurrent;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>
/// Reads and writes the values of one type. <see cref="Of"/> keeps one codec for each type. Values are boxed: generic code would
/// have to be compiled for many types while the game starts.
/// </summary>
internal abstract class JsonCodec
{
    private static readonly ConcurrentDictionary<Type, JsonCodec> Cache = new();

    public static JsonCodec Of(Type type) => Cache.GetOrAdd(type, Create);

    /// <summary>Reads the value at the reader's position. Returns false only if the value doesn't fit the type.</summary>
    public abstract bool TryRead(ref Utf8JsonReader reader, JsonReadContext place, out object? value);

    public abstract void Write(Utf8JsonWriter writer, object? value);

    /// <summary>Reports the value at the reader's position as a problem, and skips it. Always returns false.</summary>
    protected static bool ReportMismatch(ref Utf8JsonReader reader, JsonReadContext place, string expected)
    {
        place.Report(reader.TokenStartIndex, expected);
        reader.Skip();
        return false;
    }

    private static JsonCodec Create(Type type) => type switch
    {
        { IsEnum: true } => new EnumCodec(type),
        { IsSZArray: true } => new ArrayCodec(type.GetElementType()!),
        _ when type == typeof(string) => new StringCodec(),
        _ when type == typeof(bool) => new BoolCodec(),
        { IsPrimitive: true } => NumberCodec.Of(type),
        { IsClass: true } => new RecordCodec(type),
        _ => throw new NotSupportedException($"{type} has no JSON form."),
    };
}
