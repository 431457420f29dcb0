/*
 * Passes rows and single values from replies on to the state behind Player and AppSettings, one
 * static call for each kind. Nearly all methods are plain forwards: a null row argument goes
 * through unchecked, and so does _add, so the receiving Setup or Load decides what both mean. Only
 * the party point and the party decoration settle null here, each in its own way. Units, story
 * card scores and rooms go through AppSettings, while the other tables are reached through Player.
 */
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>What requests of the old form still merge by hand. It goes with the last of them.</summary>
public sealed partial class AppClient
{
    public static SpotTutorial SpotTutorial => AppSettings.SpotTutorial;

    public static bool CheckBeginnersGuide(SpotTutorial.Id id) => AppSettings.Guide.Check(id);

    public static void SetBeginnersGuide(SpotTutorial.Id id) => AppSettings.Guide.Set(id);

    /// <summary>
    /// The body is empty: data is not read and no state changes, so a caller that needs the profile
    /// updated must use LoadPlayer.
    /// </summary>
    public static void LoadPlayerData(PlayerData data) { }

    public static void LoadPlayer(U_Player? u_player, bool isUpdateCoin) => Player.LoadPlayer(u_player, isUpdateCoin);

    /// <summary>
    /// Goes to AppSettings as a whole, not to a unit table under Player as the orbs do.
    /// </summary>
    public static void LoadPlayerUnits(U_Unit[]? u_unit, bool _add) => AppSettings.LoadPlayerUnits(u_unit, _add);

    public static void LoadPlayerUnitOrbs(U_UnitOrb[]? u_unit_orb, bool _add) => Player.UnitOrbs.Setup(u_unit_orb, _add);

    public static void LoadPlayerUnitSkillTickets(U_UnitSkillTicket[]? u_unit_skill_ticket, bool _add) => Player.UnitSkillTickets.Setup(u_unit_skill_ticket, _add);

    public static void LoadPlayerItems(U_Item[]? u_item, bool _add) => Player.Items.Setup(u_item, _add);

    public static void LoadPlayerPrmItems(U_PrmItem[]? u_prm_item, bool _add) => Player.PrmItems.Setup(u_prm_item, _add);

    public static void LoadPlayerTickets(U_GashaTicket[]? u_gasha_ticket, bool _add) => Player.Tickets.Setup(u_gasha_ticket, _add);

    public static void LoadPlayerTreasureBox(U_TreasureBox[]? u_treasure_box, bool _add) => Player.TreasureBox.Setup(u_treasure_box, _add);

    public static void LoadPlayerEventPoint(U_EventPoint[]? u_event_point, bool _add) => Player.EventPoint.Setup(u_event_point, _add);

    public static void LoadPlayerApproachItem(U_ApproachItem[]? u_approach_item, bool _add) => Player.ApproachItem.Setup(u_approach_item, _add);

    public static void LoadPlayerBadge(U_Badge[]? u_badge, bool _add) => Player.Badge.Setup(u_badge, _add);

    public static void LoadPlayerSticker(U_Sticker[]? u_sticker, bool _add) => Player.Sticker.Setup(u_sticker, _add);

    public static void LoadPlayerPartySticker(U_PartySticker[]? u_party_sticker) => Player.PartySticker.Setup(u_party_sticker);

    /// <summary>
    /// Null keeps the point that is already there, so a reply without this row leaves it unchanged.
    /// </summary>
    public static void LoadPlayerPartyPoint(U_PartyPoint? u_party_point) => Player.PartyPoint = u_party_point ?? Player.PartyPoint;

    /// <summary>
    /// Null puts a newly made row in place of the old one, unlike the party point, so a reply
    /// without it drops what was held.
    /// </summary>
    public static void LoadPlayerPartyDecoItem(U_PartyDecoItem? u_party_deco_item) => Player.PartyDecoItem = u_party_deco_item ?? new();

    public static void LoadPlayerSelectDeckTower(U_SelectDeck? u_select_deck_tower) => Player.LoadSelectDeckTower(u_select_deck_tower);

    public static void LoadStoryCardScore(U_StoryCardScore[]? u_story_card_highest_score) => AppSettings.storycardScoreTable.Load(u_story_card_highest_score);

    public static void LoadPlayerChainCard(U_ChainCard[]? u_chain_card, bool _add) => Player.ChainCard.Setup(u_chain_card, _add);

    public static void LoadPlayerChainCardClear(U_ChainCardClear[]? u_chain_card_clear, bool _add) => Player.ChainCardClear.Setup(u_chain_card_clear, _add);

    public static void LoadPlayerChainUnitSet(U_ChainUnitSet[]? u_chain_unit_set) => Player.ChainUnitSet.Setup(u_chain_unit_set);

    /// <summary>
    /// Setup also gets the table of clears and the story card database. While it runs it can see
    /// only the clears loaded so far, so keep the order against LoadPlayerTowerCardClear in mind.
    /// </summary>
    public static void LoadPlayerTowerCard(U_TowerCard[]? u_tower_card, bool _add) => Player.TowerCard.Setup(u_tower_card, _add, Player.TowerCardClear, AppSettings.Master.StoryCardDatabase);

    public static void LoadPlayerTowerCardClear(U_TowerCardClear[]? u_tower_card_clear, bool _add) => Player.TowerCardClear.Setup(u_tower_card_clear, _add);

    public static void LoadPlayerTowerCardClearUnit(U_TowerCardClearUnit[]? u_tower_card_clear_unit, bool _add) => Player.TowerCardClearUnit.Setup(u_tower_card_clear_unit, _add);

    public static void LoadCharacterRoom(U_Room[]? u_room) => AppSettings.charaRoomTable.Load(u_room);
}
