/*
 * Collects the pieces of an interpolated string in one StringBuilder: the compiler turns
 * Xml($"...") into a constructor call and one Append call per piece, in order, and ToString
 * returns the result.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Rokkaku.Art.Craft;

/// <summary>Puts SVG text together: numbers without a format get two decimals at most, an outline becomes the data of a path.</summary>
[InterpolatedStringHandler]
public readonly struct SvgText(int literalLength, int formattedCount)
{
    private readonly StringBuilder text = new(literalLength + formattedCount * 8);

    public void AppendLiteral(string text) => this.text.Append(text);

    /// <summary>
    /// Goes in unescaped, so nested markup survives; plain words must be escaped beforehand, as
    /// Text.Write does.
    /// </summary>
    public void AppendFormatted(string? text) => this.text.Append(text);

    public void AppendFormatted(int number) => text.Append(number);

    public void AppendFormatted(double number) => Append(text, number);

    public void AppendFormatted(double number, string format) => text.Append(number.ToString(format, CultureInfo.InvariantCulture));

    public void AppendFormatted(Outline outline) => outline.AppendTo(text);

    public override string ToString() => text.ToString();

    /// <summary>
    /// Counts in whole hundredths, so no culture's decimal comma gets in. The sign is written
    /// separately because -0.5 has the whole part 0; -0.004 rounds to plain 0, and 12.05 keeps its
    /// inner zero.
    /// </summary>
    internal static void Append(StringBuilder text, double number)
    {
        long hundredths = (long)Math.Round(number * 100);
        if (hundredths < 0) text.Append('-');
        hundredths = Math.Abs(hundredths);
        text.Append(hundredths / 100);
        int rest = (int)(hundredths % 100);
        if (rest == 0) return;
        text.Append('.').Append((char)('0' + rest / 10));
        if (rest % 10 != 0) text.Append((char)('0' + rest % 10));
    }
}
