/*
 * Raises one character through the client's own windows against a test server, and checks level,
 * cap, books and coins after each step. Spend opens a window, lets the caller press its buttons,
 * then taps until the window is gone and returns its answer. The three steps build on each other:
 * books bring the character to its cap, coins raise the cap, and a refused second unlock must
 * change nothing.
 */
using System.Numerics;
using Rokkaku.Game.Characters.Raising;
using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Game.Tests;
using Rokkaku.GameServer.Tests.Support;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;
using Rokkaku.Rules.MasterData;
using Xunit;

namespace Rokkaku.Walk.Tests;

/// <summary>The windows that raise a character, with the server that they ask.</summary>
public sealed class RaisingTests : IDisposable
{
    private readonly TestServer server = new(isRealGame: true) { Outfit = static (rows, _) => (rows.Player.level_ticket, rows.Player.coin) = (20, 1500) };
    private readonly string folder = Directory.CreateTempSubdirectory("rokkaku-client-").FullName;
    private readonly GameClient game;

    public RaisingTests()
    {
        game = new GameClient(server, folder);
        // The asset folders are added before Start, so that they are there when the client starts.
        foreach (var part in (string[])["builtin", "bundles/pages"]) game.World.Assets.Add(AssetSource.FromFolder(Path.Combine(GameFiles.Content, part)));
        game.Start();
        game.Register("ろく");
        InputManager.IsEnabled = true;
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void BooksLeadToTheCapAndCoinsBeyondIt()
    {
        var unit = ResourceManager.CharacterDatabase.GetUnitData(AppClient.Player.LeaderCharaID)!;
        // The limit of 12 lies above the 9 books needed, so the loop should end because More is no
        // longer active. Books spent beyond the cap would show in the count below.
        Assert.Equal(1, Spend<LevelTicketWindow>(unit, window =>
        {
            // 4500 are missing, and each book is worth 500.
            for (var i = 0; i < 12 && window.Picker!.Node.FindDeep("More") is { IsActive: true } more; i++)
            {
                more.Get<ButtonEx>()!.OnPointerDown(new PointerEvent());
                more.Get<ButtonEx>()!.OnPointerUp(new PointerEvent());
            }
            Screens.Press(window, "Spend");
            game.Answer(1);
        }));
        // 4500 / 500 = 9 books are used, which leaves 20 - 9 = 11.
        Assert.Equal((10, 4500ul, 11), (unit.variant.Level, unit.variant.Exp, ResourceManager.PlayerData.LevelTicket));

        Assert.Equal(1, Spend<UnlockWindow>(unit, static window => Screens.Press(window, "Spend")));
        // The unlock has cost 1000 of the 1500 coins.
        Assert.Equal((20, 500), (unit.variant.MaxLevel, ResourceManager.PlayerData.Coins));
        // Here the question after Spend is answered with 0, which must come back as the window's
        // answer and leave cap and coins as they were.
        Assert.Equal(0, Spend<UnlockWindow>(unit, window =>
        {
            Screens.Press(window, "Spend");
            game.Answer(0);
        }));
        Assert.Equal((20, 500), (unit.variant.MaxLevel, ResourceManager.PlayerData.Coins));
    }

    /// <summary>Opens the window, and taps away whatever it celebrates.</summary>
    private int Spend<T>(UnitInfo unit, Action<T> spend) where T : RaiseWindow
    {
        var asked = Game.Framework.Ui.Windows.Ask<T>(window => window.Unit = unit);
        spend(asked.Window!);
        var frame = 0;
        game.Until(() =>
        {
            // Input moves on by one frame in each round, so a touch begins in one and ends in the
            // next. Rounds 0 and 1 of every four make a tap, and 2 and 3 leave a gap.
            game.World.Input.NextFrame(game.World.RealTime);
            var step = frame++ % 4;
            if (step < 2) game.World.Input.Touch(0, step == 0 ? TouchPhase.Began : TouchPhase.Ended, Vector2.One);
            return asked.Window!.IsGone;
        }, typeof(T).Name);
        return asked.Answer;
    }
}
