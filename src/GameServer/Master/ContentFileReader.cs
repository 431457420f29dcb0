using System.Text.Json;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Master;

/// <summary>Reads tables and settings. Errors name the file, and the line of a mistake in it, for the person who runs the server.</summary>
internal static class ContentFileReader
{
    public static T Read<T>(string file, Func<string, T> parse) => Parse(file, ReadText(file), parse);

    public static string ReadText(string file) => BriefRetry.Run(() => File.ReadAllText(file), static failure =>
        failure is UnauthorizedAccessException or IOException and not (FileNotFoundException or DirectoryNotFoundException));

    /// <summary>Reads a file, or returns null if it is missing. A file that exists but can't be read doesn't count as missing.</summary>
    public static T? ReadIfExists<T>(string file, Func<string, T?> parse) where T : class
    {
        try
        {
            return Read(file, parse);
        }
        catch (Exception missing) when (missing is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }

    /// <exception cref="FormatException">The text is wrong. The message names file and line.</exception>
    public static T Parse<T>(string file, string text, Func<string, T> parse)
    {
        try
        {
            return parse(text);
        }
        catch (JsonProblemException mistake)
        {
            throw new FormatException($"{file}, {mistake.Message}", mistake);
        }
        catch (JsonException mistake)
        {
            // The message ends with the place of the mistake, where lines are counted from 0. Replaces that by the usual line number.
            var words = mistake.Message.Split(" Path:")[0].Split(" LineNumber:")[0];
            throw new FormatException($"{file}, line {mistake.LineNumber + 1}: {words}", mistake);
        }
    }

    public static void Parse(string file, string text, Action<string> parse) => Parse<object?>(file, text, _ =>
    {
        parse(text);
        return null;
    });
}
