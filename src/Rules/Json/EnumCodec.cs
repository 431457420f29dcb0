/*
 * Stores enumerations as whole numbers, reading them through the codec for long.
 */
using System.Globalization;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal sealed class EnumCodec(Type type) : JsonCodec
{
    private static readonly JsonCodec UnderlyingNumberCodec = Of(typeof(long));

    public override bool TryRead(ref Utf8JsonReader reader, JsonReadContext place, out object? value)
    {
        var fits = UnderlyingNumberCodec.TryRead(ref reader, place, out var number);
        // ToObject doesn't check that the enumeration defines the number, so unknown numbers are
        // kept and written back unchanged.
        value = fits ? Enum.ToObject(type, number!) : null;
        return fits;
    }

    public override void Write(Utf8JsonWriter writer, object? value) =>
        writer.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));
}
