using System.Buffers;
using System.Globalization;

namespace Rokkaku.Platform.Text;

/// <summary>Where a Japanese line may end: anywhere but within a Latin word or number, before a closing sign or after an opening one.</summary>
public static class LineRules
{
    /// <summary>From this share of its width on a line rather ends at a pause than within a phrase.</summary>
    public const float WellFilled = 0.4f;

    /// <summary>The same where the text would else have to shrink.</summary>
    public const float Fuller = 0.6f;

    /// <summary>The same at the end of a sentence, and at any pause when that costs no further line.</summary>
    public const float Short = 0.2f;

    /// <summary>How small letters may become for a word that would else be torn.</summary>
    public const float Smaller = 0.85f;

    private static readonly SearchValues<char> NeverFirst = SearchValues.Create(
        "、。，．,.・：；:;？！?!‼⁇⁈⁉ヽヾゝゞ々ー～〜…‥）)］]｝}」』】〕〉》〙〗”’％%‰℃°ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ");

    private static readonly SearchValues<char> NeverLast = SearchValues.Create("（(［[｛{「『【〔〈《〘〖“‘￥¥$#");

    /// <summary>Whether a new line may start with this letter.</summary>
    public static bool CanStart(string text, int index)
    {
        char last = text[index - 1], first = text[index];
        if (first == ' ' || char.IsLowSurrogate(first) || IsMark(first)) return false;
        if (last is ' ' or '　' or '-' || (first == '…' && EndsSentence(last))) return true;
        return !NeverFirst.Contains(first) && !NeverLast.Contains(last) && !(IsWord(last) && IsWord(first));
    }

    /// <summary>Whether a reader pauses after this letter. Dots between two sentences are the hesitation before the second one.</summary>
    public static bool IsPause(string text, int index)
    {
        var (before, next) = (index > 0 ? text[index - 1] : ' ', index + 1 < text.Length ? text[index + 1] : ' ');
        return text[index] switch
        {
            ' ' or '　' or '、' => true,
            '…' => !(before is ' ' or '　' || EndsSentence(before)) && next != '…' && !Closes(next),
            var letter => EndsSentence(letter) && !Closes(next),
        };
    }

    /// <summary>Whether a word begins with this letter: its sign or katakana follows the ending of the one before.</summary>
    public static bool BeginsWord(string text, int index) =>
        text[index - 1] is >= 'ぁ' and <= 'ゖ' && text[index] is >= 'ァ' and <= 'ヺ' or >= '一' and <= '鿿';

    /// <summary>Whether a line that starts with this letter has torn a word from its ending.</summary>
    public static bool TearsWord(string text, int index) => !IsPause(text, index - 1) && !BeginsWord(text, index) && !NeverLast.Contains(text[index]);

    /// <summary>Whether a sentence ends before this letter, with all that is added in brackets.</summary>
    public static bool EndsSentence(string text, int index) => text[index] != '（' && text.AsSpan(0, index).TrimEnd(' ') is [.., '。' or '！' or '？'];

    private static bool EndsSentence(char letter) => letter is '。' or '！' or '？' or '!' or '?';

    private static bool Closes(char letter) => EndsSentence(letter) || letter is '」' or '）';

    private static bool IsWord(char letter) => letter < 0x2E80 && !char.IsWhiteSpace(letter) && !char.IsSurrogate(letter);

    private static bool IsMark(char letter) => letter > 0x2FF && char.GetUnicodeCategory(letter) == UnicodeCategory.NonSpacingMark;
}
