using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>How values of one type are read and written; made once for each type.</summary>
internal abstract class JsonPlan<T>
{
    private static JsonPlan<T>? instance;

    public static JsonPlan<T> Instance => instance ??= (JsonPlan<T>)JsonPlans.Create(typeof(T));

    /// <summary>Reads the value that the reader stands on; false if there is none to take over.</summary>
    public abstract bool TryRead(ref Utf8JsonReader reader, JsonPlace place, out T? value);

    public abstract void Write(Utf8JsonWriter writer, T? value);

    /// <summary>Reports the present value and passes over it.</summary>
    protected static bool Misfit(ref Utf8JsonReader reader, JsonPlace place, string expected)
    {
        place.Report(reader.TokenStartIndex, expected);
        reader.Skip();
        return false;
    }
}
