/*
 * Checks on the page of treasure boxes which shelf shows the picture of the vanished chest, before
 * and after the player's only box is opened. The picture is recognised by the name of its sprite.
 */
using Rokkaku.Game.Home;
using Rokkaku.Game.Shop;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Ui;
using SkiaSharp;

namespace Rokkaku.Walk.Tests;

public sealed class TreasureBoxTests : IDisposable
{
    private const int BestKind = 5;

    private readonly TestServer server = new(isRealGame: true)
    {
        PrepareNewPlayer = static (rows, master) =>
        {
            TestServer.SkipLessons(rows, master);
            rows.TreasureBoxes.Add(new() { treasure_box_id = BestKind, treasure_box_num = 1 });
        },
    };

    public void Dispose() => server.Dispose();

    /// <summary>A magician stands in place of the best kind of box that the player lacks. That is another kind after the last box was opened.</summary>
    [Fact]
    public void ThereIsOneMagicianAfterTheLastBoxWasOpened()
    {
        var game = GameClient.StartAsKnownPlayer(server);
        using var dot = new SKBitmap(1, 1);
        // A single pixel will do for the picture, because only its name is compared.
        var png = dot.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        game.World.Assets.AddSource(new AssetSource("magician", [new AssetFile("chest_vanished.png", () => png)]));
        game.WaitForHouse();
        game.CloseNews();
        HomeScene.Instance!.Pages.RegisterNextPage(PageId.TreasureBox);
        game.WaitUntil(static () => HomeScene.Instance.Pages is { IsIdle: true, Current: TreasureBox { IsReady: true } }, "the boxes");
        // Parts without a chest are left out, so that a shelf's index is its kind less one.
        var shelves = ((TreasureBox)HomeScene.Instance.Pages.Current!).ShelfParent!.Children
            .Where(static part => part.FindDeepIfPresent("Chest") is not null).ToArray();
        // The player has kind 5, so the best one lacking is kind 4, at index 3. Once the last box
        // is opened, it is kind 5, at index 4.
        Assert.Equal([BestKind - 2], FindMagicians());

        Screens.WaitForClicks(game.World);
        Screens.Press(shelves[^1].FindDeep("One")!.Get<Selectable>()!, "One");
        game.WaitUntil(static () => GameClient.FindWindow<TreasureBoxOpenWindow>() is not null, "the prize");
        game.WaitUntil(static () => GameClient.FindWindow<TreasureBoxOpenWindow>() is null, "the end of the window");
        // The shelves get one more frame to change after the window has gone.
        game.World.Step(Screens.Frame);
        Assert.Equal([BestKind - 1], FindMagicians());

        // The query is lazy and reads the sprites anew at each call.
        IEnumerable<int> FindMagicians() => shelves.Index()
            .Where(static shelf => shelf.Item.FindDeep("Chest/Shut")!.Get<Image>()!.Sprite?.Name == "chest_vanished")
            .Select(static shelf => shelf.Index);
    }
}
