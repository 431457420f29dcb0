namespace Rokkaku.GameServer.Players;

/// <summary>
/// One player's tables during a request. Changes are only stored if the request succeeds, so a refusal at any point leaves no trace.
/// </summary>
public sealed class PlayerRows(PlayerTables stored)
{
    internal const string LoginTable = "login_days";

    private readonly Dictionary<string, IPlayerTable> opened = [];

    public U_Player Player => Record<U_Player>("u_player");
    public U_UnitFavorite Favorite => Record<U_UnitFavorite>("u_unit_favorite");
    public U_SelectDeck SelectDeck => Record<U_SelectDeck>("u_select_deck");
    public U_SelectDeck SelectDeckTower => Record<U_SelectDeck>("u_select_deck_tower");
    public U_StoryCardSet StoryCardSet => Record<U_StoryCardSet>("u_story_card_set");
    public U_PartyPoint PartyPoint => Record<U_PartyPoint>("u_party_point");
    public U_PartyDecoItem PartyDecoItem => Record<U_PartyDecoItem>("u_party_deco_item");
    public U_PartyInviteUnit PartyInviteUnit => Record<U_PartyInviteUnit>("u_party_invite_unit");

    public TrackedRows<U_Unit> Units => List<U_Unit>("u_unit");
    public TrackedRows<U_UnitOrb> Orbs => List<U_UnitOrb>("u_unit_orb");
    public TrackedRows<U_UnitSkillTicket> UnitSkillTickets => List<U_UnitSkillTicket>("u_unit_skill_ticket");
    public TrackedRows<U_UnitSet> Decks => List<U_UnitSet>("u_unit_set");
    public TrackedRows<U_UnitSet> TowerDecks => List<U_UnitSet>("u_unit_set_tower");
    public TrackedRows<U_StickerSet> StickerSets => List<U_StickerSet>("u_sticker_set");
    public TrackedRows<U_StickerSet> TowerStickerSets => List<U_StickerSet>("u_sticker_set_tower");
    public TrackedRows<U_Room> Rooms => List<U_Room>("u_room");
    public TrackedRows<U_PrmRoom> PremiumRooms => List<U_PrmRoom>("u_prm_room");
    public TrackedRows<U_PrmRoomItem> PremiumRoomItems => List<U_PrmRoomItem>("u_prm_room_item");
    public TrackedRows<U_CharaItem> CharaItems => List<U_CharaItem>("u_chara_item");
    public TrackedRows<U_StoryCard> StoryCards => List<U_StoryCard>("u_story_card");
    public TrackedRows<U_StoryCardScore> Scores => List<U_StoryCardScore>("u_story_card_highest_score");
    public TrackedRows<U_BingCard> BingoCards => List<U_BingCard>("u_bingcard");
    public TrackedRows<U_BingCardClear> BingoClears => List<U_BingCardClear>("u_bingcard_clear");
    public TrackedRows<U_ChainCard> ChainCards => List<U_ChainCard>("u_chain_card");
    public TrackedRows<U_ChainCardClear> ChainClears => List<U_ChainCardClear>("u_chain_card_clear");
    public TrackedRows<U_ChainUnitSet> ChainDecks => List<U_ChainUnitSet>("u_chain_unit_set");
    public TrackedRows<U_TowerCard> TowerCards => List<U_TowerCard>("u_tower_card");
    public TrackedRows<U_TowerCardClear> TowerClears => List<U_TowerCardClear>("u_tower_card_clear");
    public TrackedRows<U_TowerCardClearUnit> TowerClearUnits => List<U_TowerCardClearUnit>("u_tower_card_clear_unit");
    public TrackedRows<U_Item> Items => List<U_Item>("u_item");
    public TrackedRows<U_PrmItem> PremiumItems => List<U_PrmItem>("u_prm_item");
    public TrackedRows<U_GashaTicket> Tickets => List<U_GashaTicket>("u_gasha_ticket");
    public TrackedRows<U_Product> Products => List<U_Product>("u_product");
    public TrackedRows<U_TreasureBox> TreasureBoxes => List<U_TreasureBox>("u_treasure_box");
    public TrackedRows<U_EventPoint> EventPoints => List<U_EventPoint>("u_event_point");
    public TrackedRows<U_EventShopReward> EventShopRewards => List<U_EventShopReward>("u_event_shop_reward");
    public TrackedRows<U_ApproachItem> ApproachItems => List<U_ApproachItem>("u_approach_item");
    public TrackedRows<U_Badge> Badges => List<U_Badge>("u_badge");
    public TrackedRows<U_Sticker> Stickers => List<U_Sticker>("u_sticker");
    public TrackedRows<U_PartySticker> PartyStickers => List<U_PartySticker>("u_party_sticker");
    public TrackedRows<ExploreInfo> Explores => List<ExploreInfo>("explore_info");

    /// <summary>The present box.</summary>
    public TrackedRows<U_Box> Presents => List<U_Box>("u_box");
    public PartyInfo Party => Record<PartyInfo>("party_info");
    public LoginDays LoginDays => Record<LoginDays>(LoginTable);

    /// <summary>
    /// Returns what a reply shows under the name of a table: the rows that the request has changed, or null if it hasn't used the table. Some tables
    /// are always returned whole, because the client replaces its own with them.
    /// </summary>
    internal object? ReplyValueOf(string name) => name switch
    {
        "u_player" => Player,
        "u_story_card_set" => StoryCardSet,
        "u_select_deck_tower" => SelectDeckTower,
        "u_party_point" => PartyPoint,
        "u_party_deco_item" => PartyDecoItem,
        "u_party_invite_unit" => PartyInviteUnit,
        "u_party_sticker" => PartyStickers.All.ToArray(),
        _ => opened.GetValueOrDefault(name)?.ReplyValue,
    };

    internal List<KeyValuePair<string, byte[]>> Changes()
    {
        var changes = new List<KeyValuePair<string, byte[]>>();
        foreach (var (name, table) in opened)
        {
            if (table.TextToStore() is { } text) changes.Add(new(name, text));
        }

        return changes;
    }

    public TrackedRows<TRow> List<TRow>(string name)
        where TRow : class
    {
        if (!opened.TryGetValue(name, out var table)) opened[name] = table = new TrackedRows<TRow>(stored.Find(name));
        return (TrackedRows<TRow>)table;
    }

    public TRow Record<TRow>(string name)
        where TRow : class, new()
    {
        if (!opened.TryGetValue(name, out var table)) opened[name] = table = new SingleRow<TRow>(stored.Find(name));
        return ((SingleRow<TRow>)table).Row;
    }
}
