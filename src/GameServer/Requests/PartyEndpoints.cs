/*
 * Stores the guests, stickers and decoration that a player chooses, and charges for them when a
 * party starts. A party is open or not by its end date, which IsPartyOpen judges and which start
 * and retire rewrite. Before a party, invitations are free to change and are paid at the start;
 * during one, each new invitation is paid at once. Guests pass through SetGuests, whose order of
 * seats decides whether a card is due.
 */
using Rokkaku.Rules.Collection;

namespace Rokkaku.GameServer.Requests;

/// <summary>
/// Answers the requests about the party on the roof. If the player ends it early, the next party gets its remaining minutes, up to a limit.
/// </summary>
internal static class PartyEndpoints
{
    /// <summary>
    /// An end date long past, written when a party is ended early so that none counts as open.
    /// </summary>
    private const string NoPartyDate = "2000-01-01 00:00:00";

    [Answer(RequiredAccess.Read)]
    internal static PartyResponse Answer(Call call, ApiPartyList request) => new();

    [Answer]
    internal static ApiPartyDecoItem.Response Answer(Call call, ApiPartyDecoItem request)
    {
        // Choosing a decoration costs nothing. Its price is taken when the party starts.
        RequireAvailableDecoration(call, request.party_deco_item_id);
        call.Player.PartyDecoItem.party_deco_item_id = request.party_deco_item_id;
        return new();
    }

    [Answer]
    internal static ApiPartyStickerSet.Response Answer(Call call, ApiPartyStickerSet request)
    {
        var stickers = request.sticker_list;
        // Limits the number, forbids duplicates and requires that the player has each sticker. An
        // empty list passes and so clears them all.
        MakeRequestCheck(call)
            .Require(stickers.Length <= call.Server.Master.Data.GlobalSettings.PartyStickerLimit, "シールが 多すぎます。")
            .Require(stickers.DistinctBy(static sticker => sticker.sticker_id).Count() == stickers.Length, "おなじ シールは 1まいだけ はれます。")
            .Require(stickers.All(sticker => call.Player.Stickers.Find(row => row.sticker_id == sticker.sticker_id) is not null), "その シールは もっていません。");
        call.Player.PartyStickers.RemoveAll(_ => true);
        foreach (var sticker in stickers) call.Player.PartyStickers.Add(sticker);
        return new();
    }

    [Answer]
    internal static PartyGuestsResponse Answer(Call call, ApiPartyInvite request)
    {
        // During a party the client sends ApiPartyReinvite instead, which takes an invitation card if anyone is invited.
        MakeRequestCheck(call).Require(!CommonReplyValues.IsPartyOpen(call), "パーティーは もう はじまっています。");
        SetGuests(call, request.Guests);
        return new();
    }

    [Answer]
    internal static ApiPartyReinvite.Response Answer(Call call, ApiPartyReinvite request)
    {
        var deal = MakeRequestCheck(call).Require(CommonReplyValues.IsPartyOpen(call), "いまは パーティーが ありません。");
        // Must run before the first seat is read below, because it moves the guests to the front.
        // With nobody invited that seat is 0 and no card is taken.
        SetGuests(call, request.Guests);
        if (call.Player.PartyInviteUnit.unit_id1 != 0) deal.TakePrice(RewardTypeId.InviteCard, call.Server.Master.Data.GlobalSettings.UseInviteCard);
        return new();
    }

    /// <summary>
    /// Takes all prices, then sets the end from the normal length plus the saved minutes. With
    /// PartyAddTime 60 and invite_stock 25 the party ends in 85 minutes, and the stock returns to
    /// 0.
    /// </summary>
    [Answer]
    internal static ApiPartyStart.Response Answer(Call call, ApiPartyStart request)
    {
        var (settings, party, rows) = (call.Server.Master.Data.GlobalSettings, call.Player.Party, call.Player);
        var deal = MakeRequestCheck(call).Require(!CommonReplyValues.IsPartyOpen(call), "パーティーは もう はじまっています。")
            .TakePrice(RewardTypeId.PartyPoint, settings.UsePartyPoint);
        if (rows.PartyInviteUnit.unit_id1 != 0) deal.TakePrice(RewardTypeId.InviteCard, settings.UseInviteCard);
        if (rows.PartyDecoItem.party_deco_item_id > 0)
        {
            // Checked again, because the decoration's period may have ended since the player chose
            // it.
            var decoration = RequireAvailableDecoration(call, rows.PartyDecoItem.party_deco_item_id);
            deal.TakePrice(RewardTypeId.Point, decoration.UseDecoPoint);
            // A negative value would turn into a huge number when cast to ulong, so it is raised
            // to 0 first.
            MansionGrowth.AddExp(call, (ulong)Math.Max(0, decoration.MansionExp));
        }

        (party.ed_date, party.invite_stock) = (DateText.FormatDate(call.JapanNow.AddMinutes(settings.PartyAddTime + party.invite_stock)), 0);
        return new();
    }

    [Answer]
    internal static PartyResponse Answer(Call call, ApiPartyRetire request)
    {
        var party = call.Player.Party;
        MakeRequestCheck(call).Require(CommonReplyValues.IsPartyOpen(call), "いまは パーティーが ありません。");
        // Read before the end date is overwritten. The cast drops a started minute, so 12.9
        // becomes 12. The limit is given in hours: with PartyStockTime 2, a party with 150 minutes
        // left saves 120.
        var left = (int)(party.EndTime - call.JapanNow).TotalMinutes;
        (party.ed_date, party.invite_stock) = (NoPartyDate, Math.Min(left, call.Server.Master.Data.GlobalSettings.PartyStockTime * 60));
        // Only the stickers go. The guests and the decoration stay chosen for the next party.
        call.Player.PartyStickers.RemoveAll(_ => true);
        return new();
    }

    private static RequestCheck MakeRequestCheck(Call call) => new(call, WebApiStatus.PartyException);

    private static PartyDecoItemInfo RequireAvailableDecoration(Call call, int id)
    {
        // JapanNow is a local clock time, so the offset is subtracted to get true Unix seconds:
        // 09:00 in Japan is 00:00 UTC. Both ends of the item's period count as inside.
        var now = (ulong)(UnixTime.SecondsOf(call.JapanNow) - UnixTime.JapanOffset);
        return MakeRequestCheck(call).RequireFound(Array.Find(
            call.Server.Master.Data.ItemDatabase.GetPartyDecoItemAll(),
            item => item.PartyDecoItemId == id && item.StartTime <= now && now <= item.EndTime));
    }

    private static void SetGuests(Call call, ulong[] guests)
    {
        // Moves the guests up to the first seats, because a party takes an invitation card only if the first seat is filled.
        ulong[] coming = [.. guests.Where(unit => unit != 0)];
        // Add is called for one guest after another and changes the table, so each guest is judged
        // with those before it. The first refusal ends the check.
        var table = new PartyGuests(call.Server.Master.Data.CharacterDatabase, []);
        MakeRequestCheck(call).Require(coming.All(table.Add) && coming.All(unit => UnitRows.Owns(call.Player, unit)), "その なかまは よべません。");
        // Fills up with zeros, since all ten seats are written below. A request of 0, 7, 0, 9 is
        // stored as 7, 9 and eight zeros.
        guests = [.. coming, .. new ulong[PartyGuests.SeatCount - coming.Length]];
        var row = call.Player.PartyInviteUnit;
        (row.unit_id1, row.unit_id2, row.unit_id3, row.unit_id4, row.unit_id5) = (guests[0], guests[1], guests[2], guests[3], guests[4]);
        (row.unit_id6, row.unit_id7, row.unit_id8, row.unit_id9, row.unit_id10) = (guests[5], guests[6], guests[7], guests[8], guests[9]);
    }
}
