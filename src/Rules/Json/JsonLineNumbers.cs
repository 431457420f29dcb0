using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>Finds the lines of records and keys in a JSON text that is a list of records or a single one.</summary>
public static class JsonLineNumbers
{
    /// <summary>Returns the line of the record at an index or, if the record has the given key, the line of that key.</summary>
    public static int Find(ReadOnlySpan<byte> utf8, int index, string? key = null)
    {
        var reader = new Utf8JsonReader(utf8);
        reader.Read();
        if (reader.TokenType == JsonTokenType.StartArray)
        {
            reader.Read();
            for (var passed = 0; passed < index; passed++)
            {
                reader.Skip();
                reader.Read();
            }
        }

        return LineAt(utf8, FindKeyByteOffset(reader, key) ?? reader.TokenStartIndex);
    }

    internal static int LineAt(ReadOnlySpan<byte> utf8, long position) =>
        utf8[..(int)Math.Min(position, utf8.Length)].Count((byte)'\n') + 1;

    private static long? FindKeyByteOffset(Utf8JsonReader reader, string? key)
    {
        while (key is not null && reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            if (reader.ValueTextEquals(key)) return reader.TokenStartIndex;

            reader.Skip();
        }

        return null;
    }
}
