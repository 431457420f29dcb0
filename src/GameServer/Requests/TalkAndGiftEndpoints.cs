using Rokkaku.Rules.Growth;

namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests that take the reward for a talk in a room, and the one that gives gifts to a character.</summary>
internal static class TalkAndGiftEndpoints
{
    private const int MaxGiftsAtOnce = 20;

    [Answer]
    internal static TalkRewardResponse Answer(Call call, ApiBondsEvent request)
    {
        var deal = new RequestCheck(call, WebApiStatus.BondsException);
        var (room, level) = (deal.RequireFound(call.Player.Rooms.FindToChange(room => room.room_no == request.room_no)),
            deal.RequireFound(ResidentVisits.FindMansionLevelRow(call)));
        deal.Require(room.bonds_event_id > 0, "いまは だれも 来ていません。");
        (room.bonds_event_id, room.visit_unit_id) = (0, 0);
        return GiveCoinsAndMansionExp(call, level.TalkCoin, level.TalkExp);
    }

    [Answer]
    internal static TalkRewardResponse Answer(Call call, ApiPrmBondsEvent request)
    {
        var deal = new RequestCheck(call, WebApiStatus.PrmBondsException);
        var (room, level) = (
            deal.RequireFound(call.Player.PremiumRooms.FindToChange(room => room.prm_room_no == request.prm_room_no)),
            deal.RequireFound(ResidentVisits.FindMansionLevelRow(call)));
        deal.Require(room.prm_bonds_event_id > 0, "いまは だれも 来ていません。");
        room.prm_bonds_event_id = 0;
        return GiveCoinsAndMansionExp(call, level.PRMTalkCoin, level.PRMTalkExp);
    }

    [Answer]
    internal static ApiRoomApproachItem.Response Answer(Call call, ApiRoomApproachItem request)
    {
        var (deal, characters, gifts) = (
            new RequestCheck(call, WebApiStatus.ApproachItemException), call.Server.Master.Data.CharacterDatabase, request.approach_item_ids);
        var row = deal.RequireFound(call.Player.Units.FindToChange(row => row.unit_id == request.unit_id));
        var unit = deal.RequireFound(characters.GetUnitData(request.unit_id));
        var given = GetTodaysGiftRows(call).FindToChange(count => count.unit_id == request.unit_id,
            () => new U_ApproachCount { unit_id = request.unit_id });
        var most = call.Server.Master.Data.GlobalSettings.ApproachCount + PlayMoneyShop.GetSubscriptionLimitIncreases(call).Gifts;
        deal.Require(gifts.Length is > 0 and <= MaxGiftsAtOnce && given.approach_count + gifts.Length <= most,
            "おくりものは、きょうは もう いっぱいです。\nまた あした あげましょう。");
        var before = characters.Affection.GetApproachLevel(unit.ApproachId, row.approach_exp);
        foreach (var gift in gifts)
        {
            deal.TakePrice(RewardTypeId.ApproachItem, 1, (ulong)gift);
            row.approach_exp += GiftEffect.Of(deal.RequireFound(call.Server.Master.Data.ItemDatabase.GetApproachItem(gift)), unit).Exp;
        }

        row.approach_exp = Math.Clamp(row.approach_exp, 0, unit.ApproachExpData?.ApproachExp.Max() ?? 0);
        for (var level = before + 1; level <= characters.Affection.GetApproachLevel(unit.ApproachId, row.approach_exp); level++)
            Rewards.Give(call, (int)(unit.ApproachExpData?.GetRewardId(unit.UnitId, level) ?? 0));
        given.approach_count += gifts.Length;
        given.approach_item_id_list = [.. given.approach_item_id_list ?? [], .. gifts];
        return new();
    }

    /// <summary>Returns the records of the gifts that characters got today. The records of other days are deleted first.</summary>
    internal static TrackedRows<U_ApproachCount> GetTodaysGiftRows(Call call)
    {
        var (given, days) = (call.Player.GetTable<U_ApproachCount>("u_approach_count"), call.Player.LoginDays);
        var today = LoginDays.ToDayText(call.JapanNow);
        if (days.gift_day != today) given.RemoveAll(_ => true);
        days.gift_day = today;
        return given;
    }

    /// <summary>
    /// Pays for a talk: gives coins to the player and experience to the house, and counts the talk for challenges. The client shows the coins in
    /// the reply as the gain, so they include those for a new level of the house.
    /// </summary>
    private static TalkRewardResponse GiveCoinsAndMansionExp(Call call, int coins, ulong exp)
    {
        var before = call.Player.Player.coin;
        Rewards.Give(call, new RewardInfo { RewardType = RewardTypeId.Coin, Num = coins });
        MansionGrowth.AddExp(call, exp);
        new Challenges(call).AddProgress(ChallengeTypeId.BondsEventCount, 1);
        return new() { coin = call.Player.Player.coin - before };
    }
}
