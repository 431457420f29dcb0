using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>Notices that reach the player while the game is away: stamina is full, an expedition has come home.</summary>
public sealed partial class AppClient
{
    private const int StaminaMaxId = 1, FirstExploreId = 100;

    protected override void Paused(bool away)
    {
        if (away && Framework.Engine.HasSetup) SendNotices();
        else LocalNotification.CancelAll();
    }

    protected override void Quitting() => SendNotices();

    private static void SendNotices()
    {
        LocalNotification.CancelAll();
        if (!IsDataReady) return;
        if (AppOptions.StaminaMaxNotify && (int)ResourceManager.PlayerData.StaminaMaxRecoveryTime is > 0 and var seconds)
            LocalNotification.Send(StaminaMaxId, seconds, AppText.BuiltIn("LocalNotifyStaminaMax"), AppText.BuiltIn("LocalNotifyStaminaMaxName"));
        if (!AppOptions.ExploreCompleteNotify) return;
        var now = CurrentDateTime.AddSeconds(ElapsedTime);
        foreach (var (explore, k) in (WebApiManager.Session.ExploreInfoTable ?? []).Select((e, k) => (e, k)))
        {
            if (ResourceManager.ExploreDatabase.GetExploreData(explore.explore_id) is not { } place) continue;
            var left = (int)(DateText.Parse(explore.end_time, now) - now).TotalSeconds;
            if (left > 0) LocalNotification.Send(FirstExploreId + k, left, AppText.BuiltIn("LocalNotifyExploreDone", place.Text ?? ""), AppText.BuiltIn("LocalNotifyExploreDoneName"));
        }
    }
}
