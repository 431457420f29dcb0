using Rokkaku.Game.Tests.Battle.Board;

namespace Rokkaku.Bench;

/// <summary>Plays a thousand whole battles with many enemies and modes, on half of the cores, and prints each that goes wrong.</summary>
internal static class ManyBattlesBench
{
    private const int Battles = 1000;

    public static void Run()
    {
        var faults = 0;
        Parallel.For(0, Battles, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) },
            static () => new ManyBattles(),
            (seed, _, battles) =>
            {
                if (battles.Play(seed) is not { } fault) return battles;
                Interlocked.Increment(ref faults);
                Console.WriteLine(fault);
                return battles;
            },
            static _ => { });
        Measurement.Print("battles that went wrong", faults, $"of {Battles}", "should be 0");
    }
}
