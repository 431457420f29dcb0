namespace Rokkaku.Rules.Wire.Requests;

/// <summary>Leads the player back to the first floor of a tower's present loop.</summary>
[ApiPath("api/tower/reset.json")]
public sealed class ApiTowerReset : ApiRequest<ApiTowerReset.Response>
{
    public int tower_card_id, loop_count;

    public sealed class Response : ApiResponse
    {
        public U_StoryCardSet? u_story_card_set;

        [Taken(Taking.Whole)]
        public U_TowerCard[]? u_tower_card;

        [Taken(Taking.Whole)]
        public U_TowerCardClearUnit[]? u_tower_card_clear_unit;
    }
}
