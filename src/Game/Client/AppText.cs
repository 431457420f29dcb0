using System.Globalization;

namespace Rokkaku.Game.Client;

/// <summary>Returns texts by key, with their arguments filled in.</summary>
public static class AppText
{
    /// <summary>Returns a text that is available before the master data. If there is none, it returns the key itself.</summary>
    public static string BuiltIn(string key, params object[] args)
    {
        var texts = ResourceManager.TextDatabase;
        return FillArguments(texts.HasBuiltInText(key) ? texts.GetBuiltInText(key) : key, args);
    }

    public static string Common(string key, params object[] args)
    {
        var texts = ResourceManager.TextDatabase;
        return FillArguments(texts.HasCommonText(key) ? texts.GetCommonText(key) : key, args);
    }

    // Texts of a later release may use up to three arguments more than a call passes: these stay empty. Without arguments, the text isn't formatted.
    private static string FillArguments(string text, object[] args) =>
        args.Length == 0 ? text : string.Format(CultureInfo.InvariantCulture, text, [.. args, "", "", ""]);
}
