/*
 * Checks how a chosen sticker is handled on a page: where its handle stands, whether its stored
 * placement survives being moved, and when two fingers may turn it. The tests build small trees of
 * nodes by hand. Those for the dragger choose a sticker on the board and step the world, so that
 * the dragger does its work as in a frame.
 */
using System.Numerics;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Stickers;
using Rokkaku.Platform.Windowing;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Tests.Stickers;

public class StickerDraggerTests
{
    /// <summary>With a mouse, only the handle turns and scales a sticker.</summary>
    [Theory]
    [InlineData(0, 0, 40, -40)]
    [InlineData(280, 0, -40, -40)]
    [InlineData(280, -300, -40, 40)]
    public void TheHandleStaysInsideTheWindow(float x, float y, float handleX, float handleY)
    {
        var world = Screens.Open();
        var page = new Node("Page");
        page.GetOrAddRect().Size = new Vector2(640, 640);
        var dragger = page.Add<StickerDragger>();
        dragger.TransformHandle = new Node("Handle", page);
        dragger.Setup(new Node("Board", page).Add<StickerBoard>());
        var sticker = new Node("Sticker", page).Add<StickerIcon>();
        sticker.Node.GetOrAddRect().Size = new Vector2(100, 100);
        sticker.Node.LocalPosition = new Vector3(x, y, 0);
        dragger.Board.Chosen = sticker;

        world.Step(Screens.Frame);

        // The page reaches from -320 to 320. The handle normally stands at (+40, -40) from the
        // sticker's middle. At x = 280 it would lie on the edge, at 320, so it changes sides to
        // 240. At y = -300 it would be at -340, so it goes to -260.
        Assert.Equal(new Vector3(x + handleX, y + handleY, 0), dragger.TransformHandle.LocalPosition);
    }

    /// <summary>The sticker lies on a card that is a little larger than the rest of the page, as on the page for decorating decks.</summary>
    [Fact]
    public void AStickerKeepsItsSizeHoweverOftenItIsMoved()
    {
        Screens.Open();
        var page = new Node("Page") { LocalScale = new Vector3(1.3f) };
        var (hand, card) = (new Node("Hand", page), new Node("Card", page) { LocalScale = new Vector3(1.06f) });
        var sticker = new Node("Sticker", card).Add<StickerIcon>();
        // Many sizes are tried because rounding errors show up only with some numbers.
        for (var size = 112; size <= 262; size++)
        {
            var row = new U_StickerSet(0, 0, 0, size, -size, size, size * 100);
            // Each move starts from the row that the last one gave, so a loss of one unit would
            // add up.
            for (var move = 0; move < 3; move++)
            {
                sticker.ApplyStoredPlacement(row);
                // Changing the parent and keeping the world transform divides and multiplies by
                // the card's 1.06. The local values can come back slightly off, and ToRow has to
                // give the same whole numbers all the same.
                sticker.Node.SetParent(hand, keepWorldTransform: true);
                sticker.Node.SetParent(card, keepWorldTransform: true);
                row = sticker.ToRow();
            }

            Assert.Equal((size, size, -size, size * 100), (row.scale, row.x, row.y, row.rotate));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TwoFingersTurnTheChosenStickerUnlessAWindowIsOpen(bool isWindowOpen)
    {
        var world = Screens.Open();
        var page = new Node("Page");
        var dragger = page.Add<StickerDragger>();
        dragger.Setup(new Node("Board", page).Add<StickerBoard>());
        dragger.Board.Show(StickerLayout.OfCard(ResourceManager.ItemDatabase, new GlobalSettings(), []));
        var sticker = new Node("Sticker", page).Add<StickerIcon>();
        dragger.Board.Chosen = sticker;
        // An open window must keep the touches from the sticker, though it is still chosen.
        if (isWindowOpen) Windows.ShowNotice("おしらせ");
        Touch(1, TouchPhase.Began, new Vector2(300, 300));
        Touch(2, TouchPhase.Began, new Vector2(400, 300));
        Touch(2, TouchPhase.Moved, new Vector2(300, 400));
        // The second finger goes from (100, 0) to (0, 100) as seen from the first, a quarter turn
        // at the same distance.
        Assert.Equal(isWindowOpen ? 0 : 90, sticker.Node.LocalAngles.Z, 2);

        void Touch(long finger, TouchPhase phase, Vector2 place)
        {
            // The engine starts with the first touch, and turns this off.
            world.Input.IsMultiTouchEnabled = true;
            world.Input.NextFrame(world.RealTime);
            world.Input.ReportTouch(finger, phase, place);
            world.Step(Screens.Frame);
        }
    }
}
