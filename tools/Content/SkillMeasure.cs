using System.Diagnostics;
using System.Globalization;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Content;

/// <summary>Measures whether a battle stutters when a skill is shown for the first time. Prints its longest frame, and the longest before it.</summary>
internal static class SkillMeasure
{
    private const int Before = 60, Seen = 160;

    /// <param name="use">Starts the skill.</param>
    public static void Take(GameLoop loop, string name, Action<PuzzleStage> use)
    {
        loop.Renderer.IsDisabled = true;
        PuzzleStage? stage;
        while ((stage = loop.World.Find<PuzzleStage>()) is not { End.ClearState: EClearState.Playing, IsSettingUpGame: false }) loop.Step(1 / 60f);
        loop.Renderer.IsDisabled = false;
        // In the game, too, a gauge is full for a moment before its skill is used.
        Run(loop, Before);
        stage.View.SkillView.AnnounceFullGauge(0);
        var ordinary = Run(loop, Before);
        use(stage);
        var times = Run(loop, Seen);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{name}: longest frame {times.Max():0} ms, {times.IndexOf(times.Max()) / 60f:0.00} s after its start, median "
            + $"{times.Order().ElementAt(Seen / 2):0} ms; before it "
            + $"{ordinary.Max():0} and {ordinary.Order().ElementAt(Before / 2):0} ms"));
    }

    private static List<double> Run(GameLoop loop, int frames)
    {
        var times = new List<double>();
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            loop.Step(1 / 60f);
            // Reading a pixel waits until the whole frame is drawn.
            loop.Device.ReadPixels(new Rect(0, 0, 1, 1)).Dispose();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return times;
    }
}
