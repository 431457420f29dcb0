using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Client;

/// <summary>
/// Reminds players who are using another window, when their stamina is full or an expedition has come back. The reminders are removed when
/// the players return to the game.
/// </summary>
internal sealed class BackgroundReminders(World world)
{
    /// <summary>The longest time that the closing game waits for the desktop to remove the reminders.</summary>
    private static readonly TimeSpan RemovalTimeout = TimeSpan.FromSeconds(0.3);

    private readonly LocalNotification notifications = new(world);
    private bool isAway;

    public void Update()
    {
        if (isAway != world.Screen.IsWindowActive) return;
        isAway = !isAway;
        if (!isAway) notifications.CancelAll();
        else if (AppClient.IsDataReady) Send();
    }

    public void CancelBeforeQuitting() => notifications.CancelAll().Wait(RemovalTimeout);

    private void Send()
    {
        if (AppClient.AppOptions.StaminaMaxNotify && (int)ResourceManager.PlayerData.StaminaMaxRecoveryTime is > 0 and var seconds)
            notifications.Send(
                seconds, AppText.BuiltIn("LocalNotifyStaminaMax"), AppText.BuiltIn("LocalNotifyStaminaMaxName"),
                ResourceManager.LoadAsset<Sprite>("icon_stamina"));
        if (!AppClient.AppOptions.ExploreCompleteNotify) return;
        var now = AppClient.CurrentDateTime;
        foreach (var explore in WebApiManager.Session.ExploreInfoTable ?? [])
        {
            if (ResourceManager.ExploreDatabase.GetExploreData(explore.explore_id) is not { } place) continue;
            var left = (int)(DateText.ParseOrDefault(explore.end_time, now) - now).TotalSeconds;
            var face = ResourceManager.CharacterDatabase.GetUnitData(explore.unit_id1)?.IconName;
            if (left > 0)
                notifications.Send(
                    left, AppText.BuiltIn("LocalNotifyExploreDone", place.Text ?? ""), AppText.BuiltIn("LocalNotifyExploreDoneName"),
                    face is null ? null : ResourceManager.LoadAsset<Sprite>(face));
        }
    }
}
