namespace Rokkaku.Rules.Tests.Wire;

/// <summary>Rows whose fields all hold something, so that none can be forgotten or taken for another one.</summary>
internal static class FilledRow
{
    public static T Of<T>() => (T)Of(typeof(T));

    public static object Of(Type type)
    {
        var row = Activator.CreateInstance(type)!;
        foreach (var (n, field) in type.GetFields().Where(static field => !field.IsStatic).Index())
            field.SetValue(row, Value(field.FieldType, n + 1));
        return row;
    }

    /// <summary>A number as that type; an array has so many places.</summary>
    public static object Value(Type type, int n) => type.IsArray ? Array.CreateInstance(type.GetElementType()!, n)
        : type.IsEnum ? Enum.ToObject(type, n) : Convert.ChangeType(n, type);
}
