/*
 * Checks the villains' figures against what the animation needs: moods that can be swapped on one
 * skeleton, a third leg that follows its neighbour, and a face for each mood that a movement asks
 * for. The mood test puts an empty mood before Villain.Moods, and "blink" falls back to it.
 */
using Rokkaku.Art.Villains;

namespace Rokkaku.Tools.Tests.Art;

public class VillainTests
{
    public static TheoryData<string> Names => [.. Villain.All.Keys];

    /// <summary>All moods of a villain share the skeleton and the unchanging layers of the first one.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void EveryMoodHasTheSameLayersOnTheSameJoints(string name)
    {
        var usual = Villain.Make(name);
        foreach (string mood in Villain.Moods)
        {
            var figure = Villain.Make(name, mood);
            Assert.Equal(usual.Skeleton.Joints, figure.Skeleton.Joints);
            // The sequences are compared in order, so a mood that has the same layers in another
            // order fails too.
            Assert.Equal(usual.Layers.Select(layer => (layer.Joint, layer.Moody)), figure.Layers.Select(layer => (layer.Joint, layer.Moody)));
        }
    }

    [Fact]
    public void TheThirdLegOfTheCraneStepsWithTheNearOne()
    {
        var rig = new FigureRig(Villain.Make("tsumori").Skeleton, CharacterData.Movements.StandingPose);
        var stepping = rig.ApplyPose(CharacterData.Movements.StandingPose.With(new Dictionary<string, float> { ["legU_n"] = 43 })).ToArray();
        // M11 is 1 in a matrix without rotation or scaling. This check shows that the near leg has
        // moved at all; otherwise the next one could pass with both legs at rest.
        Assert.NotEqual(1, stepping[rig.IndexOf("legU_n")].M11);
        Assert.Equal(stepping[rig.IndexOf("legU_n")].M11, stepping[rig.IndexOf("legU_n2")].M11);
        Assert.Equal(1, stepping[rig.IndexOf("legU_f")].M11);
    }

    /// <summary>Movements name the moods of other characters, but villains have fewer faces.</summary>
    [Theory]
    [InlineData("fierce", "attack")]
    [InlineData("dizzy", "hurt")]
    [InlineData("dazed", "dazed")]
    [InlineData("joy", "vain")]
    [InlineData("blink", "")]
    public void TheMoodOfAMovementFindsItsFace(string asked, string shown) =>
        Assert.Equal(shown, (Villain.Make("crumple").Skeleton with { Moods = ["", .. Villain.Moods] }).ResolveMood(asked));
}
