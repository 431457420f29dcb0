using System.Diagnostics;
using System.Numerics;
using Rokkaku.Platform;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Text;
using Rokkaku.Platform.Windowing;
using SkiaSharp;

namespace Rokkaku.Bench;

/// <summary>One full scene: what does a frame cost beside the bare drawing of the same corners?</summary>
internal static class EngineBench
{
    private const int Pictures = 2000, Texts = 200, Figures = 8, FigureParts = 20, Frames = 300;

    public static void Run()
    {
        var start = Stopwatch.StartNew();
        using var window = new Window(new WindowOptions { Width = 480, Height = 854, IsSynchronised = false });
        using var device = new Device(window.Gl);
        var scene = new Scene(device);
        scene.Draw(0);
        window.Gl.Finish();
        Figure.Print("first frame", start.Elapsed.TotalMilliseconds, "ms", "from the start of the measurement");
        var bare = new BareBuffer(window.Gl, device.Batcher.QuadCount);
        var engineTime = Measure(window, scene.Draw, out var garbage);
        var bareTime = Measure(window, _ => bare.Draw(), out _);
        Figure.Print("quads", device.Batcher.QuadCount, "", $"in {device.Batcher.DrawCalls} draw calls");
        Figure.Print("frame", engineTime, "ms", "processor time of all cores");
        Figure.Print("bare buffer", bareTime, "ms", "the same corners, drawn at once");
        Figure.Print("ratio", engineTime / bareTime, "", "at most 1.5");
        Figure.Print("garbage", garbage, "bytes a frame", "none");
    }

    private static double Measure(Window window, Action<int> draw, out double garbage)
    {
        for (var i = 0; i < 30; i++) Frame(i);
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        using var process = Process.GetCurrentProcess();
        var begin = process.TotalProcessorTime;
        allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++) Frame(i);
        garbage = (GC.GetAllocatedBytesForCurrentThread() - allocated) / (double)Frames;
        process.Refresh();
        return (process.TotalProcessorTime - begin).TotalMilliseconds / Frames;

        void Frame(int time)
        {
            draw(time);
            window.Gl.Finish();
        }
    }

    private sealed class Scene
    {
        private readonly Device device;
        private readonly TextPainter painter;
        private readonly Picture[] pictures;
        private readonly TextBlock[] texts;
        private readonly Material cutOut = new() { Cut = 0.5f };

        public Scene(Device device)
        {
            this.device = device;
            painter = new TextPainter(device);
            pictures = [.. Enumerable.Range(0, 40).Select(Paint)];
            texts = [.. Enumerable.Range(0, Texts).Select(i => new TextBlock { Text = $"ろっかく {i} ばん", Size = 20, Outline = new TextOutline(Colour.Black, 2) })];
        }

        public void Draw(int time)
        {
            var batcher = device.Batcher;
            device.Begin(480, 854);
            device.Clear(Colour.White);
            batcher.Camera = Matrix4x4.CreateOrthographicLeftHanded(640, 1138, 0, 2000);
            batcher.Depth = DepthUse.TestAndWrite;
            for (var i = 0; i < Figures * FigureParts; i++) DrawPicture(i, time, 60, cutOut);
            batcher.Depth = DepthUse.Test;
            for (var i = 0; i < Pictures; i++) DrawPicture(i, time, 32, null);
            for (var i = 0; i < Texts; i++) painter.Draw(texts[i], Place(i * 7, time, 0), Colour.White);
            batcher.Flush();
        }

        private static Matrix4x4 Place(int index, int time, float turn)
        {
            var place = Matrix4x4.CreateRotationZ(turn);
            place.Translation = new Vector3((index * 37 + time) % 600 - 300, index * 61 % 1100 - 550, 100);
            return place;
        }

        private void DrawPicture(int index, int time, float size, Material? material) =>
            device.Batcher.Draw(pictures[index % pictures.Length], Place(index, time, (index + time) * 0.01f), new Rect(-size / 2, -size / 2, size, size), Colour.White, material);

        private Picture Paint(int index)
        {
            using var bitmap = new SKBitmap(64, 64);
            using var canvas = new SKCanvas(bitmap);
            using var paint = new SKPaint { Color = SKColor.FromHsv(index * 9, 70, 90), IsAntialias = true };
            canvas.DrawCircle(32, 32, 30, paint);
            return device.Add(bitmap);
        }
    }
}
