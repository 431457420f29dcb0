namespace Rokkaku.Rules.Tests.Wire;

/// <summary>Creates rows in which every field has a value, so that tests notice a field that is forgotten or mistaken for another one.</summary>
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

    /// <summary>Converts a number to a type. For an array the number is its length.</summary>
    public static object Value(Type type, int n) => type.IsArray ? Array.CreateInstance(type.GetElementType()!, n)
        : type.IsEnum ? Enum.ToObject(type, n) : Convert.ChangeType(n, type);
}
