/*
 * Maps the keys of a JSON object to the public fields of a class, for reading and writing. Of
 * builds the list once for a type and caches it, so it must not change afterwards. ReadInto finds
 * the field for each key and lets it read its value, while the context tracks the path for problem
 * reports.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>The fields of a class that appear in its JSON, in the order in which they are written.</summary>
internal sealed class RecordFields
{
    private static readonly ConcurrentDictionary<Type, RecordFields> Cache = new();

    private readonly RecordField[] fields;

    private RecordFields(Type type) => fields = Array.ConvertAll(GetFieldsBaseFirst(type), info => new RecordField(info));

    public static RecordFields Of(Type type) => Cache.GetOrAdd(type, static type => new RecordFields(type));

    public IEnumerable<string> Names => fields.Select(known => known.Name);

    public RecordField GetField(string key) => Array.Find(fields, field => field.Name == key)
        ?? throw new ArgumentException($"There is no field {key}.", nameof(key));

    public void ReadInto(ref Utf8JsonReader reader, JsonReadContext place, object target)
    {
        // Expects the reader at the opening brace. Enter comes first, so that the keys are set on
        // this object's own level of the path. If the reader throws, Leave isn't reached, and the
        // syntax error is reported with the nested path.
        place.Enter();
        var next = 0;
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var field = FindField(ref reader, ref next);
            if (field is null)
            {
                SkipUnknown(ref reader, place);
                continue;
            }

            // Moves from the key to its value. The field must leave the reader at the last token
            // of that value, because the loop then reads the next key.
            reader.Read();
            place.SetPathMember(field.Name);
            field.Read(ref reader, place, target);
        }

        place.Leave();
    }

    public void Write(Utf8JsonWriter writer, object record)
    {
        writer.WriteStartObject();
        foreach (var field in fields) field.Write(writer, record);

        writer.WriteEndObject();
    }

    private static FieldInfo[] GetFieldsBaseFirst(Type? type)
    {
        if (type is null) return [];

        // GetFields promises no order, so the metadata tokens restore that of declaration.
        // DeclaredOnly keeps inherited fields from appearing twice, as the recursion adds them in
        // front.
        var own = type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly);
        Array.Sort(own, (field, other) => field.MetadataToken.CompareTo(other.MetadataToken));
        return [.. GetFieldsBaseFirst(type.BaseType), .. Array.FindAll(own, field => !field.IsInitOnly)];
    }

    private static void SkipUnknown(ref Utf8JsonReader reader, JsonReadContext place)
    {
        if (place.IsStrict)
        {
            place.SetPathMember(reader.GetString()!);
            place.Report(reader.TokenStartIndex, "a known key");
        }

        // From a key, Skip passes over the whole value, with all that is nested in it.
        reader.Skip();
    }

    /// <summary>Finds the field for the key at the reader's position. As keys are mostly in order, it starts after the last field found.</summary>
    private RecordField? FindField(ref Utf8JsonReader reader, ref int next)
    {
        for (var tried = 0; tried < fields.Length; tried++)
        {
            // With three fields and the last one just found, next is 3 and wraps to 0. An unknown
            // key tries all three and ends at the same place, so the order isn't lost.
            next = next >= fields.Length ? 0 : next;
            var field = fields[next++];
            if (field.IsAt(ref reader)) return field;
        }

        return null;
    }
}
