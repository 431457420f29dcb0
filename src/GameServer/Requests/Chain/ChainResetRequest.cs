using Rokkaku.GameServer.Transport;

namespace Rokkaku.GameServer.Requests.Chain;

/// <summary>Lets a chain begin anew. The best one stays on record.</summary>
public class ChainResetRequest
{
    public int chain_card_id;

    internal static ChainResetReply Answer(Call call, ChainResetRequest body)
    {
        var rows = call.Player;
        rows.ChainClears.RemoveAll(row => row.chain_card_id == body.chain_card_id);
        if (rows.ChainDecks.Edit(row => row.chain_card_id == body.chain_card_id) is { } deck)
            (deck.leader_unit_id, deck.sub_unit_id) = (0, 0);
        // The client takes this list for the whole of its table.
        return new ChainResetReply { u_chain_card_clear = [.. rows.ChainClears.All] };
    }
}
