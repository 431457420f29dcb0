using System.Security.Cryptography;
using System.Text;

namespace Rokkaku.Game.Home;

/// <summary>Tells the player at home what is new, one thing after the other.</summary>
internal sealed class HomeAnnouncer(HomeScene home)
{
    /// <summary>The window templates of login bonuses, by the type of the bonus.</summary>
    private static readonly Dictionary<int, string> LoginBonusTemplates = new()
    {
        [1] = "LoginBonusWindow",
        [2] = "SpecialBonusWindow",
        [3] = "SpecialBonusWindow",
        [4] = "30DayLoginBonusWindow",
        [5] = "SpecialBonusWindow",
    };

    private Routine? announcementRoutine;
    private DateTime lastAnnouncedDay;

    /// <summary>The name of the preference that holds a hash of the last list of news.</summary>
    private static string ReadNewsKey => $"read_news_{WebApiManager.Session.PublicId}";

    /// <summary>Whether the game has loaded another day's news since the player was last told what is new.</summary>
    public bool HasUnannouncedDay => lastAnnouncedDay.Ticks > 0 && lastAnnouncedDay != WebApiManager.Session.LoadedDay;

    public bool IsShowingAnnouncements => announcementRoutine is { IsRunning: true };

    /// <summary>Whether something can be told now: the whole house is shown, and no window, routine or change of the screen is in the way.</summary>
    private bool CanAnnounce =>
        home is { IsWholeHouseShown: true, Pages: { IsIdle: true, Current.HasBlockingRoutine: false } }
        && UIManager.FadeController is null or { CurrentState: FadeController.EState.None } && !Windows.IsOpen<ModalWindow>();

    /// <summary>Begins to tell what is new, unless that is running already.</summary>
    /// <param name="isNew">Whether to include the news and reminders that usually appear only after the title.</param>
    public Routine ShowAnnouncements(bool isNew) =>
        IsShowingAnnouncements ? announcementRoutine! : announcementRoutine = home.StartRoutine(CoShowAnnouncements(isNew));

    private IEnumerator<Wait?> CoShowAnnouncements(bool isNew)
    {
        // The login bonuses come with the reply to ApiDate. This request is sent after the login and on each new day, but a battle delays it.
        yield return Wait.PatientlyUntil(() => AppClient.ServerPoller.ReqWebApiDate == ServerPoller.ReqWebApiDateState.Done
            && !WebApiManager.Session.IsDateChanged && CanAnnounce);
        lastAnnouncedDay = WebApiManager.Session.LoadedDay;
        if (!isNew) yield return home.StartRoutine(CoTellNewFloor());
        yield return home.StartRoutine(CoLoginBonus());
        // The first reply to ApiInterval gives the player's places in ended contests, and says which news every player has to read.
        yield return Wait.PatientlyUntil(() => AppClient.ServerPoller is not { WebApiIntervalCount: 0, ReqWebApiInterval: not 0 } && CanAnnounce);
        yield return home.StartRoutine(CoRankingResult());
        if (!isNew) yield break;
        yield return home.StartRoutine(CoNews());
        yield return home.StartRoutine(CoTellNewFloor());
        yield return home.StartRoutine(CoRemindOfExpiry());
    }

    /// <summary>Shows the login bonuses that the player hasn't seen yet, except those that have ended by now.</summary>
    private static IEnumerator<Wait?> CoLoginBonus()
    {
        var bonuses = WebApiManager.Session.Bonuses;
        foreach (var state in bonuses.LoginBonusState.Where(state => state.pop_up_flag || AppClient.AppOptions.LoginBonusOverrideID != 0).ToArray())
        {
            state.pop_up_flag = false;
            AppClient.TempLoginBonus.Remove(state.login_bonus_id);
            if (bonuses.GetLoginBonusTable(state.login_bonus_id) is { } bonus
                && LoginBonusTemplates.TryGetValue(bonus.login_bonus_type, out var look))
                yield return HomeScene.FreezeHouseBehind(Windows.Open<LoginBonusWindow>(window => window.Bonus = bonus, look));
        }
    }

    private static IEnumerator<Wait?> CoRankingResult()
    {
        var waiting = WebApiManager.Session.RankingResults;
        while (waiting.TryDequeue(out var result))
            if (result.ranking > 0) yield return HomeScene.FreezeHouseBehind(Windows.Open<RankingResult>(window => window.Result = result));
    }

    private IEnumerator<Wait?> CoNews()
    {
        foreach (var news in WebApiManager.Session.ForceNewsIdTable ?? []) yield return WebPages.OpenWebViewNews($"{news.news_id}", mustBeSeen: true);
        var list = WebApiManager.Post(new WebViewNews(-1));
        yield return Wait.PatientlyUntil(() => list.IsDone && CanAnnounce);
        if (list.StatusCode != WebApiStatus.OK || !RememberIfNew(list.Response.html)) yield break;
        yield return WebPages.OpenWebViewNewsTop(mustBeSeen: true);
    }

    /// <summary>Remembers the list of news. Returns whether it differs from the one remembered before.</summary>
    private static bool RememberIfNew(string news)
    {
        var (kept, print) = (World.Current.Preferences, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(news))));
        if (kept.GetString(ReadNewsKey) == print) return false;
        kept.SetString(ReadNewsKey, print);
        return true;
    }

    /// <summary>Tells the player if the house has a new floor.</summary>
    public static IEnumerator<Wait?> CoTellNewFloor()
    {
        var floors = AppClient.AppSettings.FloorCount;
        if (floors[0] > floors[1]) yield return Windows.ShowNotice(AppText.Common("MansionUpgrade", floors[0]));
        floors[1] = floors[0];
    }

    /// <summary>
    /// Says if the pass for daily diamonds has run out, and if event points can't be exchanged much longer. Offers to renew the pass or to exchange
    /// the points.
    /// </summary>
    private IEnumerator<Wait?> CoRemindOfExpiry()
    {
        if (WebApiManager.Session.PassportUpdateFlag)
        {
            LoginBonuses.DeletePassportUpdateFlag();
            WebApiManager.Session.PassportUpdateFlag = false;
            var wanted = Windows.Ask(new DialogInfo(AppText.Common("RemindWindowPassport")) { IgnoresEarlyClicks = true });
            yield return wanted;
            if (wanted.Answer == 1) yield return home.StartRoutine(RefillDialogs.CoOpenDiamondPurchase(isOneTime: true));
        }
        if (!WebApiManager.Session.EventShopLimitFlag) yield break;
        var shop = Windows.Ask(new DialogInfo(AppText.Common("RemindWindowEventpoint")) { IgnoresEarlyClicks = true });
        yield return shop;
        if (shop.Answer == 1) yield return HomeScene.OpenWindow("PointListWindow");
    }
}
