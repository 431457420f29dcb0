using System.Globalization;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Content;

/// <summary>Whether the battle stutters when a skill is seen for the first time: its longest frame beside an ordinary one.</summary>
internal static class SkillMeasure
{
    private const int Before = 90, Seen = 240;

    /// <param name="use">Lets the skill begin.</param>
    public static void Take(GameLoop loop, string name, Action<PuzzleStage> use)
    {
        PuzzleStage? stage;
        while ((stage = loop.World.Find<PuzzleStage>()) is not { End.ClearState: EClearState.Playing, IsSettingUpGame: false }) loop.Step(1 / 60f);
        loop.Renderer.IsOff = false;
        var ordinary = Run(loop, Before)[(Before / 2)..].Order().ToArray();
        use(stage);
        var times = Run(loop, Seen);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{name}: longest frame {times.Max():0} ms, {times.IndexOf(times.Max()) / 60f:0.00} s after its start, median {times.Order().ElementAt(Seen / 2):0} ms; before it {ordinary[^1]:0} and {ordinary[ordinary.Length / 2]:0} ms"));
        loop.Renderer.IsOff = true;
    }

    // The work of all processors: others on the same machine don't count.
    private static List<double> Run(GameLoop loop, int frames)
    {
        var times = new List<double>();
        for (var i = 0; i < frames; i++)
        {
            var work = Environment.CpuUsage.TotalTime;
            loop.Step(1 / 60f);
            loop.Device.Read(new Rect(0, 0, 1, 1)).Dispose();
            times.Add((Environment.CpuUsage.TotalTime - work).TotalMilliseconds);
        }
        return times;
    }
}
