/*
 * Groups rows of CreateBlockList under one fever_count; BattleResultRequest sends an array of
 * these groups.
 */
namespace Rokkaku.Rules.Wire;

public class FeverCreateBlockList
{
    public int fever_count;
    public CreateBlockList[]? block_list;
}
