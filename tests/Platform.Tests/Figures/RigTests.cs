/*
 * Checks where FigureRig puts the joints of a figure for a given pose. Heights grow downwards and
 * the ground is at 0, so a foot on the ground has y = 0 and a head is negative. The simple tests
 * use the helper Pose, which applies one pose and returns a function that finds points of a
 * drawing. The tests of loose parts drive the rig themselves, because SwingLooseParts must follow
 * ApplyPose in every frame.
 */
using Rokkaku.Platform.Figures;

namespace Rokkaku.Platform.Tests.Figures;

public class RigTests
{
    /// <summary>
    /// The leg lengths of 30 match the lower joints, which sit 30 below the upper ones, and the
    /// foot at (0, 30) of the lower leg.
    /// </summary>
    private static readonly FigureDescription Sheet = new()
    {
        Name = "doll",
        Joints =
        [
            new("hips", null, 0, 0),
            new("skirt", "hips", 0, 0, Kind: JointKind.Skirt),
            new("legU_n", "hips", -10, 0), new("legL_n", "legU_n", 0, 30),
            new("legU_f", "hips", 10, 0), new("legL_f", "legU_f", 0, 30),
        ],
        Legs = new LegMeasurements(30, 30, Swing: 1, Skirt: 40),
    };

    [Theory]
    [InlineData(0, 0)]
    [InlineData(-60, 60)]
    [InlineData(40, 20)]
    public void TheLowerFootFindsTheGround(float thigh, float shin)
    {
        var place = Pose(Sheet, ("legU_n", thigh), ("legL_n", shin), ("legU_f", thigh), ("legL_f", shin / 2));
        // The greatest y is the lowest foot. For -60 and 60 one foot is 15 + 30 = 45 below the
        // hips and the other 15 + 26 = 41, so the hips must rise to -45.
        var feet = new[] { "legL_n", "legL_f" }.Select(leg => place(leg, 0, 30).Y);
        Assert.Equal(0, feet.Max(), 0.001f);
    }

    [Fact]
    public void SittingPressesTheSkirtTogether()
    {
        var place = Pose(Sheet, ("legU_n", -84), ("legU_f", -84));
        // With the thighs at -84, the hips are only 60 * cos(84°) = 6.3 above the ground. A skirt
        // of 40 hanging straight down would reach 34 below it.
        var hem = place("skirt", 0, 40).Y;
        Assert.InRange(hem, 0, 5);
    }

    [Fact]
    public void AMirroredFigureMovesTheOtherWayAndKeepsItsRoundPartsRound()
    {
        var sheet = new FigureDescription
        {
            Name = "ball",
            Mirrored = true,
            Joints = [new("chest", null, 0, -60, Rest: 5, Sway: -.5f), new("eyes", "chest", 0, -40, Kind: JointKind.Round)],
        };
        var place = Pose(sheet, ("x", 12), ("s", .5f), ("chest", 10));
        var (middle, edge) = (place("eyes", 0, 0), place("eyes", 6, 0));
        Assert.Equal(6, (edge - middle).Length(), 0.01f);
        // The chest turns by 5 + 10 * -0.5 = 0, so the eyes stay right above it, at (-60 - 40) *
        // 0.5 = -50. Mirroring makes the shift of 12 to -12. The round joint still measures 6 in
        // spite of the scale.
        Assert.Equal(new Vector2(-12, -50), middle);
    }

    [Fact]
    public void LooseHairComesLateSwingsBeyondAndHangsStillAgain()
    {
        var sheet = new FigureDescription
        {
            Name = "girl",
            Joints = [new("head", null, 0, -100), new("hair", "head", 0, 0, Kind: JointKind.Loose)],
            Parts = [new("hair", 0, 0, 10, 60, 5, 0)],
        };
        var (rig, pose) = (new FigureRig(sheet, new FigurePose()), new FigurePose());
        rig.ApplyPose(pose);
        // A first swing of no time lets the hair start at rest, before the head jumps 30 to the
        // side.
        rig.SwingLooseParts(0);
        pose["x"] = 30;
        var tips = Enumerable.Range(0, 300).Select(_ =>
        {
            rig.ApplyPose(pose);
            rig.SwingLooseParts(1 / 60f);
            return Vector2.Transform(new Vector2(0, 60), rig.JointTransforms[1]).X;
        }).ToArray();
        // The tip lags in the first frame, then swings past 30, and has come to rest there after
        // 300 frames, which are five seconds.
        Assert.InRange(tips[0], 0, 10);
        Assert.InRange(tips.Max(), 32, 54);
        Assert.Equal(30, tips[^1], 0.1f);
    }

    [Fact]
    public void ACapeLiesOnTheGroundWhenItsOwnerSits()
    {
        var sheet = new FigureDescription
        {
            Name = "count",
            Joints = [new("back", null, 0, -40, Kind: JointKind.Loose)],
            Parts = [new("back", 0, 0, 10, 60, 5, 0)],
        };
        var rig = new FigureRig(sheet, new FigurePose());
        rig.ApplyPose(new FigurePose());
        rig.SwingLooseParts(0);
        // The joint is 40 above the ground and the cape 60 long, so hanging straight it would end
        // at 20, below the ground.
        Assert.Equal(0, Vector2.Transform(new Vector2(0, 60), rig.JointTransforms[0]).Y, 0.001f);
    }

    /// <summary>Returns a function that finds a point of a joint's drawing when the figure takes this pose.</summary>
    private static Func<string, float, float, Vector2> Pose(FigureDescription sheet, params (string Joint, float Angle)[] angles)
    {
        var pose = new FigurePose();
        foreach (var (joint, angle) in angles) pose[joint] = angle;
        var rig = new FigureRig(sheet, new FigurePose());
        // The copy keeps the joints of this pose for the function that is returned.
        var joints = rig.ApplyPose(pose).ToArray();
        return (joint, x, y) => Vector2.Transform(new Vector2(x, y), joints[rig.IndexOf(joint)]);
    }
}
