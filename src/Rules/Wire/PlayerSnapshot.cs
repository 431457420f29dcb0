/*
 * Splits a player's snapshot by inheritance into a fresh and a cached part.
 * TimeDependentPlayerFields holds what is written for each reply, and PlayerSnapshot inherits it
 * and adds the rows that can come from a cache. Code that takes the base class can therefore
 * refresh a whole snapshot without touching the cached rows. A value that changes with the time of
 * the request belongs in the base class, since it would grow stale among the cached rows.
 */
namespace Rokkaku.Rules.Wire;

/// <summary>The part of a player's snapshot that the server writes anew each time. The rest is cached.</summary>
public class TimeDependentPlayerFields : ResponseWithChallengeCounts
{
    public string? transfer_code;
    /// <summary>
    /// Applies to the running month, so a cached number could outlive the month it was summed for.
    /// </summary>
    public int this_month_charge;
    public int goods_promotion_reward_count;
    public bool event_shop_limit_flag;
    public U_Player? u_player;
    public PartyInfo? party_info;
}

/// <summary>The rows of one player, from which the client builds its state after a login.</summary>
public class PlayerSnapshot : TimeDependentPlayerFields
{
    public U_UnitFavorite? u_unit_favorite;
    public U_SelectDeck? u_select_deck;
    /// <summary>
    /// Has the same type as u_select_deck, so the field name alone tells the tower's selection from
    /// the ordinary one.
    /// </summary>
    public U_SelectDeck? u_select_deck_tower;
    public U_StoryCardSet? u_story_card_set;
    public U_PartyPoint? u_party_point;
    public U_PartyDecoItem? u_party_deco_item;
    public U_PartyInviteUnit? u_party_invite_unit;
    public U_Unit[]? u_unit;
    public U_UnitOrb[]? u_unit_orb;
    public U_UnitSkillTicket[]? u_unit_skill_ticket;
    public U_UnitSet[]? u_unit_set;
    public U_StickerSet[]? u_sticker_set;
    public U_Room[]? u_room;
    public U_PrmRoom[]? u_prm_room;
    public U_PrmRoomItem[]? u_prm_room_item;
    public U_CharaItem[]? u_chara_item;
    public U_StoryCard[]? u_story_card;
    public U_StoryCardScore[]? u_story_card_highest_score;
    public U_BingCard[]? u_bingcard;
    public U_BingCardClear[]? u_bingcard_clear;
    public U_ChainCard[]? u_chain_card;
    public U_ChainCardClear[]? u_chain_card_clear;
    public U_ChainUnitSet[]? u_chain_unit_set;
    public U_TowerCard[]? u_tower_card;
    public U_TowerCardClear[]? u_tower_card_clear;
    public U_TowerCardClearUnit[]? u_tower_card_clear_unit;
    /// <summary>
    /// The tower's teams, and its stickers in the next field, use the row types of u_unit_set and
    /// u_sticker_set but are kept apart from them.
    /// </summary>
    public U_UnitSet[]? u_unit_set_tower;
    public U_StickerSet[]? u_sticker_set_tower;
    public U_Item[]? u_item;
    public U_PrmItem[]? u_prm_item;
    public U_GashaTicket[]? u_gasha_ticket;
    public U_Product[]? u_product;
    public U_TreasureBox[]? u_treasure_box;
    public U_EventPoint[]? u_event_point;
    public U_EventShopReward[]? u_event_shop_reward;
    public U_ApproachItem[]? u_approach_item;
    public U_Badge[]? u_badge;
    public U_Sticker[]? u_sticker;
    public ExploreInfo[]? explore_info;
    public U_PartySticker[]? u_party_sticker;
}
