namespace Rokkaku.Game.Characters;

/// <summary>
/// A line of dialogue, which "&lt;hr&gt;" can divide into two parts. Which of the balloon's labels show the parts depends on how many rows each
/// part has.
/// </summary>
/// <param name="FirstLabelIndex">The index of the first part's label in <see cref="DialogueBalloon.LinePartLabels"/>: 0 for two parts of one row
/// each, 2 if the second part has two rows, and 4 if the first part has two. -1 means that the line isn't divided.</param>
/// <param name="First">The first part, or the whole line.</param>
/// <param name="Second">The second part.</param>
public readonly record struct DividedDialogueLine(int FirstLabelIndex, string First, string Second = "")
{
    private const string DividerTag = "<hr>";

    public static DividedDialogueLine Of(string text)
    {
        var lines = text.ReplaceLineEndings("\n").Split('\n');
        var last = Array.FindLastIndex(lines, static line => line.Contains(DividerTag, StringComparison.Ordinal));
        string[] rows = [.. lines
            .Select(static line => (
                Text: line.Replace(DividerTag, "", StringComparison.Ordinal), IsMarked: line.Contains(DividerTag, StringComparison.Ordinal)))
            .Where(static row => !row.IsMarked || row.Text != "").Select(static row => row.Text)];
        return last switch
        {
            1 when rows.Length > 2 => new(2, rows[0], rows[1] + "\n" + rows[2]),
            1 => new(0, rows.ElementAtOrDefault(0) ?? "", rows.ElementAtOrDefault(1) ?? ""),
            2 => new(4, string.Join('\n', rows.Take(2)), rows.ElementAtOrDefault(2) ?? ""),
            _ => new(-1, string.Join('\n', rows)),
        };
    }
}
