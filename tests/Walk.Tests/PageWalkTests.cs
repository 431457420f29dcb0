using Rokkaku.Content;
using Rokkaku.Game.Home;
using Rokkaku.Game.Tests;
using Rokkaku.GameServer.Tests.Support;
using Rokkaku.Platform.Ui;
using Xunit;

namespace Rokkaku.Walk.Tests;

/// <summary>Somebody who owns everything opens all pages of the house and presses whatever lies there.</summary>
public sealed class PageWalkTests : IDisposable
{
    private readonly TestServer server = new(isRealGame: true)
    {
        Outfit = (rows, master) =>
        {
            TestServer.SkipLessons(rows, master);
            Riches.Give(rows, master);
        },
    };

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Code can press a button that lies behind something, or on nothing that takes a touch, and some do nothing.
    /// And what a page looks for or plays in vain would only be missing.
    /// </summary>
    [Fact]
    public void AllButtonsHearAFingerAndEveryPartIsThere()
    {
        var game = GameClient.ComeBack(server);
        game.World.IsDeveloperBuild = true;
        game.World.Services[typeof(PointerSystem)] = new PointerSystem(game.World);
        game.Until(() => HomeScene.Instance?.Pages.Current is Mansion, "the house");
        var frame = 0;
        var faults = new List<string>();
        new ReachWalk(game.World, () =>
        {
            game.World.Step(Screens.Frame);
            game.World.Input.NextFrame(game.World.RealTime);
            // The server needs a moment now and then.
            if (++frame % 10 == 0) Thread.Sleep(1);
        }, faults.Add).Take();
        faults.AddRange(game.Log.Where(static line => line.Contains(": no part ") || GameClient.IsSilence(line)));
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
