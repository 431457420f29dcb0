using System.Reflection;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

internal abstract class RecordField(FieldInfo info)
{
    public string Name => info.Name;

    public JsonEncodedText Key { get; } = JsonEncodedText.Encode(info.Name);

    public static RecordField Create(FieldInfo field) =>
        (RecordField)Activator.CreateInstance(typeof(RecordField<>).MakeGenericType(field.FieldType), field)!;

    public abstract void Read(ref Utf8JsonReader reader, JsonPlace place, object record);

    public abstract void Write(Utf8JsonWriter writer, object record);
}
