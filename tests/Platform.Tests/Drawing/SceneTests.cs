/*
 * Builds small worlds of canvases, figures, meshes and cameras, and judges most of them by the
 * pixels that they leave in the window. The constructor opens the window, ties a renderer to the
 * world and serves a tiny book of poses from memory. A test then adds nodes with the helpers below
 * and calls See, which steps the world by no time at all, reads the picture back and compares
 * points. The other tests ask about uploaded pictures, webcams or allocated memory instead.
 * Without a usable screen, window and device stay null.
 */
using System.Text;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Tests.Windowing;
using Rokkaku.Platform.Ui;
using SkiaSharp;

namespace Rokkaku.Platform.Tests.Drawing;

/// <summary>
/// Draws whole worlds in a real window of 200 x 200 pixels, and checks the colours of some points, which are counted from the middle.
/// </summary>
[Collection(VirtualScreen.OneByOne)]
public sealed class SceneTests : IDisposable
{
    /// <summary>
    /// Both keys are empty, so a waiting figure keeps the common stance, and the expected pixels
    /// don't depend on the time.
    /// </summary>
    private const string Poses =
        """{ "stand": {"s": 1}, "clips": { "wait": {"name": "", "loop": true, "peak": 0, "keys": [{"t": 0}, {"t": 1}]} } }""";
    private static readonly Colour Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    /// <summary>
    /// The nodes below are made without naming a world, so the current one is set here, before the
    /// body of the constructor runs.
    /// </summary>
    private readonly World world = World.Current = new World(1) { IsDeveloperBuild = true, Log = _ => { } };
    private readonly Window? window;
    private readonly Device? device;

    public SceneTests()
    {
        // The constructor must not throw where no window can be opened. Dispose allows for the two
        // fields that then stay null.
        if (VirtualScreen.Problem is not null) return;
        window = new Window(new WindowOptions { Width = 200, Height = 200, IsSynchronised = false });
        device = new Device(window.Gl);
        (world.Screen.Width, world.Screen.Height) = (200, 200);
        // Nobody keeps the renderer in a variable, because it ties itself to the world: from now
        // on world.Step also draws.
        _ = new WorldRenderer(world, device);
        FigureFile.RegisterReaders(world.Assets);
        world.Assets.AddSource(new AssetSource("test", [new AssetFile("movements.poses", () => Encoding.UTF8.GetBytes(Poses))]));
    }

    [WindowFact]
    public void FiguresStandBetweenPicturesByDepthAndElseByTreeOrder()
    {
        // A greater z lies farther away. The last image, at 5, is behind the figure at 0, so (10,
        // 5) stays white. Among themselves the images follow the tree, so the same image still
        // covers the blue one at (-90, 5), although that one is nearer. At equal depth the tree
        // decides for figures, too: the third child hides the feet at (-10, -25).
        var canvas = MakeCanvas();
        AddImage(canvas, new Rect(-100, -100, 200, 200), Blue, 0);
        AddFigure(canvas, new Vector3(0, -30, 0));
        AddImage(canvas, new Rect(-100, -30, 200, 10), Green, 0);
        AddImage(canvas, new Rect(-100, 0, 200, 10), Green, 5);
        // At a yaw of 0 the figure looks to the left, where it is red; its other half is white.
        See((-10, 20, Red), (10, 20, Colour.White), (-10, -25, Green), (10, 5, Colour.White), (-90, 5, Green), (-90, 50, Blue));
    }

    [WindowFact]
    public void AYawOf180TurnsAFigureRound()
    {
        AddFigure(MakeCanvas(), default).Node.LocalAngles = new Vector3(0, 180, 0);
        See((-10, 20, Colour.White), (10, 20, Red));
    }

    [WindowFact]
    public void TranslucentFiguresWaitForWhatLiesBehindThemAndCoverEachPointOnce()
    {
        var canvas = MakeCanvas();
        // The shadow comes first in the tree, but the green image at 8 lies behind it and must be
        // there before the shadow is blended. Half black over green gives 0.5. The figure's two
        // parts overlap on its left side, and blending both would give 0.25 there. The blue image
        // at -8 is nearer and stays pure.
        var shadow = AddFigure(canvas, new Vector3(0, -30, 0));
        shadow.SilhouetteColour = new Colour(0, 0, 0, 0.5f);
        AddImage(canvas, new Rect(-100, -100, 200, 200), Green, 8);
        AddImage(canvas, new Rect(-100, 0, 200, 10), Blue, -8);
        See((-10, 20, new Colour(0, 0.5f, 0)), (10, 20, new Colour(0, 0.5f, 0)), (10, 5, Blue), (60, 60, Green));
    }

    [WindowFact]
    public void FlashesAndSilhouettesChangeOnlyTheirOwnFigure()
    {
        var canvas = MakeCanvas();
        // The left figure's red side plus blue gives (1, 0, 1). The right figure has the same look
        // and must stay red.
        AddFigure(canvas, new Vector3(-50, -30, 0)).AddedColour = new Colour(0, 0, 1);
        AddFigure(canvas, new Vector3(50, -30, 0));
        See((-60, 20, new Colour(1, 0, 1)), (40, 20, Red));
    }

    [WindowFact]
    public void CamerasDrawGroupsWholeAndMeshesByDepth()
    {
        // The size is half the height of the view, so 100 makes one unit as large as one pixel of
        // the window. The camera looks along z, so smaller values are nearer.
        var eye = new Node("Camera") { LocalPosition = new Vector3(0, 0, -100) }.Add<Camera>();
        (eye.IsOrthographic, eye.OrthographicSize) = (true, 100);
        // The nearer piece hides the farther one with all its parts, even those that lie before it.
        AddPiece(0, (Red, 50, 0), (Green, 10, -40));
        // Blue lies at -10 + 9 = -1 and the green part of the other piece at -40, which is nearer.
        // Yet blue wins at (0, 0), because the groups are compared by their own places, -10 and 0.
        // Blue reaches only 15 units to each side, so (20, 0) is red.
        AddPiece(-10, (Blue, 30, 9));
        // The box reaches 20 units from its middle and the one behind it 25, so at 22 the red one
        // looks out.
        var box = new Node("Box") { LocalPosition = new Vector3(70, 0, 20) }
            .Add(new MeshView { Cuboids = [new MeshCuboid { Size = new Vector3(40) }], Tint = Green });
        new Node("Behind") { LocalPosition = new Vector3(70, 0, 60) }
            .Add(new MeshView { Cuboids = [new MeshCuboid { Size = new Vector3(50) }], Tint = Red });
        See((0, 0, Blue), (20, 0, Red), (70, 0, Green), (70, 22, Red), (0, 60, Colour.Black));
        // The size changes inside a cuboid that the view already has, so InvalidateMesh has to
        // tell the view. The box then ends 5 units from its middle, and red shows at 10.
        box.Cuboids[0].Size = new Vector3(10);
        box.InvalidateMesh();
        See((70, 0, Green), (70, 10, Red));
    }

    [WindowFact]
    public void ACameraCanDrawIntoAPictureThatTheWindowShows()
    {
        // The camera sees 10 units to each side of (500, 0), far from what the canvas shows. The
        // dot fills x from 500 to 510 and y from 0 to 10, which is the upper right quarter of the
        // picture.
        var eye = new Node("Camera") { LocalPosition = new Vector3(500, 0, -100) }.Add<Camera>();
        (eye.IsOrthographic, eye.OrthographicSize, eye.Background) = (true, 10, Green);
        using var target = new CameraTarget(world, 64, 64);
        eye.OutputPicture = target;
        new Node("Dot") { LocalPosition = new Vector3(505, 5, 0) }.Add(new MeshView { Cuboids = [new MeshCuboid { Size = new Vector3(10) }], Tint = Red });
        AddImage(MakeCanvas(), new Rect(-50, -50, 100, 100), Colour.White, 0).Sprite = target.Sprite;
        // The last point lies beside the image. It is black, because the camera's green background
        // belongs to the picture and not to the window.
        See((-25, -25, Green), (25, 25, Red), (25, -25, Green), (70, 0, Colour.Black));
        using var pixels = target.Read();
        // Rows count from the top here, so (48, 16) is the middle of the upper right quarter of 64
        // x 64 pixels.
        Assert.Equal(new SKColor(255, 0, 0), pixels.GetPixel(48, 16));
        // The area is counted from the lower left corner of the window. The red quarter spans 100
        // to 150 both ways, so all of this part lies within it.
        using var part = WindowCapture.Read(world, new Rect(125, 125, 10, 20));
        Assert.Equal((10, 20, new SKColor(255, 0, 0)), (part.Width, part.Height, part.GetPixel(0, 19)));
    }

    [WindowFact]
    public void ACameraThatIsNotThereIsNone()
    {
        // Cameras count from 0, so the count itself is the first number without a camera. The
        // second world has no renderer, and finds no cameras at all.
        Assert.Null(WebcamFeed.Open(world, WebcamFeed.CountCameras(world)));
        Assert.Equal(0, WebcamFeed.CountCameras(new World(1)));
    }

    [WindowFact]
    public void WhatIsMissingIsSeenAndStopsNothing()
    {
        AssetReaderRegistration.RegisterAll(world.Assets, new ComponentTypes());
        var template = """<Object size="64 64"><Image Sprite="nowhere" /></Object>""";
        world.Assets.AddSource(new AssetSource("more", [new AssetFile("Broken.xml", () => Encoding.UTF8.GetBytes(template))]));
        world.Assets.Load<Template>("Broken")!.Instantiate(MakeCanvas());
        // A missing sprite shows magenta and black by turns, here at two points 16 pixels apart.
        // The image ends 32 pixels from the middle, so 40 is outside.
        See((-24, 24, new Colour(1, 0, 1)), (-8, 24, Colour.Black), (40, 0, Colour.Black));
    }

    /// <summary>The drawable throws inside a mask, after it has changed the depth setting. After 60 such frames in a row the game ends.</summary>
    [WindowFact]
    public void ADrawableThatThrowsHidesNothingElse()
    {
        var failures = new List<Exception>();
        world.FailureHandler = (failure, _) => failures.Add(failure);
        var canvas = MakeCanvas();
        var masked = AddImage(canvas, new Rect(-50, -50, 100, 100), Red, 0).Node;
        masked.Add<Mask>();
        new Node("Torn", masked).Add<Torn>();
        // This image comes after the torn one under the same mask. It must still appear, and still
        // be cut off at 50 units. The mask's own red picture isn't drawn, so (-25, 25) is black.
        AddImage(masked, new Rect(-100, -100, 200, 100), Blue, 0);
        AddImage(canvas, new Rect(0, -100, 100, 200), Green, 5);
        See((-25, -25, Blue), (-25, 25, Colour.Black), (-75, -25, Colour.Black), (25, -25, Green), (75, 75, Green));
        // See has made the first failing frame, and 58 more make 59. The next is the 60th, and its
        // exception reaches the caller.
        world.Step(58, 0);
        Assert.Equal(59, failures.Count);
        Assert.Throws<InvalidOperationException>(() => world.Step(0));
    }

    [WindowFact]
    public void ANewSceneFreesThePicturesThatOnlyTheLastOneShowed()
    {
        using var pixels = new SKBitmap(8, 8);
        var (left, kept) = (new Sprite("left", pixels), new Sprite("kept", pixels));
        // The reader hands out these two objects themselves, so the test can ask them later
        // whether they are still uploaded.
        world.Assets.RegisterReader(".sprite", file => file.AssetName == left.Name ? left : kept);
        world.Assets.AddSource(new AssetSource("pictures", [new AssetFile("left.sprite", () => []), new AssetFile("kept.sprite", () => [])]));
        foreach (var name in (string[])["left", "kept"])
            AddImage(MakeCanvas(), new Rect(0, 0, 8, 8), Colour.White, 0).Sprite = world.Assets.Load<Sprite>(name);
        world.BuildScene = _ => AddImage(MakeCanvas(), new Rect(0, 0, 8, 8), Colour.White, 0).Sprite = kept;
        // This frame draws both pictures, so both are uploaded before the scene changes.
        world.Step(0.1f);
        world.LoadScene("next");
        world.Step(2, 0.1f);
        // By now the new scene has replaced the old nodes and shows only one of the pictures. That
        // one must survive the release.
        world.Assets.ReleaseUnused();
        Assert.Equal((false, true), (left.IsUploaded, kept.IsUploaded));
    }

    [WindowFact]
    public void AFullSceneMakesNoGarbage()
    {
        var canvas = MakeCanvas();
        var figure = AddFigure(canvas, default);
        var text = new Node("Text", canvas);
        text.GetOrAddRect();
        text.Add<Label>().Text = "もじ";
        for (var i = 0; i < 50; i++) AddImage(canvas, new Rect(i, 0, 5, 5), Red, 0);
        void Frame(int i)
        {
            // Everything moves in each frame, so no frame can just repeat the last one. Counting
            // by index needs no enumerator, which might itself be garbage.
            for (var n = 0; n < canvas.Children.Count; n++) canvas.Children[n].LocalPosition += Vector3.UnitX;
            figure.Node.LocalAngles = new Vector3(0, i, 0);
            world.Step(1 / 60f);
        }
        // The first frames may allocate, for example while buffers grow and the text is drawn for
        // the first time. Only the 50 frames after them must take 0 bytes.
        for (var i = 0; i < 20; i++) Frame(i);
        Assert.Equal(0, Allocations.Measure(() =>
        {
            for (var i = 0; i < 50; i++) Frame(i);
        }));
    }

    public void Dispose()
    {
        // The device works with the window's Gl, so it goes first.
        device?.Dispose();
        window?.Dispose();
    }

    private static Node MakeCanvas()
    {
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        return canvas;
    }

    /// <summary>
    /// The area is given in units from the middle of the canvas. The node stands at the area's
    /// centre, and z only sets the depth.
    /// </summary>
    private static Image AddImage(Node canvas, Rect area, Colour colour, float z)
    {
        var node = new Node("Image", canvas);
        node.GetOrAddRect().Size = area.Size;
        node.LocalPosition = new Vector3(area.Centre, z);
        var image = node.Add<Image>();
        image.Tint = colour;
        return image;
    }

    /// <summary>
    /// Adds sprites that share one sorting group. The z of a part counts from the piece, not from
    /// the world.
    /// </summary>
    private static void AddPiece(float z, params (Colour Colour, float Size, float Z)[] parts)
    {
        var piece = new Node("Piece") { LocalPosition = new Vector3(0, 0, z) };
        piece.Add<SortingGroup>();
        foreach (var part in parts)
            new Node("Part", piece) { LocalPosition = new Vector3(0, 0, part.Z) }
                .Add(new SpriteView { Sprite = Plain(part.Size), Tint = part.Colour });
    }

    /// <summary>
    /// White takes on the tint unchanged, so the expected colours are exactly the tints.
    /// </summary>
    private static Sprite Plain(float size) => new("plain", (int)size, (int)size, () =>
    {
        var bitmap = new SKBitmap((int)size, (int)size);
        bitmap.Erase(SKColors.White);
        return bitmap;
    });

    /// <summary>Adds a figure of 40 x 80 units in two overlapping parts: a white one, and a red one on the side to which the figure looks.</summary>
    private static FigureView AddFigure(Node canvas, Vector3 at)
    {
        var sheet = new FigureDescription
        {
            Name = "doll",
            Joints = [new FigureJoint("chest", null, 0, 0)],
            Parts = [new FigurePart("chest", 0, 0, 40, 80, 20, 80), new FigurePart("chest", 40, 0, 20, 80, 0, 80)],
        };
        var node = new Node("Figure", canvas) { LocalPosition = at };
        return node.Add(new FigureView { Figure = new FigureAsset("doll", sheet, new Sprite("doll", 60, 80, PaintDoll)) });
    }

    /// <summary>
    /// The right third, from x = 40, is what the second part of the sheet cuts out. The pivots lie
    /// on the lower edge, so a figure stands on its position.
    /// </summary>
    private static SKBitmap PaintDoll()
    {
        var bitmap = new SKBitmap(60, 80);
        bitmap.Erase(SKColors.White);
        bitmap.Erase(SKColors.Red, new SKRectI(40, 0, 60, 80));
        return bitmap;
    }

    /// <summary>
    /// Draws one frame without letting time pass, then compares each point.
    /// </summary>
    private void See(params ReadOnlySpan<(int X, int Y, Colour Colour)> points)
    {
        world.Step(0);
        using var seen = device!.ReadPixels();
        foreach (var (x, y, colour) in points)
        {
            // Rows of the picture count from the top, while y grows upwards: (0, 0) is the pixel
            // in column 100 and row 99.
            var pixel = seen.GetPixel(100 + x, 99 - y);
            var difference = new Vector3(pixel.Red, pixel.Green, pixel.Blue) - new Vector3(colour.R, colour.G, colour.B) * 255;
            // A distance of less than 6 of 255 leaves room for rounding, such as 127 or 128 for a
            // half.
            Assert.True(difference.Length() < 6, $"At {x}, {y} is {pixel} instead of {colour}.");
        }
    }

    private sealed class Torn : Drawable
    {
        protected internal override void Draw(DrawContext context)
        {
            context.Batcher.DepthBufferUse = DepthUse.TestAndWrite;
            throw new InvalidOperationException("The picture is torn");
        }
    }
}
