namespace Rokkaku.Rules.Progress;

/// <summary>The lines of a bingo card with 5 by 5 squares: first the rows, then the columns, then both diagonals.</summary>
public static class BingoCardLayout
{
    public const int Side = 5;
    public const int LinesPerCard = (2 * Side) + 2;

    /// <summary>Whether all five squares of a line are done.</summary>
    public static bool IsLineComplete(int line, Predicate<int> isDone) => Array.TrueForAll(GetLineSquares(line), isDone);

    public static int[] GetLineSquares(int line)
    {
        var (first, step) = line switch
        {
            < Side => (line * Side, 1),
            < 2 * Side => (line - Side, Side),
            2 * Side => (0, Side + 1),
            _ => (Side - 1, Side - 1),
        };
        return [.. Enumerable.Range(0, Side).Select(n => first + (n * step))];
    }
}
