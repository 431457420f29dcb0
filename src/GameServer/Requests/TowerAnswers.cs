/*
 * Answers a tower reset by checking the card and loop, deleting the rows of that loop and
 * returning what is left of both tables.
 */
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.GameServer.Requests;

internal static class TowerAnswers
{
    [Answer]
    internal static ApiTowerReset.Response Answer(Call call, ApiTowerReset request)
    {
        var rows = call.Player;
        // The pattern also sets card for the code below, which is reached only with a tower whose
        // loop has no clear row.
        if (call.World.Master.Data.StoryCardDatabase.GetCardById(request.tower_card_id) is not { IsTowerCard: true } card
            || rows.TowerClears.Find(row => row.tower_card_id == card.Id && row.loop_count == request.loop_count) is not null)
            throw new Refusal(WebApiStatus.TowerException, 1, "この とうは もどせません。");
        // Both the card and the loop must match, so resetting loop 2 leaves the rows of loop 1.
        rows.TowerCards.RemoveAll(row => row.tower_card_id == card.Id && row.loop_count == request.loop_count);
        rows.TowerClearUnits.RemoveAll(row => row.tower_card_id == card.Id && row.loop_count == request.loop_count);
        if (rows.StoryCardSet.story_card_id == card.Id)
            rows.StoryCardSet.mission_id = card.MissionIds![0].MissionId;
        return new() { u_tower_card = [.. rows.TowerCards.All], u_tower_card_clear_unit = [.. rows.TowerClearUnits.All] };
    }
}
