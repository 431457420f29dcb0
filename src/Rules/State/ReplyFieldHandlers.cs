/*
 * Carries the fields of a reply into the player's state by matching names, so a reply class needs
 * no code of its own here. Apply stores the present box first, then walks FieldHandlers in the
 * order of the array, reads the public field with the handler's name and passes its value on. That
 * order matters: decks come before the selected deck, which looks up its leader in them, cleared
 * towers before tower cards, and rooms before their decorations. Handlers reach the tables through
 * the state at each call, so a table that Player.Setup has replaced is still found.
 */
using System.Reflection;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Rules.State;

/// <summary>Updates the player's state with the fields of the server's replies.</summary>
internal static class ReplyFieldHandlers
{
    /// <summary>The handlers for the fields of replies. Their order matters, as some read what earlier ones have stored.</summary>
    private static readonly FieldHandler[] FieldHandlers =
    [
        MakeValueHandler<int>("challenge_count",
            (state, count) => state.UnclaimedRewardCounts.ChallengeClearCount = SentOr(count, state.UnclaimedRewardCounts.ChallengeClearCount)),
        MakeValueHandler<int>("goods_promotion_reward_count",
            (state, count) => state.UnclaimedRewardCounts.GoodsCampaignRewardCount =
                SentOr(count, state.UnclaimedRewardCounts.GoodsCampaignRewardCount)),
        MakeValueHandler<ChallengeCountInfo>("daily_challenge_info",
            (state, row) => state.UnclaimedRewardCounts.DailyChallengeInfo = row ?? state.UnclaimedRewardCounts.DailyChallengeInfo),
        MakeValueHandler<ChallengeCountInfo>("weekly_challenge_info",
            (state, row) => state.UnclaimedRewardCounts.WeeklyChallengeInfo = row ?? state.UnclaimedRewardCounts.WeeklyChallengeInfo),
        MakeValueHandler<ChallengeCountInfo>("event_challenge_info",
            (state, row) => state.UnclaimedRewardCounts.EventChallengeInfo = row ?? state.UnclaimedRewardCounts.EventChallengeInfo),
        MakeValueHandler<PartyInfo>("party_info", (state, row) => state.CurrentParty = new PartyInfo(row ?? state.CurrentParty)),
        MakeValueHandler<U_Player>("u_player", (state, row) => state.LoadProfile(row)),
        MakeValueHandler<U_PartyPoint>("u_party_point", (state, row) => state.player.PartyPoint = row ?? state.player.PartyPoint),
        MakeRowsHandler<U_Unit>("u_unit", state => state.LoadPlayerUnits),
        MakeRowsHandler<U_UnitOrb>("u_unit_orb", state => state.player.UnitOrbs.Setup),
        MakeRowsHandler<U_UnitSkillTicket>("u_unit_skill_ticket", state => state.player.UnitSkillTickets.Setup),
        MakeRowsHandler<U_Item>("u_item", state => (rows, add) => state.player.Items.Setup(rows, add)),
        MakeRowsHandler<U_PrmItem>("u_prm_item", state => (rows, add) => state.player.PrmItems.Setup(rows, add)),
        MakeRowsHandler<U_GashaTicket>("u_gasha_ticket", state => state.player.Tickets.Setup),
        MakeRowsHandler<U_TreasureBox>("u_treasure_box", state => state.player.TreasureBox.Setup),
        MakeRowsHandler<U_EventPoint>("u_event_point", state => state.player.EventPoint.Setup),
        MakeRowsHandler<U_EventShopReward>("u_event_shop_reward", state => state.player.EventShopReward.Setup),
        MakeRowsHandler<U_ApproachItem>("u_approach_item", state => state.player.ApproachItem.Setup),
        MakeRowsHandler<U_Badge>("u_badge", state => state.player.Badge.Setup),
        MakeRowsHandler<U_Sticker>("u_sticker", state => state.player.Sticker.Setup),
        MakeValueHandler<U_Product[]>("u_product", (state, rows) => state.player.Products.Setup(rows)),
        MakeValueHandler<U_UnitFavorite>("u_unit_favorite", (state, row) => state.player.LoadUnitFavorite(row)),
        MakeRowsHandler<U_UnitSet>("u_unit_set", state => state.player.LoadUnitSet),
        MakeRowsHandler<U_UnitSet>("u_unit_set_tower", state => state.player.LoadUnitSetTower),
        MakeValueHandler<U_SelectDeck>("u_select_deck", (state, row) => state.player.LoadSelectDeck(row)),
        MakeValueHandler<U_SelectDeck>("u_select_deck_tower", (state, row) => state.player.LoadSelectDeckTower(row)),
        MakeRowsHandler<U_StickerSet>("u_sticker_set", state => state.player.StickerSet.Setup),
        MakeRowsHandler<U_StickerSet>("u_sticker_set_tower", state => state.player.StickerSetTower.Setup),
        MakeRowsHandler<U_ChainCard>("u_chain_card", state => state.player.ChainCard.Setup),
        MakeRowsHandler<U_ChainCardClear>("u_chain_card_clear", state => state.player.ChainCardClear.Setup),
        MakeValueHandler<U_ChainUnitSet[]>("u_chain_unit_set", (state, rows) => state.player.ChainUnitSet.Setup(rows)),
        MakeRowsHandler<U_TowerCardClear>("u_tower_card_clear", state => state.player.TowerCardClear.Setup),
        MakeRowsHandler<U_TowerCardClearUnit>("u_tower_card_clear_unit", state => state.player.TowerCardClearUnit.Setup),
        MakeRowsHandler<U_TowerCard>("u_tower_card",
            state => (rows, add) => state.player.TowerCard.Setup(rows, add, state.player.TowerCardClear, state.Master.StoryCardDatabase)),
        MakeValueHandler<U_StoryCardScore[]>("u_story_card_highest_score", (state, rows) => state.storycardScoreTable.Load(rows)),
        MakeValueHandler<U_PartyDecoItem>("u_party_deco_item", (state, row) => state.player.PartyDecoItem = row ?? new()),
        MakeValueHandler<U_PartyInviteUnit>("u_party_invite_unit", (state, row) => state.player.PartyInviteUnit = row is null ? new() : new(row)),
        MakeValueHandler<U_PartySticker[]>("u_party_sticker", (state, rows) => state.player.PartySticker.Setup(rows)),
        MakeValueHandler<U_Room[]>("u_room", (state, rows) => state.charaRoomTable.Load(rows)),
        MakeValueHandler<U_PrmRoom[]>("u_prm_room", (state, rows) => state.prmRoomTable.Load(rows)),
        MakeValueHandler<U_PrmRoomItem[]>("u_prm_room_item", (state, rows) => state.prmRoomTable.Load(rows, state.Master.ItemDatabase)),
    ];

    /// <summary>
    /// The mode in usual is the fallback for fields without an attribute: Load passes Replace for a
    /// snapshot, while ordinary replies use Update. The present box is handled outside the table of
    /// handlers, so no mode affects it.
    /// </summary>
    public static void Apply(PlayerState state, object reply, ApplyMode usual)
    {
        // Hash and count are taken together or not at all: a missing or empty hash leaves both as
        // they were, even if a count was sent.
        if (GetFieldValue(reply, "box_hash") is string { Length: > 0 } hash && GetFieldValue(reply, "box_count") is int presents)
        {
            // The reply to a furniture purchase changes only the hash. If 5 presents are held and
            // such a reply says 2, the count stays 5.
            state.UnclaimedRewardCounts.PresentBoxHash = hash;
            if (reply is not FurniturePurchaseResponse) state.UnclaimedRewardCounts.PresentBoxCount = presents;
        }

        // The array sets the order, not the reply's class, so fields can be declared there in any
        // sequence.
        foreach (var handler in FieldHandlers)
        {
            // GetField finds public fields only, with exact case. A property of the same name is
            // not seen, and the handler is then skipped.
            var field = reply.GetType().GetField(handler.Name);
            // The attribute on a field wins over the mode of the call. With usual as Update, a
            // list marked Replace reaches its table with add false and replaces it, while its
            // unmarked neighbours are merged with add true.
            var how = field?.GetCustomAttribute<ApplyAsAttribute>()?.How ?? usual;
            // A missing field changes nothing, but a field that is present and null still reaches
            // its handler, which decides what null means. For u_unit_favorite it keeps the held
            // value; for u_party_invite_unit it stores an empty row, which clears the guests.
            if (field is not null && how != ApplyMode.Ignore) handler.Take(state, field.GetValue(reply), how);
        }
    }

    /// <summary>
    /// An int field can't be null, so the NotSent constant marks a count that the reply leaves out.
    /// Any other number replaces the held one.
    /// </summary>
    private static int SentOr(int count, int held) => count == ResponseWithChallengeCounts.NotSent ? held : count;

    private static object? GetFieldValue(object reply, string name) => reply.GetType().GetField(name)?.GetValue(reply);

    /// <summary>
    /// Drops the mode, so these handlers do the same for Update and Replace. As T has no
    /// constraint, T? is a plain int when T is int: the field must be declared as exactly int,
    /// since unboxing null or a long throws.
    /// </summary>
    private static FieldHandler MakeValueHandler<T>(string name, Action<PlayerState, T?> take) =>
        new(name, (state, value, _) => take(state, (T?)value));

    /// <summary>Makes the handler for a list of rows, which replaces a table or updates it.</summary>
    private static FieldHandler MakeRowsHandler<T>(string name, Func<PlayerState, Action<T[]?, bool>> setup) =>
        new(name, (state, rows, how) => setup(state)((T[]?)rows, how != ApplyMode.Replace));

    /// <summary>
    /// Name must equal the reply's field name. After a rename on one side only, the field is passed
    /// over without an error.
    /// </summary>
    private sealed record FieldHandler(string Name, Action<PlayerState, object?, ApplyMode> Take);
}
