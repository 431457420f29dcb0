using System.Numerics;
using System.Text;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using SkiaSharp;

namespace Rokkaku.Platform.Tests.Figures;

public class FigureViewTests
{
    private const string Book = """
        { "stand": {"s": 1}, "clips": {
          "wait": {"name": "", "loop": true, "peak": 0, "keys": [{"t": 0}, {"t": 2}]},
          "lean": {"name": "", "loop": false, "peak": 0, "keys": [{"t": 0, "chest": 90}, {"t": 0.5, "chest": 90}]} } }
        """;

    private readonly World world = World.Current = new World(1);
    private readonly FigureView figure;

    public FigureViewTests()
    {
        FigureFile.Register(world.Assets);
        world.Assets.Add(new AssetSource("test", [new AssetFile("movements.poses", () => Encoding.UTF8.GetBytes(Book))]));
        var sheet = new FigureSheet { Name = "doll", Joints = [new FigureJoint("chest", null, 0, 0), new FigureJoint("face", "chest", 0, -50)] };
        figure = new Node("Doll").Add(new FigureView { Figure = new Figure("doll", sheet, new Sprite("doll", 1, 1, () => new SKBitmap(1, 1))) });
    }

    private Vector3 Face => figure.Node.Find("bone_root/Root/Face_Center")!.Position;

    [Fact]
    public void MovementsBlendAndTheFaceGoesAlong()
    {
        figure.Play("lean");
        Assert.Equal(("lean", 0), (figure.Movement, figure.NormalizedTime));
        world.Step(0.06f);
        Assert.InRange(-Face.X, 20, 45);
        world.Step(0.2f);
        Assert.Equal(-50, Face.X, 0.01f);
        world.Step(5, 0.1f);
        Assert.Equal(1.52f, figure.NormalizedTime, 0.01f);
    }

    [Fact]
    public void PausingRightAfterTheStartShowsTheFirstMoment()
    {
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
        Assert.Equal(("wait", 0), (figure.Movement, figure.NormalizedTime));
        figure.Play("dance");
        Assert.Equal(("dance", 1), (figure.Movement, figure.NormalizedTime));
    }

    [Fact]
    public void ACopyHasItsOwnColoursAndOneSkeleton()
    {
        var copy = figure.Node.Clone().Get<FigureView>()!;
        copy.Added = new Colour(1, 0, 0);
        Assert.Equal(0, figure.Added.A);
        Assert.Single(copy.Node.Children);
    }
}
