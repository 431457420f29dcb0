using System.Reflection;

namespace Rokkaku.Rules.MasterData;

/// <summary>The field by which the rows of a table are known: a changed row takes the place of the one with the same key.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowKeyAttribute(string field) : Attribute
{
    private readonly string field = field;

    /// <summary>The field of the table's rows; none when several rows may have the same.</summary>
    public static FieldInfo? Of(FieldInfo table) =>
        table.GetCustomAttribute<RowKeyAttribute>() is { } key ? table.FieldType.GetElementType()!.GetField(key.field) : null;
}
