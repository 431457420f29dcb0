namespace Rokkaku.Rules.Progress;

/// <summary>The lines of a card of 5 by 5 squares: rows, columns, then both diagonals.</summary>
public static class BingoLines
{
    public const int Side = 5;
    public const int Count = (2 * Side) + 2;

    /// <summary>Whether all five squares of a line are done.</summary>
    public static bool IsComplete(int line, Predicate<int> isDone)
    {
        var (first, step) = line switch
        {
            < Side => (line * Side, 1),
            < 2 * Side => (line - Side, Side),
            2 * Side => (0, Side + 1),
            _ => (Side - 1, Side - 1),
        };
        for (var n = 0; n < Side; n++)
        {
            if (!isDone(first + (n * step)))
            {
                return false;
            }
        }

        return true;
    }
}
