/*
 * Checks how FigureView plays movements: blending, pausing, hiding, keeping in step, and cloning.
 * The constructor serves a small book of poses from memory and makes a figure with two joints. The
 * tests play clips, step the world and read where the face has gone, so no window is needed.
 */
using System.Text;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Templates;
using SkiaSharp;

namespace Rokkaku.Platform.Tests.Figures;

public class FigureViewTests
{
    /// <summary>
    /// The face hangs 50 units above the chest, so a chest angle of 90 carries it to x = -50.
    /// "wait" leaves it at 0.
    /// </summary>
    private const string Book = """
        { "stand": {"s": 1}, "clips": {
          "wait": {"name": "", "loop": true, "peak": 0, "keys": [{"t": 0}, {"t": 2}]},
          "breathe": {"name": "", "loop": true, "add": true, "peak": 0, "keys": [{"t": 0}, {"t": 1, "chest": 90}, {"t": 2}]},
          "lean": {"name": "", "loop": false, "peak": 0, "keys": [{"t": 0, "chest": 90}, {"t": 0.5, "chest": 90}]} } }
        """;

    private readonly World world = World.Current = new World(1);
    private readonly FigureView figure;

    public FigureViewTests()
    {
        FigureFile.RegisterReaders(world.Assets);
        world.Assets.AddSource(new AssetSource("test", [new AssetFile("movements.poses", () => Encoding.UTF8.GetBytes(Book))]));
        figure = Make("doll");
    }

    private Vector3 Face => FaceOf(figure);

    private static Vector3 FaceOf(FigureView figure) => figure.Node.FindByPath("bone_root/Root/Face_Center")!.WorldPosition;

    private static FigureView Make(string name)
    {
        var sheet = new FigureDescription { Name = name, Joints = [new FigureJoint("chest", null, 0, 0), new FigureJoint("face", "chest", 0, -50)] };
        return new Node(name).Add(new FigureView { Figure = new FigureAsset(name, sheet, new Sprite(name, 1, 1, () => new SKBitmap(1, 1))) });
    }

    [Fact]
    public void MovementsBlendAndTheFaceGoesAlong()
    {
        figure.Play("lean");
        Assert.Equal(("lean", 0), (figure.MovementName, figure.NormalizedTime));
        world.Step(0.06f);
        // The blend from "wait" is still under way, so the face is between 0 and -50.
        Assert.InRange(-Face.X, 20, 45);
        world.Step(0.2f);
        Assert.Equal(-50, Face.X, 0.01f);
        world.Step(5, 0.1f);
        // 0.06 + 0.2 + 5 * 0.1 = 0.76 seconds of a clip of 0.5 give 1.52: the time runs on past
        // the end.
        Assert.Equal(1.52f, figure.NormalizedTime, 0.01f);
    }

    [Fact]
    public void PausingRightAfterTheStartShowsTheFirstMoment()
    {
        // The 0 leaves out the blend. With one, a speed of 0 could hold the figure in its old
        // pose.
        figure.Play("lean", 0);
        figure.Speed = 0;
        world.Step(0.1f);
        Assert.Equal(-50, Face.X, 0.01f);
    }

    [Fact]
    public void HiddenItForgetsAndAMissingMovementIsDone()
    {
        figure.Play("lean");
        figure.Node.SetActive(false);
        figure.Node.SetActive(true);
        // Hiding drops "lean" and starts "wait" from 0. An unknown movement counts as finished at
        // once, so that nobody waits for it.
        Assert.Equal(("wait", 0), (figure.MovementName, figure.NormalizedTime));
        figure.Play("dance");
        Assert.Equal(("dance", 1), (figure.MovementName, figure.NormalizedTime));
    }

    [Fact]
    public void OnlyTheirOwnShadowBreathesInStep()
    {
        // Figures of the same name breathe alike, as a figure and its shadow must. Another name
        // shifts the breath.
        FigureView[] all = [figure, Make("doll"), Make("bear")];
        foreach (var one in all) one.Play("breathe");
        world.Step(0.5f);
        Assert.Equal(Face, FaceOf(all[1]));
        Assert.NotEqual(Face.X, FaceOf(all[2]).X, 1f);
    }

    [Fact]
    public void ACopyHasItsOwnColoursAndOneSkeleton()
    {
        var copy = figure.Node.Clone().Get<FigureView>()!;
        copy.AddedColour = new Colour(1, 0, 0);
        Assert.Equal(0, figure.AddedColour.A);
        // Clone copies the child nodes, too, so the copy must not build a second skeleton beside
        // the copied one.
        Assert.Single(copy.Node.Children);
    }
}
