namespace Rokkaku.Rules.Wire.Requests;

/// <summary>Leads the player back to the first floor of a tower's present loop.</summary>
[ApiPath("api/tower/reset.json")]
public sealed class ApiTowerReset : ApiRequest<ApiTowerReset.Response>
{
    public int tower_card_id, loop_count;

    /// <summary>Both lists are the whole of their tables.</summary>
    public sealed class Response : ApiResponse
    {
        public U_StoryCardSet? u_story_card_set;
        public U_TowerCard[]? u_tower_card;
        public U_TowerCardClearUnit[]? u_tower_card_clear_unit;
    }
}
