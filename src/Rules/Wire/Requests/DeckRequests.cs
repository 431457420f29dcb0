namespace Rokkaku.Rules.Wire.Requests;

/// <summary>A request about a deck for towers. It also names the tower, and the number of the player's present climb.</summary>
public abstract class TowerDeckRequest<TResponse> : ApiRequest<TResponse>
    where TResponse : ApiResponse, new()
{
    public int deck_id, tower_card_id, loop_count;
}

/// <summary>Sets the leader and the partner of a deck.</summary>
[ApiPath("api/unit/set.json")]
public sealed class ApiUnitSet : ApiRequest<ApiUnitSet.Response>
{
    public int deck_id;
    public ulong leader_unit_id, sub_unit_id;

    public sealed class Response : ApiResponse
    {
        public U_UnitSet[]? u_unit_set;
    }
}

[ApiPath("api/unit/towerset.json")]
public sealed class ApiUnitTowerSet : TowerDeckRequest<ApiUnitTowerSet.Response>
{
    public ulong leader_unit_id, sub_unit_id;

    public sealed class Response : ApiResponse
    {
        public U_UnitSet[]? u_unit_set_tower;
    }
}

/// <summary>Selects one of the player's decks. Towers have decks of their own.</summary>
[ApiPath("api/deck/set.json")]
public sealed class ApiDeckSet : ApiRequest<ApiDeckSet.Response>
{
    public int deck_id;

    public sealed class Response : ApiResponse
    {
        public U_SelectDeck? u_select_deck;
    }
}

[ApiPath("api/deck/towerset.json")]
public sealed class ApiDeckTowerSet : TowerDeckRequest<ApiDeckTowerSet.Response>
{
    public sealed class Response : ApiResponse
    {
        public U_SelectDeck? u_select_deck_tower;
    }
}

/// <summary>Replaces all stickers on a deck.</summary>
[ApiPath("api/sticker/set.json")]
public sealed class ApiStickerSet : ApiRequest<ApiStickerSet.Response>
{
    public const int MAX_STICKER_LIST = 20;

    public int deck_id;
    public StickerList[] sticker_list = [];

    public static ApiStickerSet CreateRequest(int deck_id, IEnumerable<StickerList> stickers) =>
        new() { deck_id = deck_id, sticker_list = Copy(stickers) };

    /// <summary>Copies stickers. Leaves out those beyond the limit of a request.</summary>
    internal static StickerList[] Copy(IEnumerable<StickerList> stickers) =>
        [.. stickers.Take(MAX_STICKER_LIST).Select(sticker => new StickerList(sticker))];

    public sealed class Response : ApiResponse
    {
        public U_StickerSet[]? u_sticker_set;
    }
}

[ApiPath("api/sticker/towerset.json")]
public sealed class ApiStickerTowerSet : TowerDeckRequest<ApiStickerTowerSet.Response>
{
    public StickerList[] sticker_list = [];

    public static ApiStickerTowerSet CreateRequest(int deck_id, int tower_card_id, int loop_count, IEnumerable<StickerList> stickers) =>
        new() { deck_id = deck_id, tower_card_id = tower_card_id, loop_count = loop_count, sticker_list = ApiStickerSet.Copy(stickers) };

    public sealed class Response : ApiResponse
    {
        public U_StickerSet[]? u_sticker_set_tower;
    }
}
