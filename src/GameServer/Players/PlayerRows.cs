/*
 * Opens a player's tables on first use and keeps them in openedTables, so that all code working on
 * one request shares the same objects and sees earlier changes. The properties only bind a table
 * name to a row type; GetTable and GetSingleRow do the opening, from the texts in the
 * StoredPlayer. Afterwards ReplyValueOf picks what the reply shows, and GetChangesToStore collects
 * the texts that PlayerStore.SaveAsync writes. The dictionary has no lock, so one instance must
 * not be used by several threads at once.
 */
namespace Rokkaku.GameServer.Players;

/// <summary>A working copy of one player's tables. If a request is refused, its changes are dropped.</summary>
public sealed class PlayerRows(StoredPlayer stored)
{
    /// <summary>
    /// The stored rows are found by this text. With another value, the days counted so far would
    /// stay behind under the old name.
    /// </summary>
    internal const string LoginDaysTableName = "login_days";

    /// <summary>
    /// Maps a table's name to its opened form, either TrackedRows or SingleRowTable. Entries are
    /// never replaced or removed, because callers may still hold rows from them.
    /// </summary>
    private readonly Dictionary<string, IPlayerTable> openedTables = [];

    /// <summary>
    /// Even reading a property opens its table, which then takes part in GetChangesToStore.
    /// </summary>
    public U_Player Player => GetSingleRow<U_Player>("u_player");
    public U_UnitFavorite FavouriteUnit => GetSingleRow<U_UnitFavorite>("u_unit_favorite");
    public U_SelectDeck DeckSelection => GetSingleRow<U_SelectDeck>("u_select_deck");
    /// <summary>
    /// Shares its row type with DeckSelection but not its table: the name alone decides which data
    /// is opened. The same goes for the tower's decks and sticker sets below.
    /// </summary>
    public U_SelectDeck TowerDeckSelection => GetSingleRow<U_SelectDeck>("u_select_deck_tower");
    public U_StoryCardSet StoryCardSelection => GetSingleRow<U_StoryCardSet>("u_story_card_set");
    public U_PartyPoint PartyPoint => GetSingleRow<U_PartyPoint>("u_party_point");
    public U_PartyDecoItem PartyDecoItem => GetSingleRow<U_PartyDecoItem>("u_party_deco_item");
    public U_PartyInviteUnit PartyInviteUnit => GetSingleRow<U_PartyInviteUnit>("u_party_invite_unit");

    public TrackedRows<U_Unit> Units => GetTable<U_Unit>("u_unit");
    public TrackedRows<U_UnitOrb> Orbs => GetTable<U_UnitOrb>("u_unit_orb");
    public TrackedRows<U_UnitSkillTicket> UnitSkillTickets => GetTable<U_UnitSkillTicket>("u_unit_skill_ticket");
    public TrackedRows<U_UnitSet> Decks => GetTable<U_UnitSet>("u_unit_set");
    public TrackedRows<U_UnitSet> TowerDecks => GetTable<U_UnitSet>("u_unit_set_tower");
    public TrackedRows<U_StickerSet> StickerSets => GetTable<U_StickerSet>("u_sticker_set");
    public TrackedRows<U_StickerSet> TowerStickerSets => GetTable<U_StickerSet>("u_sticker_set_tower");
    public TrackedRows<U_Room> Rooms => GetTable<U_Room>("u_room");
    public TrackedRows<U_PrmRoom> PremiumRooms => GetTable<U_PrmRoom>("u_prm_room");
    public TrackedRows<U_PrmRoomItem> PremiumRoomItems => GetTable<U_PrmRoomItem>("u_prm_room_item");
    public TrackedRows<U_CharaItem> CharaItems => GetTable<U_CharaItem>("u_chara_item");
    public TrackedRows<U_StoryCard> StoryCards => GetTable<U_StoryCard>("u_story_card");
    public TrackedRows<U_StoryCardScore> Scores => GetTable<U_StoryCardScore>("u_story_card_highest_score");
    public TrackedRows<U_BingCard> BingoCards => GetTable<U_BingCard>("u_bingcard");
    public TrackedRows<U_BingCardClear> BingoClears => GetTable<U_BingCardClear>("u_bingcard_clear");
    public TrackedRows<U_ChainCard> ChainCards => GetTable<U_ChainCard>("u_chain_card");
    public TrackedRows<U_ChainCardClear> ChainClears => GetTable<U_ChainCardClear>("u_chain_card_clear");
    public TrackedRows<U_ChainUnitSet> ChainDecks => GetTable<U_ChainUnitSet>("u_chain_unit_set");
    public TrackedRows<U_TowerCard> TowerCards => GetTable<U_TowerCard>("u_tower_card");
    public TrackedRows<U_TowerCardClear> TowerClears => GetTable<U_TowerCardClear>("u_tower_card_clear");
    public TrackedRows<U_TowerCardClearUnit> TowerClearUnits => GetTable<U_TowerCardClearUnit>("u_tower_card_clear_unit");
    public TrackedRows<U_Item> FurnitureItems => GetTable<U_Item>("u_item");
    public TrackedRows<U_PrmItem> PremiumFurnitureItems => GetTable<U_PrmItem>("u_prm_item");
    public TrackedRows<U_GashaTicket> GachaTickets => GetTable<U_GashaTicket>("u_gasha_ticket");
    public TrackedRows<U_Product> Products => GetTable<U_Product>("u_product");
    public TrackedRows<U_TreasureBox> TreasureBoxes => GetTable<U_TreasureBox>("u_treasure_box");
    public TrackedRows<U_EventPoint> EventPoints => GetTable<U_EventPoint>("u_event_point");
    public TrackedRows<U_EventShopReward> EventShopRewards => GetTable<U_EventShopReward>("u_event_shop_reward");
    public TrackedRows<U_ApproachItem> GiftItems => GetTable<U_ApproachItem>("u_approach_item");
    public TrackedRows<U_Badge> Badges => GetTable<U_Badge>("u_badge");
    public TrackedRows<U_Sticker> Stickers => GetTable<U_Sticker>("u_sticker");
    public TrackedRows<U_PartySticker> PartyStickers => GetTable<U_PartySticker>("u_party_sticker");
    public TrackedRows<ExploreInfo> Explores => GetTable<ExploreInfo>("explore_info");

    /// <summary>The present box.</summary>
    public TrackedRows<U_Box> Presents => GetTable<U_Box>("u_box");
    public PartyInfo Party => GetSingleRow<PartyInfo>("party_info");
    public LoginDays LoginDays => GetSingleRow<LoginDays>(LoginDaysTableName);

    /// <summary>
    /// Returns what a reply shows under the name of a table: usually the rows that the request has changed, or null if it hasn't used the table. Some
    /// tables are returned whole, even if the request hasn't used them.
    /// </summary>
    internal object? ReplyValueOf(string name) => name switch
    {
        "u_player" => Player,
        "u_story_card_set" => StoryCardSelection,
        "u_select_deck_tower" => TowerDeckSelection,
        "u_party_point" => PartyPoint,
        "u_party_deco_item" => PartyDecoItem,
        "u_party_invite_unit" => PartyInviteUnit,
        "u_party_sticker" => PartyStickers.All.ToArray(),
        _ => openedTables.GetValueOrDefault(name)?.ReplyValue,
    };

    /// <summary>
    /// Returns one pair of name and full new text for each opened table that has something to
    /// store. If a request opens u_player, u_unit and u_item, and only u_unit returns a text, the
    /// list has one entry. An empty list lets SaveAsync return without writing, unless it has
    /// another action to run.
    /// </summary>
    internal List<KeyValuePair<string, byte[]>> GetChangesToStore()
    {
        var changes = new List<KeyValuePair<string, byte[]>>();
        foreach (var (name, table) in openedTables)
        {
            // Null means that the stored text stays as it is, so the table must not appear among
            // the changes.
            if (table.TextToStore() is { } text) changes.Add(new(name, text));
        }

        return changes;
    }

    /// <summary>
    /// Opens a table with many rows for each player, or returns the one opened before. A name must
    /// always come with the same row type, and never be used with GetSingleRow as well: the object
    /// from the first call stays, and the cast below would throw an InvalidCastException.
    /// </summary>
    public TrackedRows<TRow> GetTable<TRow>(string name)
        where TRow : class
    {
        if (!openedTables.TryGetValue(name, out var table)) openedTables[name] = table = new TrackedRows<TRow>(stored.FindTable(name));
        return (TrackedRows<TRow>)table;
    }

    /// <summary>
    /// Opens a table with one row for each player. Callers edit the fields of the returned row in
    /// place, as NewPlayer does with the deck selection, and later calls return the row of the same
    /// opened table.
    /// </summary>
    public TRow GetSingleRow<TRow>(string name)
        where TRow : class, new()
    {
        // The dictionary keeps the wrapper rather than the row, because the wrapper is what
        // supplies ReplyValue and TextToStore.
        if (!openedTables.TryGetValue(name, out var table)) openedTables[name] = table = new SingleRowTable<TRow>(stored.FindTable(name));
        return ((SingleRowTable<TRow>)table).Row;
    }
}
