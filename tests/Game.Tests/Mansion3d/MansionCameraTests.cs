using System.Numerics;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Tests.Mansion3d;

public class MansionCameraTests
{
    private readonly World world = Screens.Open();
    private readonly MansionCamera camera;
    private float frameSeconds = Screens.Frame;

    public MansionCameraTests()
    {
        camera = new Node("Camera").Add(new MansionCamera { FloorCount = 3 });
        world.Step(Screens.Frame);
    }

    [Theory]
    [InlineData(0, 101)]
    [InlineData(1, 108)]
    [InlineData(-1, 102)]
    [InlineData(4, 105)]
    public void EachSideOfTheHouseShowsItsRoom(int sides, int room)
    {
        // A quick player presses again while the house turns.
        for (var press = 0; press < Math.Abs(sides); press++, Step()) camera.TurnHouseBySides(Math.Sign(sides));
        Wait();
        Assert.Equal((room, false), (camera.GetCurrentTargetRoomNo(), camera.IsMoving));
    }

    [Theory]
    // Without speed the house turns to the nearer side, otherwise rather forward than back.
    [InlineData(22, 0, 0)]
    [InlineData(23, 0, 45)]
    [InlineData(12, 1, 45)]
    [InlineData(11, 1, 0)]
    [InlineData(33, -1, 0)]
    [InlineData(34, -1, 45)]
    [InlineData(90, 1, 90)]
    public void ATurnEndsBeforeARoom(float direction, float speed, float end) => Assert.Equal(end, HouseRotation.FindStopDirection(direction, speed));

    [Theory]
    // A drag to the side turns the house, one up or down shows another floor. There is no floor below the first and above the last.
    [InlineData(0.33f, 0, 108)]
    [InlineData(-0.33f, 0.01f, 102)]
    [InlineData(0.01f, -0.07f, 201)]
    [InlineData(0, -0.9f, 301)]
    [InlineData(0, 0.3f, 101)]
    public void TheHouseFollowsTheFinger(float x, float y, int room)
    {
        Drag(x, y);
        Assert.Equal(room, camera.GetCurrentTargetRoomNo());
    }

    /// <summary>One fast movement takes the house as far beyond its first or last floor as it can go. Then the finger comes back.</summary>
    [Theory]
    [InlineData(101, 0.4f, 301)]
    [InlineData(301, -0.4f, 101)]
    public void AHouseBeyondItsEndFollowsTheFingerBack(int start, float farthestY, int end)
    {
        camera.FaceRoom(start);
        Drag(0, 0, firstY: farthestY);
        Assert.Equal(end, camera.GetCurrentTargetRoomNo());
    }

    [Theory]
    [InlineData(6, 1, 104)]
    // On a slow computer only the first and last point of the drag are seen. That must not count as a tap on a room.
    [InlineData(1, 0, 106)]
    public void AFlickTurnsTheHouseOn(int steps, int rest, int room)
    {
        camera.Tapped = _ => camera.Zoom(304);
        Drag(0.5f, 0, steps, rest);
        for (var i = 0; i < 2; i++) Wait();
        Assert.Equal(room, camera.GetCurrentTargetRoomNo());
    }

    /// <summary>The window loses the focus in the middle of a fast drag.</summary>
    [Theory]
    [InlineData(0.3f, 0, 108)]
    [InlineData(0, -0.09f, 201)]
    public void AnInterruptedDragIsNoFlick(float x, float y, int room)
    {
        var (size, middle) = (new Vector2(world.Screen.Width, world.Screen.Height), new Vector2(0.5f, 0.5f));
        world.Input.ReportTouch(1, TouchPhase.Began, middle * size);
        Step();
        world.Input.ReportTouch(1, TouchPhase.Moved, (middle + new Vector2(x, y)) * size);
        Step();
        world.Input.CancelAll();
        for (var i = 0; i < 2; i++) Wait();
        Assert.Equal(room, camera.GetCurrentTargetRoomNo());
    }

    [Theory]
    [InlineData(60, 0.33f, 0, 108)]
    [InlineData(30, 0.33f, 0, 108)]
    [InlineData(60, 0, -0.07f, 201)]
    [InlineData(30, 0, -0.07f, 201)]
    public void ASlowDragIsNoFlickInPowerSavingModeEither(int framesPerSecond, float x, float y, int room)
    {
        frameSeconds = 1f / framesPerSecond;
        Drag(x, y, framesPerSecond * 3 / 4, 0);
        Assert.Equal(room, camera.GetCurrentTargetRoomNo());
    }

    [Fact]
    public void WhoeverLeavesARoomLooksAtItsFloor()
    {
        camera.Tapped = _ => camera.Zoom(304);
        Drag(0, 0);
        Assert.Equal((304, 1f), (camera.CurrentZoomId, camera.Nearness));
        // While the player is in a room, drags don't turn the house.
        Drag(0.4f, 0);
        camera.Zoom(0);
        Wait();
        Assert.Equal((304, 0), (camera.GetCurrentTargetRoomNo(), camera.CurrentZoomId));
        Assert.Equal(2 * HouseScroll.ScrollDistancePerFloor, camera.HouseShiftDown);
    }

    private void Wait()
    {
        for (var i = 0; i < 90; i++) Step();
    }

    private void Step()
    {
        world.Step(frameSeconds);
        world.Input.NextFrame(world.RealTime);
    }

    /// <summary>Drags slowly by default, so that the house doesn't go on turning afterwards.</summary>
    /// <param name="firstY">How far up the finger jumps in the first frame, before it moves on to the end of the drag.</param>
    private void Drag(float x, float y, int steps = 40, int rest = 8, float firstY = 0)
    {
        var (size, from) = (new Vector2(world.Screen.Width, world.Screen.Height), new Vector2(0.5f, 0.5f));
        world.Input.ReportTouch(1, TouchPhase.Began, from * size);
        for (var i = 0; i < steps + rest; i++)
        {
            Step();
            world.Input.ReportTouch(1, TouchPhase.Moved, (from + Vector2.Lerp(new(0, firstY), new(x, y), Math.Min(1, (float)i / steps))) * size);
        }
        Step();
        world.Input.ReportTouch(1, TouchPhase.Ended, (from + new Vector2(x, y)) * size);
        Wait();
    }
}
