/*
 * Checks that VectorMath.Slerp turns the direction and blends the length.
 */
namespace Rokkaku.Platform.Tests;

public class CurvesTests
{
    [Theory]
    [InlineData(0.5f, 21.213f, 21.213f)]
    [InlineData(2, 0, 40)]
    [InlineData(0, 20, 0)]
    public void AnArcGoesRoundTheOrigin(float share, float x, float y)
    {
        // Half way, the length is 30 and the angle 45 degrees, so both coordinates are 30 * 0.7071
        // = 21.213.
        var at = VectorMath.Slerp(new Vector3(20, 0, 0), new Vector3(0, 40, 0), share);
        Assert.Equal(0, Vector3.Distance(new Vector3(x, y, 0), at), 0.01f);
    }

    [Fact]
    public void OppositePlacesAreJoinedStraight() =>
        Assert.Equal(Vector3.Zero, VectorMath.Slerp(new Vector3(5, 0, 0), new Vector3(-5, 0, 0), 0.5f));
}
