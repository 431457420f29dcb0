using System.Diagnostics;
using System.Globalization;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Content;

/// <summary>Measures the frame time of the turning house, and how long the house and its pages take to open.</summary>
internal static class HouseMeasure
{
    private const int Frames = 600, Settling = 240;

    public static void Take(GameLoop loop)
    {
        while (MansionScene.Instance?.Camera is null) loop.Step();
        for (var i = 0; i < Settling; i++) loop.Step();
        // Drawing is left out, because players' graphics cards do it.
        loop.Renderer.IsDisabled = true;
        var camera = MansionScene.Instance.Camera;
        var times = Enumerable.Range(0, Frames).Select(_ => Turn(loop, camera)).Order().ToArray();
        Print("a frame, median", times[Frames / 2], "at most 4");
        Print("a frame, 99th percentile", times[Frames * 99 / 100], "");
        PageMeasure.Take(loop);
        // This comes last, because the new house replaces the old one.
        var watch = Stopwatch.StartNew();
        ResourceManager.LoadAsset<Template>("MansionSceneRoot_3F")?.Instantiate(Engine.SceneRoot);
        loop.World.Step(1 / 60f);
        Print("opens in", watch.Elapsed.TotalMilliseconds, "below 1000");
    }

    private static double Turn(GameLoop loop, MansionCamera camera)
    {
        if (!camera.IsMoving) camera.TurnHouseBySides(1);
        var start = Stopwatch.GetTimestamp();
        loop.World.Step(1 / 60f);
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        loop.World.Input.NextFrame(loop.World.RealTime);
        return time;
    }

    private static void Print(string what, double milliseconds, string wanted) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"house {what}: {milliseconds:0.00} ms {(wanted == "" ? "" : $"({wanted})")}"));
}
