/*
 * Draws and pays the item drops of a won battle. GiveItems picks the drops that match the score,
 * period and battle, then calls GiveRandomItem DropNum times for each; a drawn item is credited at
 * once and listed for the reply.
 */
namespace Rokkaku.GameServer.Battles;

/// <summary>
/// The rewards that a won battle drops. Some can drop in any battle, others only on certain cards, from certain enemies or for a certain score.
/// Certain units in the line-up raise the amounts.
/// </summary>
internal static class Drops
{
    public static DropInfo[] GiveItems(FinishedBattle battle)
    {
        if (!battle.ResultRequest.IsVictory) return [];
        var now = UnixTime.SecondsOf(battle.Call.JapanNow) - UnixTime.JapanOffset;
        // An EndTime of 0 means that the drop has no end.
        return [.. battle.Call.Server.Master.Drops
            .Where(drop => (ulong)drop.TargetScore <= battle.ResultRequest.score
                && drop.StartTime <= now && (now <= drop.EndTime || drop.EndTime == 0) && Applies(drop, battle))
            .SelectMany(drop => Enumerable.Range(0, drop.DropNum).Select(_ => GiveRandomItem(drop, battle)).OfType<DropInfo>())];
    }

    private static bool Applies(M_ItemDrop drop, FinishedBattle battle) => drop.DropType switch
    {
        "Card" => drop.DropTypeParam == battle.Card.Id,
        "Group" => drop.DropTypeParam == battle.Card.GroupId,
        "Enemy" => (ulong)drop.DropTypeParam == battle.Battle.enemy_id,
        _ => true,
    };

    private static DropInfo? GiveRandomItem(M_ItemDrop drop, FinishedBattle battle)
    {
        var master = battle.Call.Server.Master;
        var lots = master.DropRewards.Where(row => row.DropId == drop.DropId && row.DropLot > 0).ToArray();
        var lot = battle.Call.Random.Next(Math.Max(1, lots.Sum(row => row.DropLot)));
        // Weighted draw: with lots 50, 30 and 20 and a roll of 65, 65 - 50 leaves 15, then 15 - 30
        // is below zero, so the second row wins. Without lots nothing is drawn.
        var drawn = lots.FirstOrDefault(row => (lot -= row.DropLot) < 0);
        if (drawn is null || master.Data.RewardDatabase.GetReward(drawn.RewardId) is not { } reward) return null;
        int[] friends = [drop.UnitId1, drop.UnitId2, drop.UnitId3, drop.UnitId4, drop.UnitId5, drop.UnitId6];
        // One matching unit earns the whole bonus; further ones don't add to it.
        var bonus = friends.Any(unit => unit > 0 && battle.Battle.unit_ids.Contains((ulong)unit)) ? drop.DropLotBonus : 0;
        // Rounds up: 3 items with a bonus of 50 give (450 + 99) / 100 = 5, so even a small bonus
        // adds at least one item.
        var num = ((reward.Num * (100 + bonus)) + 99) / 100;
        Rewards.AddDirectly(battle.Call, reward.RewardType, reward.MiscId, num);
        return new DropInfo { reward_type = (int)reward.RewardType, misc_id = reward.MiscId, num = num, drop_lot_bonus = bonus };
    }
}
