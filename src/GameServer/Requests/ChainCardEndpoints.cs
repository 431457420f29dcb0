/*
 * Keeps one row per chain card with the pair that fights next, and the list of chain clears.
 * Choosing a pair changes only that row; a reset removes the chain's clears and empties its pair.
 */
namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests that choose the pair for a chain, or start the chain again.</summary>
internal static class ChainCardEndpoints
{
    [Answer]
    internal static ApiChainSet.Response Answer(Call call, ApiChainSet request)
    {
        var units = call.Player.Units;
        // Two different units can be the same character, so the name ids are compared and not just
        // the unit ids. The "is var" part matches whatever it gets and only gives the database a
        // short name inside the condition.
        if (call.Server.Master.Data.StoryCardDatabase.GetCardById(request.chain_card_id) is not { IsChainCard: true }
            || call.Server.Master.Data.CharacterDatabase is var characters
                && characters.IsSameChara(request.leader_unit_id, characters.GetNameId(request.sub_unit_id))
            || units.Find(row => row.unit_id == request.leader_unit_id) is null
            || units.Find(row => row.unit_id == request.sub_unit_id) is null)
            throw new RefusalException(WebApiStatus.ChainException, 1, "この ふたりでは 組めません。");
        var row = call.Player.ChainDecks.FindToChange(
            row => row.chain_card_id == request.chain_card_id, () => new U_ChainUnitSet { chain_card_id = request.chain_card_id });
        (row.leader_unit_id, row.sub_unit_id) = (request.leader_unit_id, request.sub_unit_id);
        return new();
    }

    [Answer]
    internal static ApiChainReset.Response Answer(Call call, ApiChainReset request)
    {
        var rows = call.Player;
        rows.ChainClears.RemoveAll(row => row.chain_card_id == request.chain_card_id);
        // No factory is passed here, so a chain that never had a pair gets no row; an existing
        // pair becomes 0 and 0.
        if (rows.ChainDecks.FindToChange(row => row.chain_card_id == request.chain_card_id) is { } deck)
            (deck.leader_unit_id, deck.sub_unit_id) = (0, 0);
        return new() { u_chain_card_clear = [.. rows.ChainClears.All] };
    }
}
