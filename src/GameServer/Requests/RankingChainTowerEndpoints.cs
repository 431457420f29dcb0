/*
 * Reads rankings, and stores or resets the player's progress on chain and tower cards. Rankings
 * are only read, through ScoreRanking and PairRanking. The chain and tower methods check the card
 * against the master data before they set a pair or reset a tower, then change the player's rows.
 * The resets answer with the tables as they are afterwards.
 */
using Rokkaku.GameServer.Rankings;

namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests about rankings, chains and towers.</summary>
internal static class RankingChainTowerEndpoints
{
    [Answer(RequiredAccess.Read)]
    internal static ApiScoreAttackRanking.Response Answer(Call call, ApiScoreAttackRanking request)
    {
        // Both rankings come from one read, the latest first and the one before it second.
        var (latest, before) = ScoreRanking.ReadLatestRankings(call);
        return new() { ranking_info = latest, prev_ranking_info = before };
    }

    [Answer(RequiredAccess.Read)]
    internal static ApiPuzzleUnitRanking.Response Answer(Call call, ApiPuzzleUnitRanking request) =>
        new() { unit_ranking_list = PairRanking.ReadRanking(call, request.story_card_id, request.mission_id) };

    [Answer]
    internal static ApiChainSet.Response Answer(Call call, ApiChainSet request)
    {
        var units = call.Player.Units;
        // The card must be a chain card, the player must have both units, and the two must not be
        // the same character. That is compared by name id, so two different units of one character
        // are refused too.
        if (call.Server.Master.Data.StoryCardDatabase.GetCardById(request.chain_card_id) is not { IsChainCard: true }
            || call.Server.Master.Data.CharacterDatabase is var characters
                && characters.IsSameChara(request.leader_unit_id, characters.GetNameId(request.sub_unit_id))
            || units.Find(row => row.unit_id == request.leader_unit_id) is null
            || units.Find(row => row.unit_id == request.sub_unit_id) is null)
            throw new RefusalException(WebApiStatus.ChainException, 1, "この ふたりでは 組めません。");
        // Creates the row when the card gets its first pair, and otherwise changes the existing
        // one.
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
        // No factory is passed here, so a card without a pair gets no row. An existing row stays,
        // with both units set to 0.
        if (rows.ChainDecks.FindToChange(row => row.chain_card_id == request.chain_card_id) is { } deck)
            (deck.leader_unit_id, deck.sub_unit_id) = (0, 0);
        return new() { u_chain_card_clear = [.. rows.ChainClears.All] };
    }

    /// <summary>
    /// Resets the floors of one round of a tower. They are copied to an array before the loop,
    /// because FindToChange works on the table that is being read.
    /// </summary>
    [Answer]
    internal static ApiTowerReset.Response Answer(Call call, ApiTowerReset request)
    {
        var rows = call.Player;
        // Refuses a card that isn't a tower, and a round that already has a row in TowerClears.
        if (call.Server.Master.Data.StoryCardDatabase.GetCardById(request.tower_card_id) is not { IsTowerCard: true } card
            || rows.TowerClears.Find(row => row.tower_card_id == card.Id && row.loop_count == request.loop_count) is not null)
            throw new RefusalException(WebApiStatus.TowerException, 1, "この 塔は、いまは のぼりなおせません。");
        // Missions stay cleared, because each pays only once in a round.
        foreach (var floor in rows.TowerCards.All.Where(row => row.tower_card_id == card.Id && row.loop_count == request.loop_count).ToArray())
            rows.TowerCards.FindToChange(row => row == floor)!.clear_flag = false;
        // Frees the units used in this round. Rows of other towers and rounds stay.
        rows.TowerClearUnits.RemoveAll(row => row.tower_card_id == card.Id && row.loop_count == request.loop_count);
        // If this tower is the selected card, the selection goes back to its first mission.
        if (rows.SelectedStoryCard.story_card_id == card.Id) rows.SelectedStoryCard.mission_id = card.MissionIds![0].MissionId;
        return new() { u_tower_card = [.. rows.TowerCards.All], u_tower_card_clear_unit = [.. rows.TowerClearUnits.All] };
    }
}
