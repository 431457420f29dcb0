using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Home;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Client;

/// <summary>Asks the server for news: after the login, on each new day, and every 15 minutes. A battle delays these requests.</summary>
public sealed class ServerPoller(AppClient client)
{
    public const float WEBAPI_DATE_RETRY_INTERVAL = 10;
    public static readonly TimeSpan WEBAPI_INTERVAL_INTERVAL = TimeSpan.FromMinutes(15);

    /// <summary>
    /// How many seconds after midnight idle clients begin to request the news of the day, and over how many seconds they spread these requests.
    /// </summary>
    private const int MinSecondsAfterMidnight = 2, RequestSpreadSeconds = 30;

    private float dateRetryTimer;
    private double repliedAt;
    private DateTime? intervalStart;

    public enum ReqWebApiDateState { None, Start, Wait, Done }

    /// <summary>Seconds since the server last told its time. They also count while the game is paused or the computer sleeps.</summary>
    public double ElapsedTime => client.World.ElapsedWallTime - repliedAt;

    public ReqWebApiDateState ReqWebApiDate { get; set; }

    /// <summary>The state of the request that is sent every 15 minutes: -1 while it is running, 0 if idle, 1 if it is to be sent.</summary>
    public int ReqWebApiInterval { get; set; }

    /// <summary>How many of the requests that are sent every 15 minutes have ended since the game was started or restarted.</summary>
    public int WebApiIntervalCount { get; private set; }

    public void ResetElaspsedTime() => repliedAt = client.World.ElapsedWallTime;

    /// <summary>Resets the request that is sent every 15 minutes, so that it is also sent after the next login.</summary>
    public void ResetIntervalRequests() => (intervalStart, WebApiIntervalCount, ReqWebApiInterval) = (null, 0, 0);

    /// <summary>
    /// Forgets the request for the news of the day, and its retry, because the player has logged out. The next login sends its own.
    /// </summary>
    public void ResetDateRequests() => (ReqWebApiDate, dateRetryTimer) = (ReqWebApiDateState.None, 0);

    /// <summary>Whether it is time to request the news of a new day. Replies to other requests report a new day, but idle clients send few.</summary>
    private bool IsMidnightPast =>
        ReqWebApiDate == ReqWebApiDateState.Done
        && AppClient.CurrentDateTime >= WebApiManager.Session.LoadedDay.AddDays(1).AddSeconds(MinSecondsAfterMidnight
            + (WebApiManager.Session.PublicId % RequestSpreadSeconds));

    public void Update()
    {
        // Requests that a battle has delayed must not be sent after a logout: the game would log in again while it returns to the title.
        if (!WebApiManager.Session.IsAuthorized) return;
        SendDateRequestIfDue();
        SendIntervalRequestIfDue();
    }

    private void SendDateRequestIfDue()
    {
        switch (ReqWebApiDate)
        {
            case ReqWebApiDateState.Start when !WebApiManager.Session.IsInPuzzle:
                ReqWebApiDate = ReqWebApiDateState.Wait;
                client.StartRoutine(CoSendDateRequest());
                break;
            case ReqWebApiDateState.None or ReqWebApiDateState.Done:
                if (WebApiManager.Session is { IsDateChanged: true } or { HasOldReply: true } || IsMidnightPast) ReqWebApiDate = ReqWebApiDateState.Start;
                else if (dateRetryTimer > 0 && (dateRetryTimer -= client.World.DeltaTime) <= 0) ReqWebApiDate = ReqWebApiDateState.Start;
                break;
        }
    }

    private void SendIntervalRequestIfDue()
    {
        if (ReqWebApiInterval >= 1)
        {
            if (client.World.SceneName is not (nameof(HomeScene) or nameof(PuzzleScene)) || WebApiManager.Session.IsInPuzzle) return;
            ReqWebApiInterval = -1;
            client.StartRoutine(CoSendIntervalRequest());
        }
        else if (ReqWebApiInterval == 0 && intervalStart is { } start && (DateTime.UtcNow - start).Duration() >= WEBAPI_INTERVAL_INTERVAL)
        {
            intervalStart = DateTime.UtcNow;
            ReqWebApiInterval = 1;
        }
    }

    private IEnumerator<Wait?> CoSendDateRequest()
    {
        WebApiManager.Session.IsDateChanged = WebApiManager.Session.HasOldReply = false;
        WebApiManager.Session.EnableUpdateFriendFollowerIds = WebApiManager.Session.EnableUpdateFriendIds = true;
        var date = WebApiManager.Post(new ApiDate());
        yield return Wait.Until(() => date.IsDone || date.HasSenderLoggedOut);
        if (date.HasSenderLoggedOut) ResetDateRequests();
        else if (date.StatusCode == WebApiStatus.OK)
        {
            (WebApiManager.Session.LoadedDay, WebApiManager.Session.IsDateChanged) = (date.ServerTime.Date, false);
            ReqWebApiDate = ReqWebApiDateState.Done;
            if (ReqWebApiInterval == 0 && intervalStart is null) ReqWebApiInterval = 1;
        }
        else
        {
            ReqWebApiDate = ReqWebApiDateState.None;
            dateRetryTimer = WEBAPI_DATE_RETRY_INTERVAL;
        }
    }

    private IEnumerator<Wait?> CoSendIntervalRequest()
    {
        var interval = WebApiManager.Post(new ApiInterval());
        yield return Wait.Until(() => interval.IsDone);
        if (interval.HasSenderLoggedOut) yield break;
        ReqWebApiInterval = 0;
        intervalStart = DateTime.UtcNow;
        WebApiIntervalCount++;
    }
}
