using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Bench;

/// <summary>Compares the cost of a frame with that of drawing the same vertices directly.</summary>
internal static class EngineBench
{
    private const int Frames = 300;

    public static void Run()
    {
        var start = Stopwatch.StartNew();
        using var window = new Window(new WindowOptions { Width = 480, Height = 854, IsSynchronised = false });
        using var device = new Device(window.Gl);
        var scene = new FullScene(window, device);
        scene.Step();
        window.Gl.Finish();
        Measurement.Print("first frame", start.Elapsed.TotalMilliseconds, "ms", "from the start of the measurement");
        var bare = new BareRenderer(window.Gl, device.Batcher.FrameQuadCount);
        var engineTime = Measure(window, scene.Step, out var garbage);
        var bareTime = Measure(window, bare.Draw, out _);
        Measurement.Print("quads", device.Batcher.FrameQuadCount, "", $"in {device.Batcher.FrameDrawCallCount} draw calls");
        Measurement.Print("frame", engineTime, "ms", "processor time of all cores");
        Measurement.Print("bare buffer", bareTime, "ms", "the same vertices, drawn directly");
        Measurement.Print("ratio", engineTime / bareTime, "", "at most 1.5");
        Measurement.Print("garbage", garbage, "bytes a frame", "should be 0");
    }

    private static double Measure(Window window, Action draw, out double garbage)
    {
        for (var i = 0; i < 30; i++) Frame();
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        using var process = Process.GetCurrentProcess();
        var begin = process.TotalProcessorTime;
        allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++) Frame();
        garbage = (GC.GetAllocatedBytesForCurrentThread() - allocated) / (double)Frames;
        process.Refresh();
        return (process.TotalProcessorTime - begin).TotalMilliseconds / Frames;

        void Frame()
        {
            draw();
            window.Gl.Finish();
        }
    }
}
