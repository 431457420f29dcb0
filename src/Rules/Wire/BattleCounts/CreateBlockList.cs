/*
 * Counts created blocks of one size; FeverCreateBlockList holds an array of these.
 */
namespace Rokkaku.Rules.Wire.BattleCounts;

public class CreateBlockList
{
    public int size;
    public int count;
}
