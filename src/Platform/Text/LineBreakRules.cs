using System.Buffers;
using System.Globalization;

namespace Rokkaku.Platform.Text;

/// <summary>
/// Where a Japanese text should break into lines: usually not before signs like "。" and "）", not after an opening bracket, and within a Latin
/// word or number only after a hyphen.
/// </summary>
public static class LineBreakRules
{
    /// <summary>The fraction of the width that a line must usually fill so that it may end early at a pause, as after "、".</summary>
    public const float MinFillAtPause = 0.4f;

    /// <summary>
    /// A line without a suitable pause ends at the beginning of a word if it then fills more than this fraction of the width. If a text would have to
    /// shrink to fit, this fraction is first tried in place of <see cref="MinFillAtPause"/>.
    /// </summary>
    public const float MinFillAtWordStart = 0.6f;

    /// <summary>
    /// The fraction of the width that a line must fill so that it may end early, after a sentence or at a pause. Lines end this early only if the
    /// text then has fewer torn phrases than otherwise, or as many without needing more lines.
    /// </summary>
    public const float MinFillAtSentenceEnd = 0.2f;

    /// <summary>The fraction of their size to which letters may shrink so that no word is broken.</summary>
    public const float MinScaleForWholeWords = 0.85f;

    private static readonly SearchValues<char> NeverFirst = SearchValues.Create(
        "、。，．,.・：；:;？！?!‼⁇⁈⁉ヽヾゝゞ々ー～〜…‥）)］]｝}」』】〕〉》〙〗”’％%‰℃°ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ");

    private static readonly SearchValues<char> NeverLast = SearchValues.Create("（(［[｛{「『【〔〈《〘〖“‘￥¥$#");

    /// <summary>Whether a new line may start with this letter.</summary>
    public static bool CanStart(string text, int index)
    {
        char last = text[index - 1], first = text[index];
        if (first == ' ' || char.IsLowSurrogate(first) || IsCombiningMark(first)) return false;
        if (last is ' ' or '　' or '-' || (first == '…' && EndsSentence(last))) return true;
        return !NeverFirst.Contains(first) && !NeverLast.Contains(last) && !(IsPartOfLatinWord(last) && IsPartOfLatinWord(first));
    }

    /// <summary>Whether a reader pauses after this letter. A single "…" after a sentence or space is no pause: it begins the next sentence.</summary>
    public static bool IsPause(string text, int index)
    {
        var (before, next) = (index > 0 ? text[index - 1] : ' ', index + 1 < text.Length ? text[index + 1] : ' ');
        return text[index] switch
        {
            ' ' or '　' or '、' => true,
            '…' => !(before is ' ' or '　' || EndsSentence(before)) && next != '…' && !EndsSentenceOrBracket(next),
            var letter => EndsSentence(letter) && !EndsSentenceOrBracket(next),
        };
    }

    /// <summary>Whether a word is likely to begin with this letter: it is a kanji or katakana, and follows hiragana.</summary>
    public static bool BeginsWord(string text, int index) =>
        text[index - 1] is >= 'ぁ' and <= 'ゖ' && text[index] is >= 'ァ' and <= 'ヺ' or >= '一' and <= '鿿';

    /// <summary>Whether a line break before this letter may split a word, or separate it from its ending.</summary>
    public static bool SplitsWord(string text, int index) =>
        !IsPause(text, index - 1) && !BeginsWord(text, index) && !NeverLast.Contains(text[index]);

    /// <summary>Whether a sentence ends before this letter, with "。", "！" or "？". An opening "（" still belongs to the sentence.</summary>
    public static bool IsAfterSentence(string text, int index) => text[index] != '（' && text.AsSpan(0, index).TrimEnd(' ') is [.., '。' or '！' or '？'];

    private static bool EndsSentence(char letter) => letter is '。' or '！' or '？' or '!' or '?';

    private static bool EndsSentenceOrBracket(char letter) => EndsSentence(letter) || letter is '」' or '）';

    private static bool IsPartOfLatinWord(char letter) => letter < 0x2E80 && !char.IsWhiteSpace(letter) && !char.IsSurrogate(letter);

    private static bool IsCombiningMark(char letter) => letter > 0x2FF && char.GetUnicodeCategory(letter) == UnicodeCategory.NonSpacingMark;
}
