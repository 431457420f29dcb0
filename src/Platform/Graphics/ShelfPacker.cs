/*
 * Keeps the shelves in order from y = 0 without space between them, and in each shelf a list of
 * gaps sorted by x. TryPlace looks for a fitting shelf, then adds one at the end, and at last
 * accepts one that is too high. Release gives the space back and joins neighbouring gaps and empty
 * shelves. It must get the x, y and width of an earlier placement.
 */
namespace Rokkaku.Platform.Graphics;

/// <summary>Finds space for rectangles on a page of the atlas. It divides the page into shelves, so that freed space can be used again.</summary>
internal sealed class ShelfPacker(int size)
{
    private readonly List<Shelf> shelves = [];

    public int UsedArea { get; private set; }

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        (x, y) = (0, 0);
        var shelf = FindOrCutShelf(width, height) ?? AddShelfOrFindHigher(width, height);
        if (shelf is null) return false;
        var gap = shelf.Gaps.FindIndex(g => g.Width >= width);
        var (start, room) = shelf.Gaps[gap];
        if (room == width) shelf.Gaps.RemoveAt(gap);
        else shelf.Gaps[gap] = (start + width, room - width);
        (x, y) = (start, shelf.Y);
        // Counts the shelf's height, not the picture's, so that Release can subtract the same area
        // without knowing the picture's height.
        UsedArea += width * shelf.Height;
        return true;
    }

    public void Release(int x, int y, int width)
    {
        var shelf = shelves.Find(s => s.Y == y)!;
        UsedArea -= width * shelf.Height;
        var next = shelf.Gaps.FindIndex(g => g.X > x);
        if (next < 0) next = shelf.Gaps.Count;
        shelf.Gaps.Insert(next, (x, width));
        // The right neighbour is joined first, so that the index of the left one stays valid.
        // Releasing x = 10, width 20 between the gaps (0, 10) and (30, 70) leaves the one gap (0,
        // 100).
        JoinGaps(shelf.Gaps, next);
        JoinGaps(shelf.Gaps, next - 1);
        if (shelf.IsEmpty(size)) JoinEmptyShelves(shelves.IndexOf(shelf));
        while (shelves.Count > 0 && shelves[^1].IsEmpty(size)) shelves.RemoveAt(shelves.Count - 1);
    }

    // Skips used shelves that are much higher than the picture, to save space. Cuts an empty shelf to the height needed.
    private Shelf? FindOrCutShelf(int width, int height)
    {
        // For a height of 20, a used shelf may be up to 20 * 5 / 4 + 4 = 29 high. The lowest
        // fitting shelf wins.
        var best = shelves
            .Where(s => s.Height >= height && (s.Height <= height * 5 / 4 + 4 || s.IsEmpty(size)) && s.Gaps.Exists(g => g.Width >= width))
            .MinBy(s => s.Height);
        return best?.IsEmpty(size) == true ? CutShelf(shelves.IndexOf(best), height) : best;
    }

    private Shelf CutShelf(int index, int height)
    {
        var empty = shelves[index];
        // The rest becomes an empty shelf below: cutting 20 from a shelf at y = 40 with height 50
        // leaves one at 60 with height 30.
        if (empty.Height > height) shelves.Insert(index + 1, MakeEmptyShelf(empty.Y + height, empty.Height - height));
        return shelves[index] = MakeEmptyShelf(empty.Y, height);
    }

    // Joins neighbouring empty shelves. Otherwise many low ones would leave no space for a high picture.
    private void JoinEmptyShelves(int index)
    {
        // The shelf below comes first, because joining it doesn't shift the index of the one
        // above.
        foreach (var first in (ReadOnlySpan<int>)[index, index - 1])
        {
            if (first < 0 || first + 1 >= shelves.Count || !shelves[first].IsEmpty(size) || !shelves[first + 1].IsEmpty(size)) continue;
            shelves[first] = MakeEmptyShelf(shelves[first].Y, shelves[first].Height + shelves[first + 1].Height);
            shelves.RemoveAt(first + 1);
        }
    }

    private Shelf MakeEmptyShelf(int y, int height) => new(y, height, [(0, size)]);

    private Shelf? AddShelfOrFindHigher(int width, int height)
    {
        var y = shelves.Count == 0 ? 0 : shelves[^1].Y + shelves[^1].Height;
        // No room for a new shelf, so a used one of any sufficient height will do. Null means that
        // the picture doesn't fit on this page.
        if (width > size || y + height > size) return shelves.Find(s => s.Height >= height && s.Gaps.Exists(g => g.Width >= width));
        var shelf = MakeEmptyShelf(y, height);
        shelves.Add(shelf);
        return shelf;
    }

    private static void JoinGaps(List<(int X, int Width)> gaps, int index)
    {
        if (index < 0 || index + 1 >= gaps.Count || gaps[index].X + gaps[index].Width != gaps[index + 1].X) return;
        gaps[index] = (gaps[index].X, gaps[index].Width + gaps[index + 1].Width);
        gaps.RemoveAt(index + 1);
    }

    private sealed record Shelf(int Y, int Height, List<(int X, int Width)> Gaps)
    {
        /// <summary>
        /// Relies on JoinGaps: without it, a free shelf could consist of several gaps and would
        /// count as used.
        /// </summary>
        public bool IsEmpty(int size) => Gaps.Count == 1 && Gaps[0].Width == size;
    }
}
