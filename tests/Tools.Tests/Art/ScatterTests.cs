/*
 * Pins the output of SeededRandom for two fixed seeds, so a change in its algorithm shows up as a
 * changed number.
 */
namespace Rokkaku.Tools.Tests.Art;

/// <summary>These random numbers must stay the same, because the pictures are drawn with them.</summary>
public class ScatterTests
{
    [Fact]
    public void RepeatsTheRowOfNumbersThatThePicturesCameFrom()
    {
        var scatter = new SeededRandom(5);
        Assert.Equal([0.6229016948897019, 0.7417869892607294], [scatter.Next(), scatter.Next()]);
        // These draws go on from the two above, so the order of all calls on this generator is
        // part of the expected result.
        Assert.Equal((8, 1), (scatter.Pick([0, 1, 2, 3, 4, 5, 6, 7, 8, 9]), scatter.NextInt(36)));

        int[] cards = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];
        scatter.Shuffle(cards);
        Assert.Equal([4, 6, 5, 8, 2, 9, 1, 0, 3, 7], cards);
    }

    [Fact]
    public void GoesOnPastItsFirstRound()
    {
        var scatter = new SeededRandom(12345);
        for (int i = 0; i < 700; i++) scatter.Next();
        Assert.Equal(0.6799084155778294, scatter.Next());
    }
}
