using Rokkaku.Game.Tests.Battle.Board;

namespace Rokkaku.Bench;

/// <summary>Measures whole battles without a window, in which a simulated player follows the hints.</summary>
internal static class BoardBench
{
    private const int Battles = 20;
    private const int MaxFrames = 20_000;

    public static void Run()
    {
        var state = BoardTestData.Make();
        Play(state, 0);
        Play(state, 1);
        var (frames, bytes, seconds) = (0L, 0L, 0.0);
        for (var seed = 0; seed < Battles; seed++)
        {
            var (battleFrames, battleBytes, battleSeconds) = Play(state, seed);
            frames += battleFrames;
            bytes += battleBytes;
            seconds += battleSeconds;
        }
        Measurement.Print("board speed", frames * BoardWorld.Step / seconds, "x real time", "at least 500");
        Measurement.Print("board frame", seconds * 1e6 / frames, "us", $"{Battles} battles, {frames} frames");
        Measurement.Print("board allocations", (double)bytes / frames, "bytes a frame", "below 1000");
    }

    private static (long Frames, long Bytes, double Seconds) Play(Rules.State.PlayerState state, int seed)
    {
        var board = new BoardWorld(seed, state, bossLife: 200_000).Start();
        var start = board.World.Frame;
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        if (!new HintPlayer(board, seed).Play(MaxFrames)) throw new InvalidOperationException($"Battle {seed} never ended");
        return (board.World.Frame - start, GC.GetAllocatedBytesForCurrentThread() - bytes, watch.Elapsed.TotalSeconds);
    }
}
