namespace Rokkaku.GameServer.Economy;

/// <summary>The present box, where a reward waits until the player takes it out.</summary>
internal static class Presents
{
    private const int DaysKept = 30;
    private const int MostRemembered = 100;
    private const string TooMuch = "もちきれなかった ぶんです";

    /// <summary>So long they are only hidden: a clock that was ahead for an evening takes nothing away.</summary>
    private const int DaysHidden = 365;

    public static void Add(Call call, RewardInfo reward, int times = 1)
    {
        var (rows, num, type) = (call.Player.Presents, reward.Num * times, reward.RewardType);
        // No number comes twice, also when the box is empty again.
        var number = rows.All.Concat(Taken(call.Player).All).Select(row => row.box_no).DefaultIfEmpty().Max() + 1;
        rows.RemoveAll(row => !Waits(row, call.Now.AddDays(-DaysHidden)));
        var isTooMuch = reward.SendTo != RewardTo.PresentBox && num > Holdings.SpaceFor(call, type);
        // What a full purse leaves behind day by day makes one heap: as many rows would bury the other presents.
        var heap = isTooMuch ? rows.Edit(row => row.reward_type == (int)type && row.description == TooMuch && Waits(row, call.Now)) : null;
        if (heap is null)
            rows.Add(heap = new U_Box
            {
                box_no = number,
                reward_type = (int)type,
                misc_id = reward.MiscId,
                description = isTooMuch ? TooMuch : reward.Description,
            });
        heap.num += num;
        // People wait for as long as it takes, and so does what was paid for or can't be had twice.
        var end = call.IsPaid || type == RewardTypeId.Unit || reward.IsUnique ? UnixTime.DateOf(UnixTime.Never) : call.Now.AddDays(DaysKept);
        // More on a heap never lets it end earlier: the clock may be far behind.
        heap.expiry_date = DateText.Write(DateText.Parse(heap.expiry_date) is var before && before > end ? before : end);
        heap.updated_at = DateText.Write(call.Now);
    }

    /// <summary>Friends, furniture and kinds of things that only a newer game knows aren't shown: they wait until that one is played again.</summary>
    public static IEnumerable<U_Box> Waiting(Call call) =>
        call.Player.Presents.All.Where(row => Waits(row, call.Now) && IsKnown(call.World.Master.Data, row));

    private static bool Waits(U_Box row, DateTime now) => DateText.Parse(row.expiry_date) > now;

    private static bool IsKnown(MasterDatabase master, U_Box row) => (RewardTypeId)row.reward_type switch
    {
        RewardTypeId.Unit => master.CharacterDatabase.GetUnitData(row.misc_id) is not null,
        RewardTypeId.Item or RewardTypeId.PremiumItem => master.ItemDatabase.GetInfo((int)row.misc_id) is not null,
        var type => Enum.IsDefined(type),
    };

    public static TrackedRows<U_Box> Taken(PlayerRows rows) => rows.List<U_Box>("u_box_history");

    /// <summary>Takes out those that still wait; the answer tells which. What the player can't hold stays there.</summary>
    public static ulong[] Take(Call call, ulong[] numbers)
    {
        var presents = Waiting(call).Where(present => numbers.Contains(present.box_no)).ToArray();
        foreach (var present in presents)
        {
            var num = Math.Min(present.num, Holdings.SpaceFor(call, (RewardTypeId)present.reward_type));
            if (num < 1) continue;
            Rewards.Give(call, (RewardTypeId)present.reward_type, present.misc_id, num);
            Taken(call.Player).Add(new U_Box
            {
                box_no = present.box_no,
                updated_at = DateText.Write(call.Now),
                reward_type = present.reward_type,
                misc_id = present.misc_id,
                num = num,
                description = present.description,
            });
            call.Player.Presents.Edit(row => row == present)!.num -= num;
        }

        call.Player.Presents.RemoveAll(present => present.num < 1);
        Taken(call.Player).KeepLast(MostRemembered);
        return [.. presents.Where(present => present.num < 1).Select(present => present.box_no)];
    }
}
