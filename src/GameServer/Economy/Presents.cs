namespace Rokkaku.GameServer.Economy;

/// <summary>The present box, where rewards wait for the player. Most expire after some time.</summary>
internal static class Presents
{
    private const int DaysUntilExpiry = 30;
    private const int MaxKeptTakenPresents = 100;
    private const string OverflowMessage = "もちきれなかった ぶんです";

    /// <summary>Expired presents are hidden, but kept for at least this many days, because the clock may have been ahead.</summary>
    private const int DaysKeptAfterExpiry = 365;

    public static void Add(Call call, RewardInfo reward, int times = 1)
    {
        var (rows, num, type) = (call.Player.Presents, reward.Num * times, reward.RewardType);
        // Includes the presents that were taken last, so that a new one doesn't get one of their numbers.
        var number = rows.All.Concat(TakenPresents(call.Player).All).Select(row => row.box_no).DefaultIfEmpty().Max() + 1;
        rows.RemoveAll(row => !IsStillValid(row, call.JapanNow.AddDays(-DaysKeptAfterExpiry)));
        var isTooMuch = reward.SendTo != RewardTo.PresentBox && num > Holdings.SpaceFor(call, type);
        // Rewards that are here only because the player can't hold all of them share one row per type, so that they don't bury other presents.
        var heap = isTooMuch
            ? rows.FindToChange(row => row.reward_type == (int)type && row.description == OverflowMessage && IsStillValid(row, call.JapanNow))
            : null;
        if (heap is null)
            rows.Add(heap = new U_Box
            {
                box_no = number,
                reward_type = (int)type,
                misc_id = reward.MiscId,
                description = isTooMuch ? OverflowMessage : reward.Description,
            });
        heap.num += num;
        // Characters never expire, nor does what was paid for or what a player can own only once.
        var end = call.AreRewardsPaidFor || type == RewardTypeId.Unit || reward.IsUnique ? UnixTime.DateOf(UnixTime.NoEnd)
            : call.JapanNow.AddDays(DaysUntilExpiry);
        // Keeps the row's former date if that is later, for the sake of the rewards that are already in it.
        heap.expiry_date = DateText.FormatDate(DateText.ParseOrDefault(heap.expiry_date) is var before && before > end ? before : end);
        heap.updated_at = DateText.FormatDate(call.JapanNow);
    }

    /// <summary>
    /// Returns the presents that haven't expired, except for those whose character, furniture or kind this version of the game doesn't know.
    /// </summary>
    public static IEnumerable<U_Box> GetAllWaiting(Call call) =>
        call.Player.Presents.All.Where(row => IsStillValid(row, call.JapanNow) && ExistsInMasterData(call.Server.Master.Data, row));

    private static bool IsStillValid(U_Box row, DateTime now) => DateText.ParseOrDefault(row.expiry_date) > now;

    private static bool ExistsInMasterData(MasterDatabase master, U_Box row) => (RewardTypeId)row.reward_type switch
    {
        RewardTypeId.Unit => master.CharacterDatabase.GetUnitData(row.misc_id) is not null,
        RewardTypeId.Item or RewardTypeId.PremiumItem => master.ItemDatabase.GetInfo((int)row.misc_id) is not null,
        var type => Enum.IsDefined(type),
    };

    public static TrackedRows<U_Box> TakenPresents(PlayerRows rows) => rows.GetTable<U_Box>("u_box_history");

    /// <summary>Gives presents from the box, up to what the player can hold. Returns the numbers of those that are gone from the box.</summary>
    public static ulong[] Take(Call call, ulong[] numbers)
    {
        var presents = GetAllWaiting(call).Where(present => numbers.Contains(present.box_no)).ToArray();
        foreach (var present in presents)
        {
            var num = Math.Min(present.num, Holdings.SpaceFor(call, (RewardTypeId)present.reward_type));
            if (num < 1) continue;
            Rewards.AddDirectly(call, (RewardTypeId)present.reward_type, present.misc_id, num);
            TakenPresents(call.Player).Add(new U_Box
            {
                box_no = present.box_no,
                updated_at = DateText.FormatDate(call.JapanNow),
                reward_type = present.reward_type,
                misc_id = present.misc_id,
                num = num,
                description = present.description,
            });
            call.Player.Presents.FindToChange(row => row == present)!.num -= num;
        }

        call.Player.Presents.RemoveAll(present => present.num < 1);
        TakenPresents(call.Player).KeepLast(MaxKeptTakenPresents);
        return [.. presents.Where(present => present.num < 1).Select(present => present.box_no)];
    }
}
