/*
 * Keeps texts in an array whose index is the text's number, so numbers without a text leave null
 * entries.
 */
using System.Globalization;
using Rokkaku.Rules.Json;

namespace Rokkaku.Game.Framework.Resources;

/// <summary>Texts by number.</summary>
public sealed class TextList
{
    private string?[] textList = [];

    public TextList(string json) : this(RecordSerializer.Read<TextPair[]>(json) ?? []) { }

    public TextList(TextPair[] pairs) => Setup(pairs);

    /// <exception cref="ArgumentException">A number is negative or occurs twice. The list keeps its old texts.</exception>
    public void Setup(TextPair[] pairs)
    {
        // The highest number sets the length: 2 and 5 give six entries. DefaultIfEmpty lets an
        // empty input through as 0, and Math.Max keeps the length at 1 if all numbers are
        // negative, so that the loop can report them.
        var texts = new string?[Math.Max(0, pairs.Select(p => p.index).DefaultIfEmpty().Max()) + 1];
        foreach (var pair in pairs)
        {
            if (pair.index < 0 || texts[pair.index] is not null)
                throw new ArgumentException($"The number {pair.index} can't stand here.", nameof(pairs));
            texts[pair.index] = pair.value;
        }
        textList = texts;
    }

    public string? GetText(int index) => Utils.SafeAt(textList, index, null);

    public string? GetFormatText(int index, params object[] args) =>
        GetText(index) is { } text ? string.Format(CultureInfo.InvariantCulture, text, args) : null;

    public sealed class TextPair
    {
        public int index;
        public string value = "";
    }
}
