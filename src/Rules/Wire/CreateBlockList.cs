/*
 * Counts blocks by size; not interchangeable with its namesake in BattleCounts.
 */
namespace Rokkaku.Rules.Wire;

public class CreateBlockList
{
    public int size;
    public int count;
}
