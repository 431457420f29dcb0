/*
 * Checks which neighbouring room a swipe leads to, and that room numbers wrap around within a
 * floor.
 */
using System.Numerics;
using Rokkaku.Game.Client;
using Rokkaku.Game.Mansion3d;

namespace Rokkaku.Game.Tests.Mansion3d;

public class RoomSwipeTests
{
    /// <summary>
    /// The view moves against the finger: a swipe to the left gives side 1, one towards smaller y
    /// gives up 1. At equal distances the side wins, and a tiny movement leads nowhere.
    /// </summary>
    [Theory]
    [InlineData(-0.2f, 0, 1, 0)]
    [InlineData(0.2f, 0.05f, -1, 0)]
    [InlineData(0.05f, -0.2f, 0, 1)]
    [InlineData(0, 0.2f, 0, -1)]
    [InlineData(0.2f, 0.2f, -1, 0)]
    [InlineData(0.006f, 0.006f, 0, 0)]
    public void TheRoomFollowsTheFinger(float x, float y, int side, int up)
    {
        var start = new Vector2(0.5f, 0.5f);
        var path = Enumerable.Range(0, 5).Select(i => start + (new Vector2(x, y) * i / 5)).ToArray();
        Assert.Equal((side, up), RoomSwipe.GetTargetRoomDirection(start, path, start + new Vector2(x, y)));
    }

    /// <summary>
    /// Beyond room 208 comes 201 of the same floor, not 301.
    /// </summary>
    [Theory]
    [InlineData(208, 1, 201)]
    [InlineData(201, -1, 208)]
    public void SwipingPastTheLastRoomLeadsToTheFirst(int room, int side, int next) =>
        Assert.Equal(next, new MansionRoom(room, new AppSettings(new(), TimeProvider.System)).NeighbourNumber(side));
}
