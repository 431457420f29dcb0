/*
 * Checks that two fingers turn and scale a sticker, by sending touches to a test world and calling
 * the gesture after each one. The gesture remembers the fingers between calls, so the order of
 * touches and updates matters.
 */
using System.Numerics;
using Rokkaku.Game.Stickers;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Tests.Stickers;

public class RotateScaleGestureTests
{
    private static readonly Vector2 middle = new(300, 300);

    private readonly World world = Screens.Open();

    /// <summary>Each change is stored and refreshes the album, so fingers that rest must not count as one.</summary>
    [Fact]
    public void AStickerFollowsTwoFingersAndStaysWhileTheyRest()
    {
        var icon = new Node("Sticker").Add<StickerIcon>();
        icon.Node.LocalScale = new Vector3(1.5f, 1.5f, 1);
        var gesture = new RotateScaleGesture();
        Touch(1, TouchPhase.Began, middle + new Vector2(100, 0));
        Touch(2, TouchPhase.Began, middle);
        // The first update with both fingers down only takes their places as the start; nothing
        // has changed yet.
        Assert.False(gesture.Update(icon));

        Touch(1, TouchPhase.Moved, middle + new Vector2(0, 120));
        Assert.True(gesture.Update(icon));
        // Seen from the second finger, the first went from (100, 0) to (0, 120). The distance grew
        // by 1.2, so 1.5 becomes 1.8, and the direction turned by 90 degrees.
        AssertPlacement(1.8f, 90);
        world.Step(Screens.Frame);
        Assert.False(gesture.Update(icon));

        Touch(1, TouchPhase.Moved, middle + new Vector2(100, 0));
        Assert.True(gesture.Update(icon));
        // The way back shrinks the sticker by 100 / 120, from 1.8 to 1.5, so changes build on the
        // last placement.
        AssertPlacement(1.5f, 0);

        void AssertPlacement(float scale, float angle)
        {
            Assert.Equal(scale, icon.Node.LocalScale.X, 3);
            Assert.Equal(angle, icon.Node.LocalAngles.Z, 2);
        }
    }

    private void Touch(long finger, TouchPhase phase, Vector2 place)
    {
        // The engine starts with the first touch, and turns this off.
        world.Input.IsMultiTouchEnabled = true;
        world.Input.NextFrame(world.RealTime);
        world.Input.ReportTouch(finger, phase, place);
        world.Step(Screens.Frame);
    }
}
