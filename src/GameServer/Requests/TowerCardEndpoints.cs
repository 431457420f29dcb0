namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the request that resets a tower to its first floor.</summary>
internal static class TowerCardEndpoints
{
    [Answer]
    internal static ApiTowerReset.Response Answer(Call call, ApiTowerReset request)
    {
        var rows = call.Player;
        if (call.Server.Master.Data.StoryCardDatabase.GetCardById(request.tower_card_id) is not { IsTowerCard: true } card
            || rows.TowerClears.Find(row => row.tower_card_id == card.Id && row.loop_count == request.loop_count) is not null)
            throw new RefusalException(WebApiStatus.TowerException, 1, "この 塔は、いまは のぼりなおせません。");
        // Resets the floors, but not their missions, which mustn't pay again in the same climb.
        foreach (var floor in rows.TowerCards.All.Where(row => row.tower_card_id == card.Id && row.loop_count == request.loop_count).ToArray())
            rows.TowerCards.FindToChange(row => row == floor)!.clear_flag = false;
        rows.TowerClearUnits.RemoveAll(row => row.tower_card_id == card.Id && row.loop_count == request.loop_count);
        if (rows.StoryCardSelection.story_card_id == card.Id) rows.StoryCardSelection.mission_id = card.MissionIds![0].MissionId;
        return new() { u_tower_card = [.. rows.TowerCards.All], u_tower_card_clear_unit = [.. rows.TowerClearUnits.All] };
    }
}
