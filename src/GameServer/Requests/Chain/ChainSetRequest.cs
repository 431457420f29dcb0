/*
 * Stores a leader and a sub unit for one chain card, after checking that the card is a chain card
 * and that the player has both units and they differ. A failed check throws before any row is
 * touched.
 */
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Chain;

/// <summary>Chooses who fights for the next link of a chain.</summary>
public class ChainSetRequest
{
    public int chain_card_id;
    public ulong leader_unit_id;
    public ulong sub_unit_id;

    internal static ChainSetReply Answer(Call call, ChainSetRequest body)
    {
        var units = call.Player.Units;
        // The pattern refuses an unknown card, for which the lookup gives null, as well as a card
        // of another kind.
        if (call.World.Master.Data.StoryCardDatabase.GetCardById(body.chain_card_id) is not { IsChainCard: true }
            || body.leader_unit_id == body.sub_unit_id
            || units.Find(row => row.unit_id == body.leader_unit_id) is null
            || units.Find(row => row.unit_id == body.sub_unit_id) is null)
            throw new Refusal(WebApiStatus.ChainException, 1, "この ふたりでは くめません。");

        // The row is made when the chain gets its first pair; later choices overwrite it.
        var row = call.Player.ChainDecks.Edit(row => row.chain_card_id == body.chain_card_id, () => new U_ChainUnitSet { chain_card_id = body.chain_card_id });
        (row.leader_unit_id, row.sub_unit_id) = (body.leader_unit_id, body.sub_unit_id);
        return new ChainSetReply();
    }
}
