/*
 * Picks the plan that reads and writes the values of a type, and returns it as an object because
 * the type is known only at run time. Create looks in Scalars first, whose plans are shared by all
 * callers and must hold no state of a single read. For other types, Make closes a generic plan
 * over the type by reflection, so each such call gives a new object.
 */
namespace Rokkaku.Rules.Json;

internal static class JsonPlans
{
    private static readonly Dictionary<Type, object> Scalars = new()
    {
        [typeof(int)] = new NumberPlan<int>(
            (ref reader, out value) => reader.TryGetInt32(out value), (writer, value) => writer.WriteNumberValue(value)),
        [typeof(long)] = new NumberPlan<long>(
            (ref reader, out value) => reader.TryGetInt64(out value), (writer, value) => writer.WriteNumberValue(value)),
        [typeof(uint)] = new NumberPlan<uint>(
            (ref reader, out value) => reader.TryGetUInt32(out value), (writer, value) => writer.WriteNumberValue(value)),
        [typeof(ulong)] = new NumberPlan<ulong>(
            (ref reader, out value) => reader.TryGetUInt64(out value), (writer, value) => writer.WriteNumberValue(value)),
        [typeof(float)] = new NumberPlan<float>(
            (ref reader, out value) => reader.TryGetSingle(out value), (writer, value) => writer.WriteNumberValue(value)),
        [typeof(double)] = new NumberPlan<double>(
            (ref reader, out value) => reader.TryGetDouble(out value), (writer, value) => writer.WriteNumberValue(value)),
        [typeof(bool)] = new FlagPlan(),
        [typeof(string)] = new TextPlan(),
    };

    public static object Create(Type type)
    {
        if (Scalars.TryGetValue(type, out var plan))
        {
            return plan;
        }

        // The order matters. An array is also a class, so it must be tested before IsClass: int[]
        // gives an ArrayPlan for int, not a RecordPlan. A string is a class, too, but Scalars has
        // caught it above.
        return type switch
        {
            { IsEnum: true } => Make(typeof(EnumPlan<>), type),
            { IsSZArray: true } => Make(typeof(ArrayPlan<>), type.GetElementType()!),
            { IsClass: true } => Make(typeof(RecordPlan<>), type),
            _ => throw new NotSupportedException($"{type} has no JSON form."),
        };
    }

    private static object Make(Type plan, Type argument) => Activator.CreateInstance(plan.MakeGenericType(argument))!;
}
