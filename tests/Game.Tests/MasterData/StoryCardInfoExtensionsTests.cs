/*
 * Loads the banner and the background of an event card in a world that has a single banner
 * picture, and collects the names that the two routines report.
 */
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Assets;
using SkiaSharp;

namespace Rokkaku.Game.Tests.MasterData;

public class StoryCardInfoExtensionsTests
{
    [Fact]
    public void AnEventWithoutABannerOfItsOwnShowsThePlainOne()
    {
        var world = World.Current = new World(1) { Log = _ => { } };
        GameSetup.SetupWorld(world);
        using var dot = new SKBitmap(1, 1);
        var png = dot.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        world.Assets.AddSource(new AssetSource("banners", [new AssetFile("ui_story_card_banner_007.png", () => png)]));
        var card = new StoryCardInfo { CardType = StoryCardType.Event, BannerNameId = 7 };
        var shown = new List<string?>();

        var page = new Node("Page").Add(new Page());
        page.StartRoutine(card.LoadBannerSprite(picture => shown.Add(picture?.Name)));
        page.StartRoutine(card.LoadBackgroundSprite(picture => shown.Add(picture?.Name)));
        // The routines load over several frames, so their callbacks have run only after these
        // steps.
        world.Step(10, 1 / 60f);

        // One lookup finds nothing and must still call back, with null; the other gets the picture
        // there is.
        Assert.Equal([null, "ui_story_card_banner_007"], shown);
    }

    /// <summary>
    /// Routines need a behaviour to run on, and this one does nothing else.
    /// </summary>
    private sealed class Page : EngineBehaviour;
}
