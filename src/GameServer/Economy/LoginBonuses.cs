namespace Rokkaku.GameServer.Economy;

/// <summary>
/// Login bonuses: rewards for the days on which the player plays. Comeback and subscription bonuses run only for players who have a row for them.
/// </summary>
internal static class LoginBonuses
{
    private const int DaysAwayBeforeComeback = 14;
    private const int ComebackType = 3;
    private const int SubscriptionType = 4;

    /// <summary>Pays the bonuses if a new day has begun, and returns the player's bonuses. Those with the pop_up_flag have just paid.</summary>
    public static M_LoginBonus[] PayAndListBonuses(Call call, bool isNewDay)
    {
        var rows = call.Player.GetTable<U_LoginBonus>("u_login_bonus");
        var shown = new List<M_LoginBonus>();
        // A subscription's bonus runs even outside its period, because the player has paid for it.
        foreach (var bonus in call.Server.Master.Files.Rows<M_LoginBonus>("m_login_bonus").Where(bonus =>
            bonus.login_bonus_type == SubscriptionType || DateText.IsBetween(call.JapanNow, bonus.op_date, bonus.ed_date)))
        {
            var count = rows.Find(row => row.login_bonus_id == bonus.login_bonus_id)?.login_cnt;
            if (count is null && bonus.login_bonus_type is ComebackType or SubscriptionType) continue;
            bonus.login_cnt = count ?? 0;
            bonus.pop_up_flag = isNewDay && GiveNextDay(call, bonus);
            if (bonus.pop_up_flag)
                rows.FindToChange(
                    row => row.login_bonus_id == bonus.login_bonus_id,
                    () => new U_LoginBonus { login_bonus_id = bonus.login_bonus_id }).login_cnt = bonus.login_cnt;
            shown.Add(bonus);
        }

        return [.. shown];
    }

    /// <summary>Starts a comeback or subscription bonus at its first day, also if it has begun before.</summary>
    public static void RestartBonus(Call call, int bonus) =>
        call.Player.GetTable<U_LoginBonus>("u_login_bonus")
            .FindToChange(row => row.login_bonus_id == bonus, () => new U_LoginBonus { login_bonus_id = bonus }).login_cnt = 0;

    /// <summary>
    /// Starts the daily rewards of a subscription. If the player has had the same subscription before, its unpaid rewards are given at once.
    /// </summary>
    public static void StartSubscriptionBonus(Call call, int bonus)
    {
        foreach (var reward in UnpaidRewardsOf(call, bonus)) GiveReward(call, reward);
        RestartBonus(call, bonus);
    }

    /// <summary>Whether a bonus that has begun still has rewards to pay.</summary>
    public static bool HasUnpaidRewards(Call call, int bonus) => UnpaidRewardsOf(call, bonus).Any();

    /// <summary>Starts the comeback bonuses if the player's last day in the game was at least two weeks ago.</summary>
    public static void StartComebackBonuses(Call call, string? lastDay)
    {
        if (lastDay is null || DateText.ParseOrDefault(lastDay).AddDays(DaysAwayBeforeComeback) > call.JapanNow) return;
        foreach (var bonus in call.Server.Master.Files.Rows<M_LoginBonus>("m_login_bonus").Where(bonus => bonus.login_bonus_type == ComebackType))
            RestartBonus(call, bonus.login_bonus_id);
    }

    private static IEnumerable<M_LoginBonusReward> UnpaidRewardsOf(Call call, int bonus) =>
        call.Player.GetTable<U_LoginBonus>("u_login_bonus").Find(row => row.login_bonus_id == bonus) is { } held
            ? call.Server.Master.Files.Rows<M_LoginBonus>("m_login_bonus").Where(row => row.login_bonus_id == bonus)
                .SelectMany(row => row.reward ?? []).Where(reward => reward.days_no > held.login_cnt)
            : [];

    /// <summary>Counts one more day and pays it. Returns false if the bonus has no days left.</summary>
    private static bool GiveNextDay(Call call, M_LoginBonus bonus)
    {
        var days = (bonus.reward ?? []).Select(reward => reward.days_no).DefaultIfEmpty().Max();
        if (bonus.login_cnt >= days && !bonus.loop_flag) return false;
        bonus.login_cnt = bonus.login_cnt >= days ? 1 : bonus.login_cnt + 1;
        call.AreRewardsPaidFor = bonus.login_bonus_type == SubscriptionType;
        foreach (var reward in (bonus.reward ?? []).Where(reward => reward.days_no == bonus.login_cnt)) GiveReward(call, reward);

        return true;
    }

    private static void GiveReward(Call call, M_LoginBonusReward reward)
    {
        foreach (var id in new[] { reward.reward_management_id1, reward.reward_management_id2, reward.reward_management_id3 })
            Rewards.GiveByManagementId(call, id);
    }
}
