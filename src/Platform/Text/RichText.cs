/*
 * Splits markup into plain text and the ranges that its marks cover. The constructor scans once
 * from left to right; TryApplyMark notes where a mark opens, and CloseMark turns that note into a
 * run or a link. Positions are lengths of the plain text at that moment, so they count its
 * characters and not those of the markup, and ends are exclusive.
 */
using System.Globalization;
using System.Text;

namespace Rokkaku.Platform.Text;

/// <summary>
/// Text with markup: "&lt;color=#RRGGBB&gt;", "&lt;size=150%&gt;", "&lt;b&gt;" and "&lt;link=ID&gt;" with their closing marks, and
/// "&lt;br&gt;". Unknown marks are plain text.
/// </summary>
public sealed class RichText
{
    private const int BoldWeight = 900;

    private readonly StringBuilder plainText = new();
    private readonly List<TextRun> runs = [];
    private readonly List<TextLink> links = [];
    /// <summary>
    /// Start is the length of the plain text when the mark opened.
    /// </summary>
    private readonly List<(string Name, string Value, int Start)> openMarks = [];

    private RichText(string markup)
    {
        for (var at = 0; at < markup.Length;)
        {
            // If the mark is rejected, only its "<" becomes text and the scan resumes right after
            // it. So "<<b>" gives a plain "<" and then opens bold.
            var end = markup[at] == '<' ? markup.IndexOf('>', at) : -1;
            if (end > 0 && TryApplyMark(markup[(at + 1)..end])) at = end + 1;
            else plainText.Append(markup[at++]);
        }
        while (openMarks.Count > 0) CloseMark(openMarks[^1].Name);
        // Marks left open have just been closed at the end of the text: "<b>a" gives a run from 0
        // to 1.
        PlainText = plainText.ToString();
    }

    public string PlainText { get; }

    /// <summary>
    /// The run closed last comes first, so the list isn't sorted by start.
    /// </summary>
    public IReadOnlyList<TextRun> Runs => runs;

    public IReadOnlyList<TextLink> Links => links;

    public static RichText Parse(string markup) => new(markup);

    /// <summary>
    /// Returns false, with nothing changed, for a mark that must stay visible as text.
    /// </summary>
    private bool TryApplyMark(string mark)
    {
        if (mark.StartsWith('/')) return CloseMark(mark[1..]);
        if (mark == "br")
        {
            plainText.Append('\n');
            return true;
        }
        // Only the first "=" splits, so a link's ID may contain more of them.
        var parts = mark.Split('=', 2);
        var value = parts.Length > 1 ? parts[1].Trim('"') : "";
        if (!IsValidMark(parts[0], value)) return false;
        openMarks.Add((parts[0], value, plainText.Length));
        return true;
    }

    private static bool IsValidMark(string name, string value) => name switch
    {
        "b" => value.Length == 0,
        "color" => Colour.TryParse(value, out _),
        "size" => TryParsePercentage(value, out _),
        "link" => value.Length > 0,
        _ => false,
    };

    /// <summary>
    /// "150%" gives 1.5. The sign is required, and 0% and 1000% are already out of range.
    /// </summary>
    private static bool TryParsePercentage(string value, out float share)
    {
        var isNumber = float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out share);
        share /= 100;
        return isNumber && value.EndsWith('%') && share is > 0 and < 10;
    }

    /// <summary>
    /// Closes the latest open mark of this name, even if others opened after it; those stay open,
    /// so ranges may overlap. A closing mark without an opening one returns false and stays text.
    /// </summary>
    private bool CloseMark(string name)
    {
        var index = openMarks.FindLastIndex(mark => mark.Name == name);
        if (index < 0) return false;
        var (_, value, start) = openMarks[index];
        openMarks.RemoveAt(index);
        if (name == "link") links.Add(new TextLink(start, plainText.Length, value, plainText.ToString(start, plainText.Length - start)));
        // Inner marks close first, but later runs win: so the run of an outer mark is put before those of the inner ones.
        else runs.Insert(0, MakeRun(name, value, start));
        return true;
    }

    /// <summary>
    /// A run carries one property; the others get null, 1 or 0. IsValidMark has already accepted
    /// the value, so the parse that matters succeeds and the other result is ignored.
    /// </summary>
    private TextRun MakeRun(string name, string value, int start)
    {
        Colour.TryParse(value, out var colour);
        TryParsePercentage(value, out var share);
        return new TextRun(start, plainText.Length, name == "color" ? colour : null, name == "size" ? share : 1, name == "b" ? BoldWeight : 0);
    }
}
