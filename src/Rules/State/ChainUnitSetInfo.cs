namespace Rokkaku.Rules.State;

/// <summary>The pair that the player has chosen for a chain.</summary>
public class ChainUnitSetInfo : U_ChainUnitSet
{
    public ChainUnitSetInfo()
    {
    }

    public ChainUnitSetInfo(U_ChainUnitSet row) => Set(row);

    public void Set(U_ChainUnitSet row) =>
        (chain_card_id, leader_unit_id, sub_unit_id) = (row.chain_card_id, row.leader_unit_id, row.sub_unit_id);
}
