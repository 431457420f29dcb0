/*
 * Runs the client against a test desktop and checks that two reminders appear while the game's
 * window is inactive, and that they vanish when it is active again. The notice service is
 * registered before Start, and both events are set to fall due within seconds.
 */
using Rokkaku.Game.Client;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Tests.Windowing;
using Rokkaku.Platform.Windowing;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Walk.Tests;

/// <summary>The reminders that reach a player who uses other windows.</summary>
public sealed class ReminderTests : IDisposable
{
    private readonly TestServer server = new(isRealGame: true);

    public void Dispose() => server.Dispose();

    [DesktopFact]
    public void RemindersComeWhileTheGameLiesBehindOthers()
    {
        using var desktop = new TestDesktop();
        desktop.OpenAsync().GetAwaiter().GetResult();
        var game = new GameClient(server);
        game.World.Services[typeof(DesktopNotices)] = new DesktopNotices("Game", game.Log.Add, desktop.Address);
        game.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "builtin")));
        game.Start();
        game.Register("ろく");
        var player = ResourceManager.PlayerData;
        player.SetStamina(PlayerData.MaxHeart - 1);
        // One heart is missing, and the timer is set back so that it is due in 2 seconds: with a
        // recovery time of 600 seconds it would lie 598 seconds in the past.
        player.StaminaTimer = DateTime.UtcNow.AddSeconds(2 - player.StaminaRecoveryTime);
        WebApiManager.Session.ExploreInfoTable = [new() { explore_id = 1, end_time = DateText.FormatDate(AppClient.CurrentDateTime.AddSeconds(4)) }];

        // The window becomes inactive only after both events are set up, so they fall due behind
        // other windows.
        game.World.Screen.IsWindowActive = false;
        game.WaitUntil(() => desktop.Shown.Count == 2, "two reminders");
        foreach (var what in (string[])["StaminaMax", "ExploreDone"])
            Assert.Contains(desktop.Shown.Values, text => text.Contains(what, StringComparison.Ordinal));
        game.World.Screen.IsWindowActive = true;
        game.WaitUntil(() => desktop.Shown.IsEmpty, "an empty desktop");
    }
}
