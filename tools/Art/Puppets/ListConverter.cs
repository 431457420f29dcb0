using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Rokkaku.Art.Puppets;

/// <summary>Reads a record that is written as a list: its values in the order of the constructor, the last ones optional.</summary>
internal sealed class ListConverter<T> : JsonConverter<T>
{
    private static readonly ConstructorInfo Constructor = typeof(T).GetConstructors()[0];

    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        using var list = JsonDocument.ParseValue(ref reader);
        var values = list.RootElement;
        var arguments = Constructor.GetParameters().Select((parameter, i) => i < values.GetArrayLength()
            ? values[i].Deserialize(parameter.ParameterType, options)
            : parameter.DefaultValue);
        return (T)Constructor.Invoke([.. arguments]);
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        throw new NotSupportedException("Recipes are only read.");
}
