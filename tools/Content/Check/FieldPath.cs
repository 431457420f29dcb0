using System.Reflection;
using Rokkaku.Rules.Json;

namespace Rokkaku.Content.Check;

/// <summary>
/// Finds a field in the rows of a table, such as m_story_card.MissionIds.EnemyId. Lists on the way are searched,
/// and # stands for one or more characters at the end, such as a number.
/// </summary>
internal sealed class FieldPath
{
    private readonly string table;
    private readonly string[] parts;

    public FieldPath(string path)
    {
        parts = path.Split('.');
        table = parts[0];
        parts = parts[1..];
        if (Fields(RowType(table), parts[0]).Length == 0) throw new ArgumentException($"No table has the field {path}.", nameof(path));
    }

    /// <summary>Returns all values of the field, each with the field's name and the row of the table that holds it.</summary>
    public IEnumerable<(object Row, string Field, object Value)> Values(TableFiles files) =>
        from row in files.RowsOf(table).Cast<object>()
        from found in Walk(row, 0)
        select (row, found.Field, found.Value);

    private static Type RowType(string table)
    {
        var type = typeof(ContentTables).GetField(table)?.FieldType ?? throw new ArgumentException($"There is no table {table}.");
        return type.GetElementType() ?? type;
    }

    private static FieldInfo[] Fields(Type type, string name) => [.. RecordSerializer.KeysOf(type)
        .Where(key => name.EndsWith('#') ? key.StartsWith(name[..^1], StringComparison.Ordinal) && key.Length >= name.Length : key == name)
        .Select(key => type.GetField(key)!)];

    private IEnumerable<(string Field, object Value)> Walk(object record, int depth) =>
        from field in Fields(record.GetType(), parts[depth])
        from value in Items(field.GetValue(record))
        from found in depth == parts.Length - 1
            ? [(field.Name, value)]
            : Walk(value, depth + 1).Select(inner => ($"{field.Name}.{inner.Field}", inner.Value))
        select found;

    private static IEnumerable<object> Items(object? value) => value switch
    {
        null => [],
        Array items => items.Cast<object>(),
        _ => [value],
    };
}
