/*
 * Resets one loop of a tower by deleting its floor rows and the rows of units used to clear it.
 * Answer refuses before it changes anything, then replies with all rows left in both tables.
 */
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Tower;

/// <summary>Leads the player back to the first floor of a tower's present loop.</summary>
public class TowerResetRequest
{
    public int tower_card_id;
    public int loop_count;

    internal static TowerResetReply Answer(Call call, TowerResetRequest body)
    {
        var rows = call.Player;
        // Refuses an unknown card, a card that isn't a tower, and a loop that already has a clear
        // row.
        if (call.World.Master.Data.StoryCardDatabase.GetCardById(body.tower_card_id) is not { IsTowerCard: true } card
            || rows.TowerClears.Find(row => row.tower_card_id == card.Id && row.loop_count == body.loop_count) is not null)
            throw new Refusal(WebApiStatus.TowerException, 1, "この とうは もどせません。");

        rows.TowerCards.RemoveAll(row => row.tower_card_id == card.Id && row.loop_count == body.loop_count);
        rows.TowerClearUnits.RemoveAll(row => row.tower_card_id == card.Id && row.loop_count == body.loop_count);
        // Only a selected tower needs its mission moved back; it must have at least one mission.
        if (rows.StoryCardSet.story_card_id == card.Id)
            rows.StoryCardSet.mission_id = card.MissionIds![0].MissionId;
        // The client takes these lists for the whole of its tables.
        return new TowerResetReply
        {
            u_tower_card = [.. rows.TowerCards.All],
            u_tower_card_clear_unit = [.. rows.TowerClearUnits.All],
        };
    }
}
