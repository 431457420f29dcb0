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

    // A text may come from a later release, and use more arguments than this one passes. Up to three of them are left empty.
    private static string FillArguments(string text, object[] args) =>
        args.Length == 0 ? text : string.Format(CultureInfo.InvariantCulture, text, [.. args, "", "", ""]);
}
