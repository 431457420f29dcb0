namespace Rokkaku.Game.Client;

/// <summary>The gifts for logging in. A bonus that wasn't shown before the game closed is shown after the next start, unless it has ended.</summary>
public sealed class LoginBonuses
{
    private const string PassportUpdateFlagKey = "PassportUpdateFlag";

    /// <summary>
    /// The subscriptions that the player has bought since the server last sent <see cref="LoginBonusTable"/>. For a renewed subscription, that table
    /// still counts the daily rewards from before the renewal.
    /// </summary>
    private readonly HashSet<int> newSubscriptions = [];

    private enum LoginBonusType { Daily = 1, Event = 2, Comeback = 3, Subscription = 4, Startdash = 5 }

    public M_LoginBonus[]? LoginBonusTable { get; private set; }

    public U_LoginBonus[] LoginBonusState { get; private set; } = [];

    public int LoginBonusCount => LoginBonusState.Length;

    public void LoadLoginBonus(M_LoginBonus[]? m_login_bonus, bool with_subscription, bool _add)
    {
        newSubscriptions.Clear();
        if (!_add) LoginBonusTable = m_login_bonus;
        else if (m_login_bonus is not null) LoginBonusTable = [.. LoginBonusTable ?? [], .. m_login_bonus];
        var pending = AppClient.TempLoginBonus;
        pending.KeepOnlyFor(WebApiManager.Session.PublicId);
        LoginBonusState = pending.LoginBonusState;
        if (m_login_bonus is null) return;
        foreach (var bonus in m_login_bonus) Array.Sort(bonus.reward ?? [], (a, b) => a.days_no.CompareTo(b.days_no));
        var states = LoginBonusState.ToList();
        foreach (var bonus in m_login_bonus.Where(b => ShouldPopUp(b, with_subscription)))
        {
            if (states.Find(s => s.login_bonus_id == bonus.login_bonus_id) is not { } state)
                states.Add(state = new U_LoginBonus { login_bonus_id = bonus.login_bonus_id });
            (state.login_cnt, state.pop_up_flag) = (bonus.login_cnt, bonus.pop_up_flag);
        }
        LoginBonusState = pending.LoginBonusState = [.. states];
        pending.Save();
    }

    public M_LoginBonus? GetLoginBonusTable(int login_bonus_id) => LoginBonusTable?.FirstOrDefault(b => b.login_bonus_id == login_bonus_id);

    public U_LoginBonus? GetLoginBonusState(int login_bonus_id) => LoginBonusState.FirstOrDefault(b => b.login_bonus_id == login_bonus_id);

    /// <summary>Returns how many daily rewards a subscription has paid since the player last bought it.</summary>
    public int GetPaidRewardCount(int subscription) =>
        newSubscriptions.Contains(subscription) ? 0 : GetLoginBonusTable(subscription)?.login_cnt ?? 0;

    /// <summary>Starts to count the rewards of a newly bought subscription from 0, and deletes the stored reminder to renew it.</summary>
    public void StartSubscription(int subscription)
    {
        newSubscriptions.Add(subscription);
        DeletePassportUpdateFlag();
    }

    public static bool LoadPassportUpdateFlag() => World.Current.Preferences.GetInt(PassportUpdateFlagKey) > 0;

    public static void SavePassportUpdateFlag() => World.Current.Preferences.SetInt(PassportUpdateFlagKey, 1);

    public static void DeletePassportUpdateFlag() => World.Current.Preferences.Delete(PassportUpdateFlagKey);

    private static bool ShouldPopUp(M_LoginBonus bonus, bool withSubscription)
    {
        var isForced = AppClient.AppOptions.LoginBonusOverrideID != 0 && bonus.login_bonus_type == (int)LoginBonusType.Daily;
        return (bonus.pop_up_flag || isForced) && (withSubscription || bonus.login_bonus_type != (int)LoginBonusType.Subscription);
    }
}
