/*
 * Drives a three-page FlickCtl with made-up touches and checks on which page it comes to rest. The
 * field puts a new world in World.Current before the constructor builds the pager, and each case
 * then presses, drags, releases and waits. Touch and Step both advance the input, the world and
 * the pager in that order.
 */
using System.Numerics;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Tests.Framework;

public class FlickTests
{
    private readonly World world = World.Current = new World(1) { Log = _ => { } };
    private readonly FlickCtl pager;
    private float frameSeconds = 1 / 60f;

    public FlickTests()
    {
        InputManager.IsEnabled = true;
        pager = new FlickCtl(new Node("Camera").Add<Camera>(), 3, 740);
        world.Step(frameSeconds);
    }

    /// <summary>
    /// The second value is the way of the finger in page widths, and a negative one leads to higher
    /// pages. A drag of -0.4 page in 150 frames (2.5 s) springs back to page 1, while -0.1 in 4
    /// frames turns to page 2.
    /// </summary>
    [Theory]
    [InlineData(1, -0.6f, 4, true, 2)]
    [InlineData(1, -0.4f, 4, true, 1)]
    [InlineData(0, 0.5f, 4, true, 0)]
    [InlineData(1, -0.1f, 4, false, 2)]
    [InlineData(1, 0.9f, 4, false, 0)]
    [InlineData(2, -0.2f, 4, false, 2)]
    [InlineData(1, -0.6f, 150, false, 2)]
    [InlineData(1, -0.4f, 150, false, 1)]
    // In power-saving mode the same hand moves twice as far in each frame.
    [InlineData(1, -0.4f, 33, false, 1, 30)]
    public void ASlowHandSnapsToTheNearestPageAndAQuickOneTurnsOne(
        int from, float pages, int frames, bool rests, int to, int framesPerSecond = 60)
    {
        frameSeconds = 1f / framesPerSecond;
        pager.Reset(from);
        pager.OnPointerDown(null!);
        Touch(TouchPhase.Began, 0.5f);
        var way = pages * 740 / 600;
        for (var i = 1; i <= frames; i++) Touch(TouchPhase.Moved, 0.5f + way * i / frames);
        // Six almost still frames take the speed out of a quick drag, so only its distance counts
        // at the release.
        for (var i = 0; rests && i < 6; i++) Touch(TouchPhase.Moved, 0.5f + way + i * 0.0001f);
        Touch(TouchPhase.Ended, 0.5f + way);
        for (var i = 0; i < 30; i++) Step();
        Assert.Equal(to, pager.CurrentPage);
        Assert.Equal(-740 * to, pager.Offset.X, 0.01f);
    }

    private void Touch(TouchPhase phase, float share)
    {
        world.Input.NextFrame(world.RealTime);
        world.Input.ReportTouch(0, phase, new Vector2(share, 0.5f) * world.Screen.Size);
        world.Step(frameSeconds);
        pager.Update();
    }

    private void Step()
    {
        world.Input.NextFrame(world.RealTime);
        world.Step(frameSeconds);
        pager.Update();
    }
}
