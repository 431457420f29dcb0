/*
 * Counts deleted pieces by piece_type_id, where DeletePieceCategoryList counts by category.
 */
namespace Rokkaku.Rules.Wire.BattleCounts;

public class DeletePieceTypeIdList
{
    public int piece_type_id;
    public int count;
}
