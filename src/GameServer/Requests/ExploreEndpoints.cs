/*
 * Runs expeditions from start to reward. A start puts a row with its end time into a numbered
 * slot; the row stays there, and keeps its slot and units taken, until the player collects the
 * result or calls the expedition off. Whether an expedition is back is not stored but worked out
 * from the end time at each request. The rewards are drawn only when they are collected.
 */
namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests about expeditions: characters leave, and later they bring something home.</summary>
internal static class ExploreEndpoints
{
    /// <summary>
    /// Destinations of this type go into the short list, those of other types into the long one.
    /// </summary>
    private const int ShortExpeditionType = 1;

    [Answer(RequiredAccess.Read)]
    internal static ExploreListResponse Answer(Call call, ApiExploreList request) => ListExpeditions(call);

    [Answer]
    internal static ExploreListResponse Answer(Call call, ApiExploreStart request)
    {
        var deal = MakeRequestCheck(call);
        var place = deal.RequireFound(Array.Find(FindOpenDestinations(call), place => place.ExploreId == request.explore_id));
        // A unit id of 0 marks an empty place, so it is dropped before the party is counted.
        ulong[] party = [.. new[] { request.unit_id1, request.unit_id2, request.unit_id3, request.unit_id4, request.unit_id5 }
            .Where(unit => unit != 0)];
        // The subscription adds to the basic number of slots: with 3 basic slots and 1 extra,
        // explore_num may be 1 to 4.
        var slots = call.Server.Master.Data.GlobalSettings.ExploreCountNum + PlayMoneyShop.GetSubscriptionLimitIncreases(call).Expeditions;
        // The party must have exactly StartNum units. Units of an expedition that is back but not
        // yet collected still count as away, because its row is still in the table.
        deal.Require(request.explore_num >= 1 && request.explore_num <= slots && FindExpeditionInSlot(call, request.explore_num) is null,
            "そこは あいていません。")
            .Require(
                party.Length == place.StartNum && party.All(unit => UnitRows.Owns(call.Player, unit)) && AreDifferentCharacters(call, party),
                "この なかまでは 行けません。\nえらびなおしてください。")
            .Require(!party.Intersect(call.Player.Explores.All.SelectMany(TeamOf)).Any(), "もう 出かけています。");
        call.Player.Explores.Add(new ExploreInfo
        {
            explore_id = request.explore_id,
            explore_num = request.explore_num,
            end_time = DateText.FormatDate(call.JapanNow.AddHours(place.GoalHour)),
            unit_id1 = request.unit_id1,
            unit_id2 = request.unit_id2,
            unit_id3 = request.unit_id3,
            unit_id4 = request.unit_id4,
            unit_id5 = request.unit_id5,
        });
        return ListExpeditions(call);
    }

    /// <summary>
    /// The row is removed before the answer is built, so explore_count covers only the other
    /// expeditions that are back. Rewards for which Give returns null are dropped by OfType.
    /// </summary>
    [Answer]
    internal static ApiExploreResult.Response Answer(Call call, ApiExploreResult request)
    {
        var deal = MakeRequestCheck(call);
        var explore = deal.RequireFound(FindExpeditionInSlot(call, request.explore_num));
        deal.Require(IsBack(call, explore), "まだ 帰っていません。");
        call.Player.Explores.RemoveAll(row => row == explore);
        return new()
        {
            explore_count = CountReturnedExpeditions(call),
            explore_get_info = [.. PickRewards(call, explore)
                .Select(row => TreasureAndExpeditionRewards.Give(call, call.Server.Master.Data.RewardDatabase.GetReward(row.RewardId)))
                .OfType<TreasureBoxGetInfo>()],
        };
    }

    /// <summary>
    /// An expedition that is already back cannot be called off, since that would throw its rewards
    /// away; the player is told to collect them.
    /// </summary>
    [Answer]
    internal static ApiResponse Answer(Call call, ApiExploreRetire request)
    {
        var explore = MakeRequestCheck(call).RequireFound(FindExpeditionInSlot(call, request.explore_num));
        MakeRequestCheck(call).Require(!IsBack(call, explore), "ちょうど いま 帰ってきました！\nおみやげを うけとってください。");
        call.Player.Explores.RemoveAll(row => row == explore);
        return new();
    }

    /// <summary>Counts the expeditions that are back and wait for the player.</summary>
    internal static int CountReturnedExpeditions(Call call) => call.Player.Explores.All.Count(row => IsBack(call, row));

    private static RequestCheck MakeRequestCheck(Call call) => new(call, WebApiStatus.ExploreException);

    /// <summary>
    /// The end time is stored as Japanese time and compared with the same clock; the exact end
    /// moment already counts as back.
    /// </summary>
    private static bool IsBack(Call call, ExploreInfo explore) => DateText.ParseOrDefault(explore.end_time) <= call.JapanNow;

    /// <summary>
    /// Passes the stored end and the destination's full duration to LimitEnd. A destination that is
    /// no longer in the master data counts as 0 hours.
    /// </summary>
    internal static DateTime EndOf(Call call, ExploreInfo explore) =>
        EndTimeCorrection.LimitEnd(
            DateText.ParseOrDefault(explore.end_time),
            TimeSpan.FromHours(call.Server.Master.Data.ExploreDatabase.GetExploreData(explore.explore_id)?.GoalHour ?? 0), call.JapanNow);

    private static ExploreInfo? FindExpeditionInSlot(Call call, int slot) => call.Player.Explores.Find(row => row.explore_num == slot);

    /// <summary>
    /// Skips empty places, so the result may be shorter than five.
    /// </summary>
    private static ulong[] TeamOf(ExploreInfo explore) =>
        [.. new[] { explore.unit_id1, explore.unit_id2, explore.unit_id3, explore.unit_id4, explore.unit_id5 }.Where(unit => unit != 0)];

    /// <summary>
    /// Compares each unit with those before it, so each pair is tested once: the second with the
    /// first, the third with the first two. A party of one or none passes.
    /// </summary>
    private static bool AreDifferentCharacters(Call call, ulong[] party)
    {
        var characters = call.Server.Master.Data.CharacterDatabase;
        return !party.Where((unit, place) => party[..place].Any(other => characters.IsSameChara(unit, characters.GetNameId(other)))).Any();
    }

    /// <summary>
    /// Sends the open destinations twice: their ids, split into short and long, and their full data
    /// in m_explore. Expeditions under way are listed even if their destination has closed since.
    /// </summary>
    private static ExploreListResponse ListExpeditions(Call call)
    {
        var places = FindOpenDestinations(call);
        return new()
        {
            explore_info = [.. call.Player.Explores.All],
            u_explore_spot_short = [.. places.Where(place => place.ExploreType == ShortExpeditionType)
                .Select(place => new U_ExploreSpotShort { explore_id = place.ExploreId })],
            u_explore_spot_long = [.. places.Where(place => place.ExploreType != ShortExpeditionType)
                .Select(place => new U_ExploreSpotLong { explore_id = place.ExploreId })],
            m_explore = places,
        };
    }

    /// <summary>
    /// StartTime and EndTime are Unix seconds, while JapanNow is Japanese clock time, so the offset
    /// is subtracted before comparing. Both ends are included.
    /// </summary>
    private static ExploreData[] FindOpenDestinations(Call call)
    {
        var now = (ulong)(UnixTime.SecondsOf(call.JapanNow) - UnixTime.JapanOffset);
        return Array.FindAll(call.Server.Master.Data.ExploreDatabase.GetExploreDataAll(), place => place.StartTime <= now && now <= place.EndTime);
    }

    /// <summary>
    /// Picks the rewards of an expedition at random: a fixed number from each group of rewards at the destination. Each character on the expedition
    /// who has the destination's attribute may bring one more.
    /// </summary>
    private static IEnumerable<ExploreRewardData> PickRewards(Call call, ExploreInfo explore)
    {
        var master = call.Server.Master.Data;
        // An unknown destination, or one without reward groups, brings nothing. This check also
        // ensures that LotData[^1] below exists.
        if (master.ExploreDatabase.GetExploreData(explore.explore_id) is not { LotData.Length: > 0 } place) return [];
        var guides = TeamOf(explore).Count(unit => master.CharacterDatabase.GetUnitData(unit)?.AttrId.Contains(place.AttrId) == true);
        // Next(100) gives 0 to 99, so a LotBonus of 30 means a 30 percent chance for each matching
        // character. Three of them can bring 0 to 3 more.
        var more = Enumerable.Range(0, guides).Count(_ => call.Random.Next(100) < place.LotBonus);
        // The extra rewards come from the last group of the destination, on top of that group's
        // fixed number.
        return place.LotData.SelectMany(lot => PickRewardsFromGroup(call, lot.ExploreRewardGroupId, lot.LotMaxIds))
            .Concat(PickRewardsFromGroup(call, place.LotData[^1].ExploreRewardGroupId, more));
    }

    private static IEnumerable<ExploreRewardData> PickRewardsFromGroup(Call call, int group, int count)
    {
        var rewards = Array.FindAll(call.Server.Master.Data.ExploreDatabase.GetExploreRewardDataAll(), row => row.ExploreRewardGroupId == group);
        // Draws with replacement, so the same reward can come up more than once. An empty group
        // yields nothing, which also avoids indexing an empty array. The draws are put into a list
        // at once, so reading the result again does not roll anew.
        return rewards.Length == 0 ? [] : [.. Enumerable.Range(0, count).Select(_ => rewards[call.Random.Next(rewards.Length)])];
    }
}
