/*
 * Groups block counts under one fever_count; block_list may be null.
 */
namespace Rokkaku.Rules.Wire.BattleCounts;

public class FeverCreateBlockList
{
    public int fever_count;
    /// <summary>
    /// The name means the class in BattleCounts, not its namesake in Wire.
    /// </summary>
    public CreateBlockList[]? block_list;
}
