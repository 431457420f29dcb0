using Rokkaku.Art.Bodies;
using Rokkaku.Art.Heads;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Puppets;

/// <summary>
/// Makes a jointed figure from a recipe. All characters share one skeleton: the hips carry legs and chest, the chest carries head
/// and arms, and a hand may carry a thing. Names of limbs end in _n on the viewer's side and in _f on the far side.
/// </summary>
public sealed partial class CharacterFigure
{
    /// <summary>The middle of the face, measured from the neck.</summary>
    private static readonly OutlinePoint Face = (4, -38);

    private readonly Recipe recipe;
    private readonly BodyMeasures build;
    private readonly Outfit outfit;
    private readonly Head head;

    private CharacterFigure(Recipe recipe)
    {
        this.recipe = recipe;
        build = BodyMeasures.Of(recipe.Build);
        head = Head.Draw(recipe, Height(recipe));
        outfit = Clothes.Dress(recipe.Dress.Kind, recipe.Dress.Colour, recipe.Dress.Accent, recipe.Skin, build);
    }

    public static PaperFigure Make(Recipe recipe, string name = "")
    {
        var puppet = new CharacterFigure(recipe);
        return new(puppet.Skeleton(name), [.. puppet.Layers()]);
    }

    /// <summary>Draws a character in a pose, or else in the usual stance.</summary>
    public static string Draw(Recipe recipe, FigurePose? pose = null, bool isMirrored = false) =>
        Make(recipe).Draw(pose ?? CharacterData.Movements.StandingPose.With(recipe.Stance), isMirrored);

    /// <summary>How far the ground lies below the middle of the face.</summary>
    public static double Height(Recipe recipe)
    {
        const double HalfHead = 36;
        return ChinHeight(recipe) + HalfHead;
    }

    /// <summary>How far the ground lies below the chin.</summary>
    public static double ChinHeight(Recipe recipe)
    {
        var build = BodyMeasures.Of(recipe.Build);
        return build.Torso + build.Neck + build.Leg;
    }

    private FigureDescription Skeleton(string name) => new()
    {
        Name = name,
        Joints = [Joint("hips", null, 0, 0), Joint("skirt", "hips", 0, 0, JointKind.Skirt), Joint("chest", "hips", 0, 0), Hanging(),
            Joint("head", "chest", 2, 2 - build.Torso - build.Neck), new(FigureDescription.FaceJointName, "head", (float)Face.X, (float)Face.Y),
            .. LooseHair().Select(hair => hair.Joint), .. Arm("n", -20), .. Arm("f", 19), .. Leg("n", -10), .. Leg("f", 11),
            .. outfit.Words is { Middle: var words } ? [Joint("chestWords", "chest", words.X, words.Y, JointKind.Written)] : (FigureJoint[])[]],
        Stance = recipe.Stance,
        Legs = new((float)build.Thigh, (float)build.Shin, (float)outfit.Swing, (float)outfit.Drop),
    };

    /// <summary>The joint of capes and bags. They hang from the shoulders, and turn only little when the chest leans.</summary>
    private FigureJoint Hanging() => new("back", "chest", 0, -(float)build.Torso, Sway: -.7f, Kind: JointKind.Loose, Follows: "chest");

    private IEnumerable<(FigureJoint Joint, FigureLayer Layer)> LooseHair() => head.Loose.Select((strand, i) => (
        Joint($"hair{i}", "head", Face.X + strand.Root.X, Face.Y + strand.Root.Y, JointKind.Loose),
        new FigureLayer($"hair{i}", Group(strand.Drawing, -strand.Root.X, -strand.Root.Y))));

    private IEnumerable<FigureJoint> Arm(string side, double x)
    {
        yield return Joint($"armU_{side}", "chest", x * build.Width, 11 - build.Torso);
        yield return Joint($"armL_{side}", $"armU_{side}", 0, UpperArm);
        if (recipe.Prop is not { } held || held.Hand != side) yield break;
        yield return Joint("prop", $"armL_{side}", 1, LowerArm + 5);
        if (Props.WordsOn(held.Kind) is { Middle: var words }) yield return PropWords(words * held.Size, held.Tilt - HandTurn(side));
    }

    private static FigureJoint PropWords(OutlinePoint middle, double turn)
    {
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(turn));
        return Joint("propWords", "prop", middle.X * cos - middle.Y * sin, middle.X * sin + middle.Y * cos, JointKind.Written) with { Rest = (float)turn };
    }

    private IEnumerable<FigureJoint> Leg(string side, double x) =>
        [Joint($"legU_{side}", "hips", x * build.Width * outfit.LegSpread, 0), Joint($"legL_{side}", $"legU_{side}", 0, build.Thigh)];

    private static FigureJoint Joint(string name, string? parent, double x, double y, JointKind kind = JointKind.Turns) =>
        new(name, parent, (float)x, (float)y, kind == JointKind.Turns ? CharacterData.Movements.StandingPose[name] : 0, Kind: kind);

    /// <summary>
    /// All drawings from back to front. The near arm lies in front of the head, but below a poncho or a sheet that hides the shoulders.
    /// </summary>
    private IEnumerable<FigureLayer> Layers()
    {
        var face = head.Layers.Select(layer => new FigureLayer("head", OnTheNeck(layer.Drawing), layer.Moody));
        var nearArm = ArmLayers("n");
        return [
            new("back", outfit.Back == "" ? "" : Group(outfit.Back, 0, build.Torso)), .. LooseHair().Select(hair => hair.Layer), new("head", OnTheNeck(head.Steady)), .. ArmLayers("f"),
            new("hips", outfit.Tail), .. LegLayers("f"), .. LegLayers("n"), new("skirt", outfit.Hips),
            new("chest", Neck() + outfit.Chest), new("chestWords", outfit.Words?.Words ?? ""), .. outfit.Over is { } over ? [.. nearArm, new("chest", over), .. face] : face.Concat(nearArm)];
    }

    private static string OnTheNeck(string drawing) => drawing == "" ? "" : Group(drawing, Face.X, Face.Y);

    private string Neck() => build.Neck == 0 ? "" : Paper.Cut(SoftStrip(14 + build.Neck, 7, 8).Move(1, -build.Torso - 8 - build.Neck),
        Mix(recipe.Skin, "#C9653F", .16), 1.2, Paper.NoLine);
}
