/*
 * Gives static access to what the player holds: items, tickets, boxes, points, badges, stickers,
 * products and party rows. The methods keep no data of their own and reach nearly everything
 * through PlayerSettings, the player of AppSettings. The usual pattern is that a loader hands
 * server rows and _add to Setup, GetAll and Find read, and Set changes one entry. Null rows reach
 * Setup unchecked. The party point, decoration and invited unit are single values instead of
 * tables, and their loaders settle null here.
 */
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>What the player holds.</summary>
public sealed partial class AppClient
{
    /// <summary>
    /// Lives on AppSettings beside the player, not in PlayerSettings like the rest here.
    /// </summary>
    public static PlayerState.PresentBox PresentBox => AppSettings.presentBox;

    public static void LoadPlayerItems(U_Item[]? u_item, bool _add) => PlayerSettings.Items.Setup(u_item, _add);

    public static int[] GetPlayerItemAll() => PlayerSettings.Items.GetAll();

    /// <summary>The id if the player owns the item, else 0.</summary>
    public static int GetPlayerItem(int item_id) => PlayerSettings.Items.Find(item_id);

    /// <summary>
    /// Takes an id and no amount, unlike the tickets, which pass a number to their table.
    /// </summary>
    public static void AddPlayerItem(int item_id) => PlayerSettings.Items.Set(item_id);

    /// <summary>
    /// Draws with the shared generator ResourceManager.Random, so a draw here moves that generator
    /// on for whatever else uses it.
    /// </summary>
    public static int GetPlayerRandomWallpaper() => PlayerSettings.Items.GetRandomWallpaper(AppSettings.Master.ItemDatabase, ResourceManager.Random);

    public static int GetPlayerRandomFurniture() => PlayerSettings.Items.GetRandomFurniture(AppSettings.Master.ItemDatabase, ResourceManager.Random);

    public static void LoadPlayerPrmItems(U_PrmItem[]? u_prm_item, bool _add) => PlayerSettings.PrmItems.Setup(u_prm_item, _add);

    public static int[] GetPlayerPrmItemAll() => PlayerSettings.PrmItems.GetAll();

    public static int GetPlayerPrmItem(int item_id) => PlayerSettings.PrmItems.Find(item_id);

    public static void AddPlayerPrmItem(int item_id) => PlayerSettings.PrmItems.Set(item_id);

    public static void LoadPlayerTickets(U_GashaTicket[]? u_gasha_ticket, bool _add) => PlayerSettings.Tickets.Setup(u_gasha_ticket, _add);

    public static PlayerState.TicketList.Ticket[] GetPlayerTicketAll() => PlayerSettings.Tickets.GetAll();

    /// <summary>
    /// Can be null, so check before reading the ticket; items answer with 0 instead.
    /// </summary>
    public static PlayerState.TicketList.Ticket? GetPlayerTicket(int ticket_id) => PlayerSettings.Tickets.Find(ticket_id);

    public static void AddPlayerTicket(int ticket_id, int num) => PlayerSettings.Tickets.Set(ticket_id, num);

    public static void LoadPlayerUnitSkillTickets(U_UnitSkillTicket[]? u_unit_skill_ticket, bool _add) =>
        PlayerSettings.UnitSkillTickets.Setup(u_unit_skill_ticket, _add);

    public static PlayerState.UnitSkillTicketList.Ticket[] GetPlayerUnitSkillTicketAll() => PlayerSettings.UnitSkillTickets.GetAll();

    /// <summary>
    /// Keyed by ulong, while gasha tickets and items use int ids; do not narrow it on the way.
    /// </summary>
    public static PlayerState.UnitSkillTicketList.Ticket? GetPlayerUnitSkillTicket(ulong id) => PlayerSettings.UnitSkillTickets.Find(id);

    public static void AddPlayerUnitSkillTicket(ulong id, int num) => PlayerSettings.UnitSkillTickets.Set(id, num);

    public static void LoadPlayerTreasureBox(U_TreasureBox[]? u_treasure_box, bool _add) => PlayerSettings.TreasureBox.Setup(u_treasure_box, _add);

    public static U_TreasureBox[] GetPlayerTreasureBoxAll() => PlayerSettings.TreasureBox.GetAll();

    public static U_TreasureBox? GetPlayerTreasureBox(int id) => PlayerSettings.TreasureBox.Find(id);

    /// <summary>
    /// The count is taken for the given time and with the reward database at hand, so it can differ
    /// from the length of GetPlayerTreasureBoxAll.
    /// </summary>
    public static int GetPlayerTreasureBoxCount(DateTime time) => PlayerSettings.TreasureBox.GetCount(time, AppSettings.Master.RewardDatabase);

    public static void AddPlayerTreasureBox(int id, int num) => PlayerSettings.TreasureBox.Set(id, num);

    public static void LoadPlayerEventPoint(U_EventPoint[]? u_event_point, bool _add) => PlayerSettings.EventPoint.Setup(u_event_point, _add);

    public static U_EventPoint[] GetPlayerEventPointAll() => PlayerSettings.EventPoint.GetAll();

    public static U_EventPoint? GetPlayerEventPoint(int id) => PlayerSettings.EventPoint.Find(id);

    public static void AddPlayerEventPoint(int id, int num) => PlayerSettings.EventPoint.Set(id, num);

    /// <summary>
    /// No call here sets a single reward, so a change comes in as rows through this one.
    /// </summary>
    public static void LoadPlayerEventShopReward(U_EventShopReward[]? u_event_shop_reward, bool _add) =>
        PlayerSettings.EventShopReward.Setup(u_event_shop_reward, _add);

    public static U_EventShopReward[] GetPlayerEventShopRewardAll() => PlayerSettings.EventShopReward.GetAll();

    public static U_EventShopReward? GetPlayerEventShopReward(int id) => PlayerSettings.EventShopReward.Find(id);

    public static void LoadPlayerApproachItem(U_ApproachItem[]? u_approach_item, bool _add) => PlayerSettings.ApproachItem.Setup(u_approach_item, _add);

    public static U_ApproachItem[] GetPlayerApproachItemAll() => PlayerSettings.ApproachItem.GetAll();

    public static U_ApproachItem? GetPlayerApproachItem(int id) => PlayerSettings.ApproachItem.Find(id);

    public static void AddPlayerApproachItem(int id, int num) => PlayerSettings.ApproachItem.Set(id, num);

    public static void LoadPlayerBadge(U_Badge[]? u_badge, bool _add) => PlayerSettings.Badge.Setup(u_badge, _add);

    public static U_Badge[] GetPlayerBadgeAll() => PlayerSettings.Badge.GetAll();

    public static U_Badge? GetPlayerBadge(ulong badge_id) => PlayerSettings.Badge.Find(badge_id);

    public static void AddPlayerBadge(ulong badge_id) => PlayerSettings.Badge.Set(badge_id);

    public static void LoadPlayerSticker(U_Sticker[]? u_sticker, bool _add) => PlayerSettings.Sticker.Setup(u_sticker, _add);

    public static U_Sticker[] GetPlayerStickerAll() => PlayerSettings.Sticker.GetAll();

    /// <summary>
    /// Sticker ids are signed long, here and for party stickers, while badge ids are ulong; a cast
    /// is needed to go from one to the other.
    /// </summary>
    public static U_Sticker? GetPlayerSticker(long sticker_id) => PlayerSettings.Sticker.Find(sticker_id);

    /// <summary>
    /// Takes no _add: the caller has no say in how the new rows meet those already held.
    /// </summary>
    public static void LoadPlayerProduct(U_Product[]? u_product) => PlayerSettings.Products.Setup(u_product);

    public static U_Product? GetPlayerProduct(int product_id) => PlayerSettings.Products.Find(product_id);

    public static void LoadPlayerPartySticker(U_PartySticker[]? u_party_sticker) => PlayerSettings.PartySticker.Setup(u_party_sticker);

    /// <summary>
    /// Calls FindAll where the other tables have GetAll; it takes no id, so the result is not
    /// narrowed to one sticker.
    /// </summary>
    public static U_PartySticker[] GetPlayerPartyStickerAll() => PlayerSettings.PartySticker.FindAll();

    public static U_PartySticker? GetPlayerPartySticker(long sticker_id) => PlayerSettings.PartySticker.Find(sticker_id);

    /// <summary>
    /// Null keeps the present value, so a reply without this row changes nothing.
    /// </summary>
    public static void LoadPlayerPartyPoint(U_PartyPoint? u_party_point) => PlayerSettings.PartyPoint = u_party_point ?? PlayerSettings.PartyPoint;

    public static U_PartyPoint? GetPlayerPartyPoint() => PlayerSettings.PartyPoint;

    /// <summary>
    /// Null replaces the present value with a newly made row, so a reply without this row drops
    /// what was held.
    /// </summary>
    public static void LoadPlayerPartyDecoItem(U_PartyDecoItem? u_party_deco_item) => PlayerSettings.PartyDecoItem = u_party_deco_item ?? new();

    /// <summary>
    /// LoadPlayerPartyDecoItem never assigns null, yet the type is nullable, so callers still have
    /// to allow for it.
    /// </summary>
    public static U_PartyDecoItem? GetPlayerPartyDecoItem() => PlayerSettings.PartyDecoItem;

    /// <summary>
    /// Makes a new object in both cases instead of keeping the row itself, as the party point and
    /// decoration do. Null gives one made without a row, so a reply that has none replaces the
    /// former invitation.
    /// </summary>
    public static void LoadPlayerPartyInviteUnit(U_PartyInviteUnit? u_party_invite_unit) => PlayerSettings.PartyInviteUnit = u_party_invite_unit is null ? new() : new(u_party_invite_unit);

    public static U_PartyInviteUnit? GetPlayerPartyInviteUnit() => PlayerSettings.PartyInviteUnit;
}
