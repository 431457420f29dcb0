/*
 * Plans local notices anew on each Send: it first cancels the earlier ones, then reads the stamina
 * time and the expedition table and sends a notice for what still lies ahead. Two options switch
 * the two kinds off separately.
 */
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>Notices that reach the player while the game is away: stamina is full, an expedition has come home.</summary>
internal static class AwayNotices
{
    private const int StaminaMaxId = 1, FirstExploreId = 100;

    public static void Send()
    {
        LocalNotification.CancelAll();
        if (!AppClient.IsDataReady) return;
        // The cast drops fractions, so with less than a full second left nothing is sent.
        if (AppClient.AppOptions.StaminaMaxNotify && (int)ResourceManager.PlayerData.StaminaMaxRecoveryTime is > 0 and var seconds)
            LocalNotification.Send(StaminaMaxId, seconds, AppText.BuiltIn("LocalNotifyStaminaMax"), AppText.BuiltIn("LocalNotifyStaminaMaxName"));
        if (!AppClient.AppOptions.ExploreCompleteNotify) return;
        var now = AppClient.CurrentDateTime.AddSeconds(AppClient.Day.ElapsedTime);
        foreach (var (explore, k) in (WebApiManager.Session.ExploreInfoTable ?? []).Select((e, k) => (e, k)))
        {
            if (ResourceManager.ExploreDatabase.GetExploreData(explore.explore_id) is not { } place) continue;
            var left = (int)(DateText.Parse(explore.end_time, now) - now).TotalSeconds;
            // Ids follow the position in the table, skipped rows included: the third expedition
            // gets 100 + 2 = 102, clear of the stamina id 1.
            if (left > 0) LocalNotification.Send(FirstExploreId + k, left, AppText.BuiltIn("LocalNotifyExploreDone", place.Text ?? ""), AppText.BuiltIn("LocalNotifyExploreDoneName"));
        }
    }
}
