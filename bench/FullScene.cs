using System.Numerics;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;
using SkiaSharp;

namespace Rokkaku.Bench;

/// <summary>A canvas full of pictures, texts and figures, all of which move in every frame.</summary>
internal sealed class FullScene
{
    private const int Pictures = 2000, Texts = 200, Figures = 8;
    private readonly World world = World.Current = new World(1);
    private readonly List<Node> moving = [];
    private readonly Device device;
    private int time;

    public FullScene(Window window, Device device)
    {
        this.device = device;
        (world.Screen.Width, world.Screen.Height) = (window.Width, window.Height);
        world.Assets = TestFigure.Assets();
        _ = new WorldRenderer(world, device);
        var canvas = new Node("Canvas");
        canvas.Add<CanvasScaler>();
        canvas.Add<Canvas>();
        var sprites = Enumerable.Range(0, 40).Select(MakeSprite).ToArray();
        for (var i = 0; i < Pictures; i++) Add(canvas, 32).Add<Image>().Sprite = sprites[i % sprites.Length];
        for (var i = 0; i < Texts; i++) AddText(Add(canvas, 200), i);
        for (var i = 0; i < Figures; i++) Add(canvas, 1).Add(new FigureView { Figure = TestFigure.Make(), StartMovementName = "walk" });
    }

    public void Step()
    {
        time++;
        for (var i = 0; i < moving.Count; i++)
        {
            moving[i].LocalPosition = new Vector3((i * 37 + time) % 600 - 300, i * 61 % 1100 - 550, 0);
            if (i < Pictures) moving[i].LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (i + time) * 0.01f);
        }
        world.Step(1 / 60f);
    }

    private static void AddText(Node node, int number)
    {
        var label = node.Add<Label>();
        (label.Text, label.FontSize, label.OutlineWidth) = ($"ろっかく {number} ばん", 20, 2);
    }

    private Node Add(Node canvas, float size)
    {
        var node = new Node("Thing", canvas);
        node.GetOrAddRect().Size = new Vector2(size);
        moving.Add(node);
        return node;
    }

    private Sprite MakeSprite(int index)
    {
        using var bitmap = new SKBitmap(64, 64);
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { Color = SKColor.FromHsv(index * 9, 70, 90), IsAntialias = true };
        canvas.DrawCircle(32, 32, 30, paint);
        return new Sprite("dot", device.UploadPicture(bitmap), 2);
    }
}
