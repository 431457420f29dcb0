using Rokkaku.Game.Framework;
using SkiaSharp;

namespace Rokkaku;

/// <summary>Writes a picture of the window, some seconds after the first scene has started.</summary>
internal static class Screenshot
{
    private const double Timeout = 120;

    /// <summary>Writes a picture of the window to the file. Returns false if the first scene doesn't start.</summary>
    public static bool Take(GameLoop loop, double after, string file)
    {
        var start = loop.Window.Time;
        while (!HasSceneStarted)
        {
            if (loop.Window.IsClosing || loop.Window.Time > start + Timeout) return false;
            loop.Step();
        }
        Console.WriteLine(FormattableString.Invariant($"{Engine.SceneName} after {loop.Window.Time:0.0} s"));
        // The seconds until the picture are counted in the game's own time, which can fall behind on a busy computer.
        for (var end = loop.World.RealTime + after; loop.World.RealTime < end && !loop.Window.IsClosing;) loop.Step();
        loop.World.Step(0);
        using var picture = loop.Device.ReadPixels();
        using var target = File.Create(file);
        return picture.Encode(target, SKEncodedImageFormat.Png, 100);
    }

    private static bool HasSceneStarted => Engine.HasSetup && Engine.SceneBase is { HasStarted: true };
}
