/*
 * Runs two small state machines that post requests as routines. TickDate starts CoDate when the
 * session's date has changed or a retry is due; TickInterval starts CoInterval when one is asked
 * for, and asks for one itself after fifteen minutes. The first good date reply sets the interval
 * cycle going, and each interval request that ends restarts its clock. The states go to Wait or -1
 * before the routine starts, so a later tick does not start a second one.
 */
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Server;

/// <summary>Asks the server for news: when its day has changed, and every quarter of an hour.</summary>
public sealed partial class AppClient
{
    public const float WEBAPI_DATE_RETRY_INTERVAL = 10;
    public static readonly TimeSpan WEBAPI_INTERVAL_INTERVAL = TimeSpan.FromMinutes(15);

    /// <summary>
    /// Seconds until the next try after a failed date request; it runs down only while the state is
    /// None or Done.
    /// </summary>
    private float dateRetryTimer;
    /// <summary>
    /// Null until the first interval request has ended, and while it is null the quarter of an hour
    /// cannot run out.
    /// </summary>
    private DateTime? intervalStart;

    public enum ReqWebApiDateState { None, Start, Wait, Done }

    /// <summary>Seconds since the last reply.</summary>
    public static float ElapsedTime { get => Instance.elapsedTime; private set => Instance.elapsedTime = value; }

    public static ReqWebApiDateState ReqWebApiDate { get => Instance.reqDate; set => Instance.reqDate = value; }

    /// <summary>-1 under way, 0 idle, 1 asked for.</summary>
    public static int ReqWebApiInterval { get => Instance.reqInterval; set => Instance.reqInterval = value; }

    /// <summary>Interval replies since the start.</summary>
    public static int WebApiIntervalCount { get => Instance.intervalCount; private set => Instance.intervalCount = value; }

    /// <summary>The server's time of the last reply; without one the time here.</summary>
    public static DateTime CurrentDateTime => WebApiManager.IsInstanced && WebApiManager.Session.LastServerTime is { Ticks: > 0 } time ? time : DateTime.Now;

    private float elapsedTime;
    private ReqWebApiDateState reqDate;
    private int reqInterval, intervalCount;

    public static void ResetElaspsedTime() => ElapsedTime = 0;

    private void TickDate()
    {
        switch (ReqWebApiDate)
        {
            // During a puzzle the state stays at Start, so the request is put off and not lost.
            case ReqWebApiDateState.Start when !WebApiManager.Session.IsInPuzzle:
                ReqWebApiDate = ReqWebApiDateState.Wait;
                StartRoutine(CoDate());
                break;
            case ReqWebApiDateState.None or ReqWebApiDateState.Done:
                // A changed date goes first and does not wait for the retry timer.
                if (WebApiManager.Session.IsDateChanged) ReqWebApiDate = ReqWebApiDateState.Start;
                else if (dateRetryTimer > 0 && (dateRetryTimer -= World.DeltaTime) <= 0) ReqWebApiDate = ReqWebApiDateState.Start;
                break;
        }
    }

    private void TickInterval()
    {
        if (ReqWebApiInterval >= 1)
        {
            // Returning keeps the value at 1, so the request goes out at the first tick in one of
            // these scenes outside a puzzle.
            if (World.SceneName is not ("HomeScene" or "PuzzleScene") || WebApiManager.Session.IsInPuzzle) return;
            ReqWebApiInterval = -1;
            StartRoutine(CoInterval());
        }
        else if (ReqWebApiInterval == 0 && intervalStart is { } start && DateTime.Now - start >= WEBAPI_INTERVAL_INTERVAL)
        {
            intervalStart = DateTime.Now;
            ReqWebApiInterval = 1;
        }
    }

    private IEnumerator<Wait?> CoDate()
    {
        WebApiManager.Session.IsDateChanged = false;
        WebApiManager.Session.EnableUpdateFriendFollowerIds = WebApiManager.Session.EnableUpdateFriendIds = true;
        var date = WebApiManager.Post(new ApiDate());
        yield return Wait.Until(() => date.IsDone);
        if (date.StatusCode == WebApiStatus.OK)
        {
            (WebApiManager.Session.DayOfNews, WebApiManager.Session.IsDateChanged) = (date.ServerTime.Date, false);
            ReqWebApiDate = ReqWebApiDateState.Done;
            // Applies only while no interval request has ended yet; afterwards intervalStart is
            // set and TickInterval keeps the rhythm.
            if (ReqWebApiInterval == 0 && intervalStart is null) ReqWebApiInterval = 1;
        }
        else
        {
            ReqWebApiDate = ReqWebApiDateState.None;
            // With the state at None, TickDate counts these ten seconds down and then sets Start
            // again, after each failure anew.
            dateRetryTimer = WEBAPI_DATE_RETRY_INTERVAL;
        }
    }

    private IEnumerator<Wait?> CoInterval()
    {
        var interval = WebApiManager.Post(new ApiInterval());
        yield return Wait.Until(() => interval.IsDone);
        // The status is not looked at: a failed request also returns to idle, restarts the fifteen
        // minutes and raises the count.
        ReqWebApiInterval = 0;
        intervalStart = DateTime.Now;
        WebApiIntervalCount++;
    }
}
