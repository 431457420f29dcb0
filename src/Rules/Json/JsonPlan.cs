using System.Collections.Concurrent;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>
/// Reads and writes the values of one type. One object is made for each type and reused. Values are boxed: generic code would have to be
/// compiled for each type while the game starts.
/// </summary>
internal abstract class JsonPlan
{
    private static readonly ConcurrentDictionary<Type, JsonPlan> Known = new();

    public static JsonPlan Of(Type type) => Known.GetOrAdd(type, Create);

    /// <summary>Reads the value at the reader's position. Returns false if there is no value that fits.</summary>
    public abstract bool TryRead(ref Utf8JsonReader reader, JsonPlace place, out object? value);

    public abstract void Write(Utf8JsonWriter writer, object? value);

    /// <summary>Reports the value at the reader's position as a problem, and skips it. Always returns false.</summary>
    protected static bool Misfit(ref Utf8JsonReader reader, JsonPlace place, string expected)
    {
        place.Report(reader.TokenStartIndex, expected);
        reader.Skip();
        return false;
    }

    private static JsonPlan Create(Type type) => type switch
    {
        { IsEnum: true } => new EnumPlan(type),
        { IsSZArray: true } => new ArrayPlan(type.GetElementType()!),
        _ when type == typeof(string) => new TextPlan(),
        _ when type == typeof(bool) => new FlagPlan(),
        { IsPrimitive: true } => NumberPlan.Of(type),
        { IsClass: true } => new RecordPlan(type),
        _ => throw new NotSupportedException($"{type} has no JSON form."),
    };
}
