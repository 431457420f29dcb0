/*
 * Compares every pair of days once (6 pairs for 4 days) and requires their distance to be at least
 * 136 times the scale which the layout chose.
 */
using System.Numerics;
using Rokkaku.Game.Home;

namespace Rokkaku.Game.Tests.Home;

public class CalendarLayoutTests
{
    [Theory]
    [InlineData(4)]
    [InlineData(7)]
    [InlineData(12)]
    [InlineData(30)]
    public void NoDayLiesOnAnother(int days)
    {
        const float width = 136;
        var layout = new CalendarLayout(days);
        for (var a = 0; a < days; a++)
            for (var b = 0; b < a; b++)
                Assert.True(Vector2.Distance(layout.PositionOf(a), layout.PositionOf(b)) >= width * layout.Scale, $"{b} and {a}");
    }
}
