/*
 * Counts deleted pieces of one piece_category, one object per category.
 */
namespace Rokkaku.Rules.Wire.BattleCounts;

public class DeletePieceCategoryList
{
    public int piece_category;
    public int count;
}
