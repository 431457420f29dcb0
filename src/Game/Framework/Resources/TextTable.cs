using System.Globalization;
using Rokkaku.Rules.Json;

namespace Rokkaku.Game.Framework.Resources;

/// <summary>Texts by key.</summary>
public sealed class TextTable
{
    private Dictionary<string, string> textDictionary = [];

    public TextTable() { }

    public TextTable(string json) : this(RecordSerializer.Read<TextPair[]>(json)) { }

    public TextTable(TextPair[]? pairs) => Setup(pairs);

    /// <summary>Replaces all texts. If a key occurs twice, its first text counts.</summary>
    public void Setup(TextPair[]? pairs)
    {
        textDictionary = [];
        foreach (var pair in pairs ?? []) textDictionary.TryAdd(pair.key, pair.value);
    }

    /// <summary>Adds texts, which replace those with the same keys. If a key occurs twice, its last text counts.</summary>
    public void Merge(TextPair[]? pairs)
    {
        foreach (var pair in pairs ?? []) textDictionary[pair.key] = pair.value;
    }

    public string? GetText(string? key) => key is null ? null : textDictionary.GetValueOrDefault(key);

    public string? GetFormatText(string? key, params object[] args) =>
        GetText(key) is { } text ? string.Format(CultureInfo.InvariantCulture, text, args) : null;

    public sealed class TextPair
    {
        public string key = "", value = "";
    }
}
