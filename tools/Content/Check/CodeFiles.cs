using System.Text.RegularExpressions;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Friends;
using Rokkaku.Game.Home;

namespace Rokkaku.Content.Check;

/// <summary>Reads the game's code for the checks.</summary>
internal static partial class CodeFiles
{
    /// <summary>The methods whose first argument names a part that must exist, written for a pattern.</summary>
    public const string PartMethods =
        $"{nameof(Node.FindByPath)}|{nameof(Node.FindDeep)}|{nameof(NodeExtensions.SetText)}|{nameof(NodeExtensions.SetPicture)}|"
        + $"{nameof(NodeExtensions.SetButtonBright)}|{nameof(NodeExtensions.ShowPart)}|"
        + $"{nameof(RewardIconFinder.SetRewardIcon)}|{nameof(PlayerFace.SetFace)}|{nameof(PlayerFace.SetProfileFace)}";

    /// <summary>The methods that return a text by its key and fill in values, written for a pattern.</summary>
    public const string TextMethods = $"""{nameof(AppText)}\.(?:{nameof(AppText.BuiltIn)}|{nameof(AppText.Common)})""";

    public static IEnumerable<(string Name, string Code)> Read(string folder) => Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
        .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"))
        .Select(file => (file, File.ReadAllText(file)));

    public static int LineAt(string code, int index) => code.AsSpan(0, index).Count('\n') + 1;

    public static int LineAt(string text, string words) => LineAt(text, Math.Max(0, text.IndexOf(words, StringComparison.Ordinal)));

    /// <summary>Returns the first argument of a call. If it is a choice with ? and :, each of its parts is returned.</summary>
    public static string[] ChoicesAt(string code, int start) =>
        Array.ConvertAll(Choice().Split(ReadUntil(",)", code, start)), choice => choice.Trim());

    /// <summary>Returns the names that the first argument of a call writes out, in quotes or with nameof.</summary>
    public static IEnumerable<string> NamesAt(string code, int start) =>
        ChoicesAt(code, start).Select(choice => Name().Match(choice))
            .Where(match => match.Success).Select(match => match.Groups[1].Value + match.Groups[2].Value);

    /// <summary>Returns all arguments of a call as one text.</summary>
    public static string ArgumentsAt(string code, int start) => ReadUntil(")", code, start);

    public static int CountArgumentsAt(string code, int start)
    {
        var count = 1;
        for (var end = start; (end += ReadUntil(",)", code, end).Length) < code.Length && code[end] == ','; end++) count++;
        return count;
    }

    /// <summary>Returns the code up to one of the given signs. Signs in quotes or brackets don't count.</summary>
    private static string ReadUntil(string signs, string code, int start)
    {
        var depth = 0;
        var isQuoted = false;
        for (var at = start; at < code.Length; at++)
        {
            if (code[at] == '"') isQuoted = !isQuoted;
            if (isQuoted) continue;
            if (depth == 0 && signs.Contains(code[at])) return code[start..at];
            depth += code[at] switch { '(' or '[' or '{' => 1, ')' or ']' or '}' => -1, _ => 0 };
        }
        return "";
    }

    [GeneratedRegex(""" \? | : """)]
    private static partial Regex Choice();

    [GeneratedRegex("""^(?:"([^"]+)"|nameof\((?:\w+\.)*(\w+)\))$""")]
    private static partial Regex Name();
}
