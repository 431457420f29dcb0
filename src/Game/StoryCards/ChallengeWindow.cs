/*
 * Shows one tab of challenges at a time, with a count of finished ones on each tab's badge, and
 * collects rewards from the server. OnOpening prepares the list and buttons and starts CoLoad,
 * which sends the request, notes the session's day in loadedDay and draws. ShowChallenges redraws
 * the rows and badges from ResourceManager.ChallengeDatabase; the tab buttons, the timer in Update
 * and a successful CoReceive lead there too. Update loads again once the session's day differs
 * from loadedDay.
 */
using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Game.Shop;
using Rokkaku.Platform;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.StoryCards;

/// <summary>Lists the daily, weekly, permanent and event challenges. The player also collects the rewards for finished ones here.</summary>
public sealed class ChallengeWindow : ModalWindow
{
    /// <summary>The tint of the flower mark on a challenge that isn't done yet.</summary>
    private static readonly Colour UnfinishedTint = new(0.72f, 0.62f, 0.5f, 0.4f);

    /// <summary>The keys of the texts for an empty list, one for each <see cref="Tab"/>.</summary>
    private static readonly string[] EmptyTextKeys = ["ChallengeDailyEmpty", "ChallengeWeeklyEmpty", "ChallengeAllEmpty", "ChallengeEventEmpty"];

    private readonly IntervalTimer refreshTimer = new(60);
    private RowList<ChallengeInfo>? rows;
    /// <summary>
    /// Keeps its default of 0 ticks until the first load succeeds; Update does nothing before that.
    /// </summary>
    private DateTime loadedDay;

    /// <summary>
    /// The values index EmptyTextKeys, so both must keep the same order. The names are also used to
    /// find the tab nodes, so renaming one breaks its button and badge.
    /// </summary>
    public enum Tab { Daily, Weekly, Permanent, Event }

    /// <summary>The open tab of the challenges.</summary>
    public Tab ShownTab { get; set; }

    private enum ButtonId { Help }

    private enum RowButtonId { Action }

    /// <summary>Returns the time left for a challenge; null if it has no end. For a weekly one, returns whole days, except on the last day.</summary>
    internal static TimeSpan? GetTimeLeft(ChallengeInfo challenge, DateTime now)
    {
        // At 21:30 this is 2 hours 30 minutes.
        var untilMidnight = now.Date.AddDays(1) - now;
        // Weeks end at midnight after Sunday. On Wednesday (3) 7 - 3 = 4 days are left, on
        // Saturday (6) 1 day. Sunday is 0 and would give 7, so it takes the time until midnight
        // instead. The case for events without an end must stay before the general event case,
        // which would otherwise catch them.
        return challenge.Category switch
        {
            ChallengeCategory.Event when UnixTime.SecondsOf(challenge.EndTime) >= UnixTime.NoEnd => null,
            ChallengeCategory.Event => challenge.EndTime - now,
            ChallengeCategory.Daily => untilMidnight,
            ChallengeCategory.Weekly when now.DayOfWeek != DayOfWeek.Sunday => TimeSpan.FromDays(7 - (int)now.DayOfWeek),
            ChallengeCategory.Weekly => untilMidnight,
            _ => null,
        };
    }

    protected override void OnOpening()
    {
        rows = new RowList<ChallengeInfo>(Node.FindDeep("List"), "ChallengeRow", FillRow);
        BindButtons<Tab>(Node, wanted =>
        {
            ShownTab = wanted;
            ShowChallenges();
        });
        BindButtons<ButtonId>(Node, _ => AppClient.AppSettings.SpotTutorial.Open(Rules.State.SpotTutorial.Id.Challenge));
        // The caller may have chosen ShownTab before opening, so its button is marked to match.
        Node.FindDeep(ShownTab.ToString())?.Get<ButtonBase>()?.SetSelected(true, false, false);
        StartRoutine(CoLoad());
    }

    /// <summary>Updates the remaining times each minute, and loads the new challenges on a new day.</summary>
    protected override void Update()
    {
        base.Update();
        // Waits while a reward is being collected or a reload is running, so that no second load
        // starts beside it.
        if (HasBlockingRoutine || loadedDay.Ticks == 0) return;
        if (loadedDay != WebApiManager.Session.LoadedDay) StartBlockingRoutine(CoLoad());
        else if (refreshTimer.TryStartInterval()) ShowChallenges();
    }

    /// <summary>Loads the challenges. Closes the window if that fails.</summary>
    private IEnumerator<Wait?> CoLoad()
    {
        var list = WebApiManager.Post(new ApiChallengeList());
        yield return Wait.Until(() => list.IsDone);
        if (list.StatusCode != WebApiStatus.OK)
        {
            Close();
            yield break;
        }
        // Set only after a success. A failed load closes the window, so Update doesn't repeat the
        // request for ever.
        loadedDay = WebApiManager.Session.LoadedDay;
        // The reply's content isn't read here; the rows come from the challenge database.
        ShowChallenges();
        AppClient.AppSettings.SpotTutorial.OpenOnce(Rules.State.SpotTutorial.Id.Challenge);
    }

    private static ChallengeInfo[] GetTabChallenges(Tab tab)
    {
        var all = ResourceManager.ChallengeDatabase;
        var own = tab switch
        {
            Tab.Daily => all.GetDailyChallenges(),
            Tab.Weekly => all.GetWeeklyChallenges(),
            Tab.Permanent => all.GetPermanentChallenges(),
            _ => all.GetEventChallenges(AppClient.CurrentDateTime),
        };
        // Leaves out challenges whose reward has been collected and puts finished ones first,
        // since true sorts above false. The sort is stable, so within both groups the database's
        // order remains.
        return [.. own.Where(static challenge => !challenge.progress.received).OrderByDescending(static challenge => challenge.progress.clear)];
    }

    private void ShowChallenges()
    {
        // Counts for all tabs, not only the open one, so that the player sees where rewards are
        // waiting.
        foreach (var each in Enum.GetValues<Tab>())
            Node.FindDeep(each.ToString())?.GetInChildren<Badge>(true)?.ShowCount(
                GetTabChallenges(each).Count(static challenge => challenge.progress.clear));
        var shown = GetTabChallenges(ShownTab);
        rows!.Show(shown, ShownTab);
        Node.ShowPart("Empty", shown.Length == 0);
        // Affects only the text for an empty list; event challenges that do exist are still listed
        // below this level.
        var isTooEarly = ShownTab == Tab.Event && AppClient.AppSettings.mansionStatus.Level < StoryCardConst.MinLevelForEventChallenges;
        Node.SetText("Empty", isTooEarly
            ? AppText.Common("ChallengeEventLocked", StoryCardConst.MinLevelForEventChallenges)
            : AppText.Common(EmptyTextKeys[(int)ShownTab]));
    }

    private void FillRow(Node row, ChallengeInfo challenge)
    {
        var (isClear, done, goal) = (challenge.progress.clear, challenge.progress.param[0], challenge.Param[0]);
        row.SetText("Title", challenge.Desc);
        row.SetText("Kind", AppText.Common("ChallengeType" + challenge.Category));
        row.SetText("Time", GetTimeLeft(challenge, AppClient.CurrentDateTime) is { } left ? FormatTimeLeft(left) : "");
        var reward = ResourceManager.RewardDatabase.GetManagementReward(challenge.RewardId[0]);
        row.SetPicture("Icon", reward is null ? null : RewardIconFinder.GetIconName(reward));
        row.SetText("Count", reward is null ? "" : AppText.Common("TimesPrefix") + reward.Num.ToString("N0", CultureInfo.InvariantCulture));
        // A finished challenge fills the gauge whatever its numbers are. Otherwise 3 of 10 gives
        // 0.3; the cast prevents integer division, and Math.Max prevents a division by zero when
        // the goal is 0.
        row.FindDeep("Gauge")?.GetInChildren<CommonGauge>()?.SetGaugeRate(isClear ? 1 : (float)done / Math.Max(1, goal));
        row.FindDeep("Gauge")?.SetText("Label", isClear ? AppText.Common("MissionProgressCleared") : $"{done:N0} / {goal:N0}");
        row.ShowPart("Light", isClear);
        row.FindDeep("Flower")?.Get<Image>()?.Tint = isClear ? Colour.White : UnfinishedTint;
        row.ShowPart(nameof(RowButtonId.Action), isClear);
        BindButtons<RowButtonId>(row, _ => StartBlockingRoutine(CoReceive(challenge)));
    }

    /// <summary>
    /// Names only the largest unit, rounded down: 1 day 5 hours becomes 1 day. An event that has
    /// already ended has a negative time and shows 0 minutes.
    /// </summary>
    private static string FormatTimeLeft(TimeSpan left) => left.Days >= 1 ? AppText.Common("ChallengeRemainDays", left.Days)
        : left.Hours >= 1 ? AppText.Common("ChallengeRemainHours", left.Hours) : AppText.Common("ChallengeRemainMinutes", Math.Max(0, left.Minutes));

    private IEnumerator<Wait?> CoReceive(ChallengeInfo challenge)
    {
        SetCurrentPressSound(SoundId.SE_0160_ReceivePresent);
        var note = new SentToPresentBoxNote();
        var get = WebApiManager.Post(ApiChallengeGet.CreateRewardRequest(challenge));
        yield return Wait.Until(() => get.IsDone);
        if (get.StatusCode == WebApiStatus.OK)
        {
            // Marked here as well, so that the redraw drops the row and lowers the badge without
            // loading the list again.
            challenge.progress.received = true;
            ShowChallenges();
            if (ResourceManager.RewardDatabase.GetManagementReward(challenge.RewardId[0]) is { } reward)
                yield return Windows.ShowNotice(AppText.Common(
                    "ChallenegRewardSuccess", ResourceManager.RewardDatabase.GetRewardName(reward), reward.Num) + note);
        }
        // The day may have changed, and with it the challenges.
        else yield return StartRoutine(CoLoad());
    }
}
