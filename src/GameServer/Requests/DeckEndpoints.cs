/*
 * Stores which two units fight in each deck, which deck is selected and which stickers lie on it.
 * Ordinary and tower decks live in separate tables but share the helpers below, which take the
 * table as a parameter. Each request is checked in full before the first row changes, so a refusal
 * leaves the decks as they were. Tower decks are also locked, pair and stickers alike, once they
 * have won in the current climb.
 */
namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests about decks and their stickers. Towers have decks of their own.</summary>
internal static class DeckEndpoints
{
    /// <summary>
    /// Decks are numbered from 1 to this value, for ordinary and tower decks alike.
    /// </summary>
    private const int MaxDecks = 5;

    [Answer]
    internal static ApiUnitSet.Response Answer(Call call, ApiUnitSet request)
    {
        CheckPair(call, request.deck_id, request.leader_unit_id, request.sub_unit_id);
        StoreDeckPair(call.Player.Decks, request.deck_id, request.leader_unit_id, request.sub_unit_id);
        return new();
    }

    /// <summary>Changes a tower deck. A unit can be in only one of the tower decks.</summary>
    [Answer]
    internal static ApiUnitTowerSet.Response Answer(Call call, ApiUnitTowerSet request)
    {
        CheckPair(call, request.deck_id, request.leader_unit_id, request.sub_unit_id);
        CheckDeckHasNotWon(call, request.deck_id, request.tower_card_id, request.loop_count);
        // Both units are looked for in both places of the other decks: if deck 2 has unit 7 as its
        // sub, deck 1 cannot take 7 as its leader. The deck being changed is left out, so its own
        // two units can swap places.
        ulong[] pair = [request.leader_unit_id, request.sub_unit_id];
        MakeRequestCheck(call).Require(
            call.Player.TowerDecks.Find(row => row.deck_id != request.deck_id
                && (pair.Contains(row.leader_unit_id) || pair.Contains(row.sub_unit_id))) is null,
            "この なかまは べつの デッキに います。");
        StoreDeckPair(call.Player.TowerDecks, request.deck_id, request.leader_unit_id, request.sub_unit_id);
        return new();
    }

    /// <summary>
    /// Only a deck that already has a row can be selected, so a pair must be stored for it first.
    /// </summary>
    [Answer]
    internal static ApiDeckSet.Response Answer(Call call, ApiDeckSet request)
    {
        MakeRequestCheck(call).RequireFound(call.Player.Decks.Find(row => row.deck_id == request.deck_id));
        call.Player.DeckSelection.deck_id = request.deck_id;
        return new();
    }

    /// <summary>
    /// Works like the ordinary selection, but on the tower tables, so the two selections do not
    /// affect each other.
    /// </summary>
    [Answer]
    internal static ApiDeckTowerSet.Response Answer(Call call, ApiDeckTowerSet request)
    {
        MakeRequestCheck(call).RequireFound(call.Player.TowerDecks.Find(row => row.deck_id == request.deck_id));
        call.Player.TowerDeckSelection.deck_id = request.deck_id;
        return new();
    }

    [Answer]
    internal static ApiStickerSet.Response Answer(Call call, ApiStickerSet request)
    {
        ReplaceStickers(call, call.Player.StickerSets, request.deck_id, request.sticker_list);
        return new();
    }

    /// <summary>
    /// Stickers count as part of a tower deck, so the lock after a win applies to them too.
    /// </summary>
    [Answer]
    internal static ApiStickerTowerSet.Response Answer(Call call, ApiStickerTowerSet request)
    {
        CheckDeckHasNotWon(call, request.deck_id, request.tower_card_id, request.loop_count);
        ReplaceStickers(call, call.Player.TowerStickerSets, request.deck_id, request.sticker_list);
        return new();
    }

    private static RequestCheck MakeRequestCheck(Call call) => new(call, WebApiStatus.DeckException);

    /// <summary>
    /// Ownership is tested first, so characters are compared only for units that the player has.
    /// Two different units of the same character are refused.
    /// </summary>
    private static void CheckPair(Call call, int deck, ulong leader, ulong sub)
    {
        var characters = call.Server.Master.Data.CharacterDatabase;
        MakeRequestCheck(call)
            .Require(deck is >= 1 and <= MaxDecks, "その デッキは ありません。")
            .Require(
                UnitRows.Owns(call.Player, leader) && UnitRows.Owns(call.Player, sub)
                    && !characters.IsSameChara(leader, characters.GetNameId(sub)),
                "この ふたりでは 組めません。");
    }

    /// <summary>Refuses to change a deck that has beaten a floor of this tower since the player began or restarted the climb.</summary>
    private static void CheckDeckHasNotWon(Call call, int deck, int tower, int loop) => MakeRequestCheck(call).Require(
        call.Player.TowerClearUnits.Find(row => row.deck_id == deck && row.tower_card_id == tower && row.loop_count == loop) is null,
        "この デッキは もう たたかいました。");

    /// <summary>
    /// Makes the row the first time a deck number is used and overwrites it afterwards.
    /// </summary>
    private static void StoreDeckPair(TrackedRows<U_UnitSet> decks, int deck, ulong leader, ulong sub) =>
        decks.FindToChange(row => row.deck_id == deck, () => new U_UnitSet(deck)).Set(deck, leader, sub);

    /// <summary>
    /// Replaces the deck's stickers as a whole, so an empty list clears them. The sticker ids must
    /// be held by the player and distinct: 4, 9, 4 has three entries but two distinct ids and is
    /// refused. The removal has to stay below the checks, or a refused request would lose the old
    /// stickers.
    /// </summary>
    private static void ReplaceStickers(Call call, TrackedRows<U_StickerSet> held, int deck, StickerList[] stickers)
    {
        new RequestCheck(call, WebApiStatus.StickerException)
            .Require(deck is >= 1 and <= MaxDecks && stickers.Length <= ApiStickerSet.MAX_STICKER_LIST, "シールが 多すぎます。")
            .Require(
                stickers.All(sticker => call.Player.Stickers.Find(row => row.sticker_id == sticker.sticker_id) is not null)
                    && stickers.DistinctBy(sticker => sticker.sticker_id).Count() == stickers.Length,
                "その シールは もっていません。");
        held.RemoveAll(row => row.deck_id == deck);
        foreach (var sticker in stickers)
            held.Add(new U_StickerSet(deck, sticker.sticker_id, sticker.priority, sticker.x, sticker.y, sticker.scale, sticker.rotate));
    }
}
