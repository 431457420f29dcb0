using System.Globalization;

namespace Rokkaku.Game.Server;

/// <summary>Texts by key, with their arguments filled in.</summary>
public static class AppText
{
    /// <summary>A text that is there before the master data; the key itself where there is none.</summary>
    public static string BuiltIn(string key, params object[] args)
    {
        var texts = ResourceManager.TextDatabase;
        return Fill(texts.HasBuiltInText(key) ? texts.GetBuiltInText(key) : key, args);
    }

    public static string Common(string key, params object[] args)
    {
        var texts = ResourceManager.TextDatabase;
        return Fill(texts.HasCommonText(key) ? texts.GetCommonText(key) : key, args);
    }

    // A game that stays as it was released gets the texts of later ones, and those may ask for more than it gives.
    private static string Fill(string text, object[] args) =>
        args.Length == 0 ? text : string.Format(CultureInfo.InvariantCulture, text, [.. args, "", "", ""]);
}
