using System.Collections.Concurrent;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>
/// How values of one type are read and written; made once for each type. It handles them boxed, as fields are set, since
/// code that is generic in them would have to be compiled anew for each type while the game starts.
/// </summary>
internal abstract class JsonPlan
{
    private static readonly ConcurrentDictionary<Type, JsonPlan> Known = new();

    public static JsonPlan Of(Type type) => Known.GetOrAdd(type, Create);

    /// <summary>Reads the value that the reader stands on; false if there is none to take over.</summary>
    public abstract bool TryRead(ref Utf8JsonReader reader, JsonPlace place, out object? value);

    public abstract void Write(Utf8JsonWriter writer, object? value);

    /// <summary>Reports the present value and passes over it.</summary>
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
