namespace Rokkaku.Rules.Progress;

/// <summary>The lines of a card of 5 by 5 squares: rows, columns, then both diagonals.</summary>
public static class BingoLines
{
    public const int Side = 5;
    public const int Count = (2 * Side) + 2;

    private static readonly int[][] Squares =
    [
        .. Enumerable.Range(0, Side).Select(row => Line(row * Side, 1)),
        .. Enumerable.Range(0, Side).Select(column => Line(column, Side)),
        Line(0, Side + 1),
        Line(Side - 1, Side - 1),
    ];

    /// <summary>Whether all five squares of a line are done.</summary>
    public static bool IsComplete(int line, Func<int, bool> isDone) => Array.TrueForAll(Squares[line], square => isDone(square));

    private static int[] Line(int first, int step) => [.. Enumerable.Range(0, Side).Select(n => first + (n * step))];
}
