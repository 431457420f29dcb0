/*
 * Draws ten characters, raises the levels of all units by requests while one character's page
 * covers the result, and then goes back to see whether the shelves show the new levels. The
 * player's rows are prepared with the diamonds and level tickets that this takes.
 */
using Rokkaku.Game.Characters;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Shop.Draws;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Walk.Tests;

public sealed class ParcelTests : IDisposable
{
    private readonly TestServer server = new(isRealGame: true)
    {
        PrepareNewPlayer = static (rows, master) =>
        {
            TestServer.SkipLessons(rows, master);
            (rows.Player.free_dia, rows.Player.level_ticket) = (300, 50);
        },
    };

    public void Dispose() => server.Dispose();

    /// <summary>After ten parcels, the player can look at each character, and raise the level there.</summary>
    [Fact]
    public void TheShelvesShowLevelsThatWereRaisedMeanwhile()
    {
        var game = GameClient.StartAsKnownPlayer(server);
        game.WaitForHouse();
        game.CloseNews();
        var pages = HomeScene.Instance!.Pages;
        pages.RegisterNextPage(PageId.CharacterGacha);
        // News or a login bonus may be in the way, so only the confirmation counts as success.
        game.Press<UIGachaBanner>("Ten", static _ => GameClient.FindWindow<GachaConfirmWindow>() is not null);
        game.WaitUntil(() =>
        {
            // Answers the confirmation and any window that follows it, until the result is there.
            GameClient.FindWindow<ModalWindow>()?.Close(1);
            return game.World.Find<CharacterGachaResult>() is not null;
        }, "the characters");
        game.Press<CharacterGachaResult>("CharacterTile", _ => pages.Current!.CoveringPage is CharacterDetail);
        // Some shelf must show level 1 first, or its absence at the end would prove nothing.
        Assert.Contains(AppText.Common("StoryCardLevel", 1), ReadLevels());
        // Works on a copy, because the replies update the player.
        foreach (var unit in AppClient.Player.Units.GetAll().ToArray())
            game.Send(WebApiManager.Post(new ApiUnitLevelTicket { unit_id = unit, use_num = 1 }));
        pages.Current!.CoveringPage!.OnClicked(HomeScene.ButtonId.Back);
        Assert.DoesNotContain(AppText.Common("StoryCardLevel", 1), ReadLevels());

        string[] ReadLevels() => [.. game.World.Find<CharacterGachaResult>()!.Shelves!.Children
            .Select(static window => window.FindDeep("Level")!.GetInChildren<Label>()!.Text)];
    }
}
