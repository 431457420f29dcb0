/*
 * Reads and writes numbers of type T without boxing, through two functions that the creator
 * supplies.
 */
using System.Numerics;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal sealed class NumberPlan<T>(NumberPlan<T>.Reading read, Action<Utf8JsonWriter, T> write) : JsonPlan<T>
    where T : struct, INumber<T>, IMinMaxValue<T>
{
    /// <summary>
    /// One divided by two tells the types apart: it is 0 for whole types, which is an integer, but
    /// 0.5 for float and double.
    /// </summary>
    private static readonly string Expected = T.IsInteger(T.One / (T.One + T.One))
        ? $"a whole number from {T.MinValue} to {T.MaxValue}"
        : "a number";

    public delegate bool Reading(ref Utf8JsonReader reader, out T value);

    public override bool TryRead(ref Utf8JsonReader reader, JsonPlace place, out T value)
    {
        // A number that the reading function refuses, such as 1.5 for an int, fails the first case
        // and falls through to Misfit. A null gives false without a report.
        value = default;
        return reader.TokenType switch
        {
            JsonTokenType.Number when read(ref reader, out value) => true,
            JsonTokenType.Null => false,
            _ => Misfit(ref reader, place, Expected),
        };
    }

    public override void Write(Utf8JsonWriter writer, T value) => write(writer, value);
}
