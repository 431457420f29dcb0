/*
 * Counts deleted pieces by category; a separate type from BattleCounts.DeletePieceCategoryList.
 */
namespace Rokkaku.Rules.Wire;

public class DeletePieceCategoryList
{
    public int piece_category;
    public int count;
}
