/*
 * Splits a text into runs of one typeface, measures them all to find where the line starts, then
 * draws them from left to right.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Rokkaku.Art.Rendering;

/// <summary>Draws lines of text.</summary>
internal static class TextLines
{
    public static void Draw(SKCanvas canvas, XElement text, SKPaint paint)
    {
        // The array is needed because the runs are walked twice; a second pass over the iterator
        // would create new fonts and leave the measured ones undisposed.
        var runs = Runs(text.Value, (int)text.Number("font-weight", 400), text.Number("font-size")).ToArray();
        float width = runs.Sum(run => run.Font.MeasureText(run.Words)), x = text.Number("x");
        // Moves x to the line's left end: from 100 with a width of 40, "middle" starts at 80 and
        // "end" at 60.
        x -= text.Word("text-anchor") switch { "middle" => width / 2, "end" => width, _ => 0 };
        foreach (var (words, font) in runs)
        {
            canvas.DrawText(words, x, text.Number("y"), SKTextAlign.Left, font, paint);
            x += font.MeasureText(words);
            font.Dispose();
        }
    }

    /// <summary>Splits a line into runs of one font each. Characters that the usual font lacks come from another one.</summary>
    private static IEnumerable<(string Words, SKFont Font)> Runs(string words, int weight, float size)
    {
        for (int start = 0, end; start < words.Length; start = end)
        {
            var typeface = Fonts.With(words[start], weight);
            // Typefaces are compared by reference, so a run grows only while `Fonts.With` returns
            // the same object.
            for (end = start + 1; end < words.Length && Fonts.With(words[end], weight) == typeface;) end++;
            yield return (words[start..end], new(typeface, size) { Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.Slight, Embolden = typeface.FontWeight < weight });
        }
    }
}
