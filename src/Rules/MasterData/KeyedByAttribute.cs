using System.Reflection;

namespace Rokkaku.Rules.MasterData;

/// <summary>Names the key field of a table's rows. A changed row replaces the one with the same key.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeyedByAttribute(string fieldName) : Attribute
{
    private readonly string fieldName = fieldName;

    /// <summary>Returns the key field of a table's rows; null if the table has no such attribute.</summary>
    public static FieldInfo? FindKeyField(FieldInfo table) =>
        table.GetCustomAttribute<KeyedByAttribute>() is { } key ? table.FieldType.GetElementType()!.GetField(key.fieldName) : null;
}
