/*
 * Counts deleted pieces by piece_type_id; a separate type from its BattleCounts namesake.
 */
namespace Rokkaku.Rules.Wire;

public class DeletePieceTypeIdList
{
    public int piece_type_id;
    public int count;
}
