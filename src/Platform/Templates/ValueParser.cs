/*
 * Turns the text of a value into an object of a requested type, or describes the form such a text
 * should have. Parse handles strings, booleans, colours, enums and whole numbers one by one; any
 * other type goes through ParseNumbers, which splits the text into floats, and ConvertNumbers,
 * which picks a result by their count and the type. Bad text gives null rather than an exception,
 * so a caller can report it with DescribeFormat. Number parsing uses the invariant culture, so the
 * computer's language settings don't change the result.
 */
using System.Globalization;

namespace Rokkaku.Platform.Templates;

/// <summary>Reads single values as content files write them: "12", "0 40", "#F7ECD8", "Centre".</summary>
public static class ValueParser
{
    /// <summary>
    /// Allows a sign, a decimal point and an exponent, but no thousands separators.
    /// </summary>
    private const NumberStyles NumberStyle = NumberStyles.Float;
    /// <summary>
    /// As the comma separates numbers, "1,5" is two numbers and not one and a half.
    /// </summary>
    private static readonly char[] Separators = [' ', ',', '\t', '\n'];

    /// <summary>Returns the value, or null if the text isn't one of this type.</summary>
    public static object? Parse(Type type, string text)
    {
        // A boxed nullable is just its boxed value, so float and float? can share one path.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return bool.TryParse(text, out var b) ? b : null;
        if (type == typeof(Colour)) return Colour.TryParse(text, out var c) ? c : null;
        if (type.IsEnum) return ParseEnum(type, text);
        if (type == typeof(int)) return int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var i) ? i : null;
        if (type == typeof(long)) return long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var l) ? l : null;
        // Only digits pass here: "+5" and " 5" give null, though both are valid for int and long.
        if (type == typeof(ulong)) return ulong.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var u) ? u : null;
        return ParseNumbers(text) is { } numbers ? ConvertNumbers(type, numbers) : null;
    }

    /// <summary>Describes what a text for this type should look like, for messages about mistakes.</summary>
    public static string DescribeFormat(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Long enums are cut to their first forty names to keep the message readable.
        if (type.IsEnum) return "one of " + string.Join(", ", Enum.GetNames(type).Take(40));
        if (type == typeof(bool)) return "true or false";
        if (type == typeof(Colour)) return "a colour like #F7ECD8 or #F7ECD880";
        if (type == typeof(int) || type == typeof(long) || type == typeof(ulong)) return "a whole number";
        if (type == typeof(float) || type == typeof(double)) return "a number";
        if (type == typeof(Vector2)) return "two numbers";
        if (type == typeof(Vector3)) return "three numbers";
        return type == typeof(Vector4) ? "four numbers" : $"a {type.Name}";
    }

    /// <summary>
    /// Returns null if any part isn't a number. Repeated separators count as one, so "1,,2" gives 1
    /// and 2, and a blank text gives an empty array, not null.
    /// </summary>
    public static float[]? ParseNumbers(string text)
    {
        var parts = text.Split(Separators, StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyle, CultureInfo.InvariantCulture, out numbers[i])) return null;
        return numbers;
    }

    /// <summary>
    /// One number fills all parts of a Vector2 or Vector3: "2" becomes (2, 2, 2). Two numbers for a
    /// Vector3 leave its Z at 0, so "3 4" becomes (3, 4, 0). A Vector4 needs all four. Other pairs
    /// of count and type, including no numbers at all, give null.
    /// </summary>
    private static object? ConvertNumbers(Type type, float[] n) => n.Length switch
    {
        1 when type == typeof(float) => n[0],
        1 when type == typeof(double) => (double)n[0],
        1 when type == typeof(Vector2) => new Vector2(n[0]),
        1 when type == typeof(Vector3) => new Vector3(n[0]),
        2 when type == typeof(Vector2) => new Vector2(n[0], n[1]),
        2 when type == typeof(Vector3) => new Vector3(n[0], n[1], 0),
        3 when type == typeof(Vector3) => new Vector3(n[0], n[1], n[2]),
        4 when type == typeof(Vector4) => new Vector4(n[0], n[1], n[2], n[3]),
        _ => null,
    };

    // The text must begin with a letter, as a number could hide a typing mistake. Several names, separated by commas, are combined as flags.
    private static object? ParseEnum(Type type, string text) =>
        text.Length > 0 && char.IsAsciiLetter(text[0]) && Enum.TryParse(type, text, out var value) ? value : null;
}
