using System.Text;
using System.Text.RegularExpressions;

namespace Rokkaku.Content.Check;

/// <summary>Checks marks like {0} in texts: they must be readable, and the code must give a value for each.</summary>
public static partial class TextPlaceholders
{
    /// <param name="texts">The files with the texts.</param>
    /// <param name="code">The folder of the code that shows the texts.</param>
    public static IEnumerable<Platform.Assets.ContentMistake> Check(IEnumerable<string> texts, string code)
    {
        var given = (from file in CodeFiles.Read(code)
                     from call in TextCall().Matches(file.Code)
                     let start = call.Index + call.Length
                     from key in CodeFiles.NamesAt(file.Code, start)
                     select (key, Count: CodeFiles.CountArgumentsAt(file.Code, start) - 1))
                         .ToLookup(static call => call.key, static call => call.Count);
        return from file in texts
               from text in CodeNames.ReadTexts(file)
               let most = given[text.Key].DefaultIfEmpty(int.MaxValue).Min()
               where !(CountMarks(text.Value) <= most)
               select new Platform.Assets.ContentMistake(
                   file, CodeFiles.LineAt(File.ReadAllText(file), $"\"{text.Key}\""), text.Key,
                   most == int.MaxValue
                       ? "a mark like {0} can't be read"
                       : $"a mark like {{0}} can't be read, or there are more than the code's {most} values");
    }

    /// <summary>Returns how many values a text needs, or null if one of its marks is broken.</summary>
    private static int? CountMarks(string text)
    {
        try
        {
            return CompositeFormat.Parse(text).MinimumArgumentCount;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    [GeneratedRegex($"""{CodeFiles.TextMethods}\(""")]
    private static partial Regex TextCall();
}
