using Rokkaku.GameServer.Players;
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Economy;

/// <summary>The present box, where a reward waits until the player takes it out.</summary>
internal static class Presents
{
    private const int DaysKept = 30;
    private const int MostRemembered = 100;

    /// <summary>So long they are only hidden: a clock that was ahead for an evening takes nothing away.</summary>
    private const int DaysHidden = 365;

    public static void Add(Call call, RewardInfo reward, int times = 1)
    {
        var rows = call.Player.Presents;
        // No number comes twice, also when the box is empty again.
        var number = rows.All.Concat(Taken(call.Player).All).Select(row => row.box_no).DefaultIfEmpty().Max() + 1;
        rows.RemoveAll(row => !Waits(row, call.Now.AddDays(-DaysHidden)));
        rows.Add(new U_Box
        {
            box_no = number,
            // People wait for as long as it takes.
            expiry_date = DateText.Write(reward.RewardType == RewardTypeId.Unit ? UnixTime.DateOf(UnixTime.Never) : call.Now.AddDays(DaysKept)),
            updated_at = DateText.Write(call.Now),
            reward_type = (int)reward.RewardType,
            misc_id = reward.MiscId,
            num = reward.Num * times,
            description = reward.Description,
        });
    }

    public static IEnumerable<U_Box> Waiting(PlayerRows rows, DateTime now) => rows.Presents.All.Where(row => Waits(row, now));

    private static bool Waits(U_Box row, DateTime now) => DateText.Parse(row.expiry_date) > now;

    public static RowList<U_Box> Taken(PlayerRows rows) => rows.List<U_Box>("u_box_history");

    /// <summary>Takes out those that still wait; the answer tells which.</summary>
    public static ulong[] Take(Call call, ulong[] numbers)
    {
        var presents = Waiting(call.Player, call.Now).Where(present => numbers.Contains(present.box_no)).ToArray();
        foreach (var present in presents)
        {
            Rewards.Give(call, (RewardTypeId)present.reward_type, present.misc_id, present.num);
            (present.expiry_date, present.updated_at) = (null, DateText.Write(call.Now));
            Taken(call.Player).Add(present);
        }

        call.Player.Presents.RemoveAll(presents.Contains);
        Taken(call.Player).KeepLast(MostRemembered);
        return [.. presents.Select(present => present.box_no)];
    }
}
