using Rokkaku.Game.Tests.Battle.Board;

namespace Rokkaku.Bench;

/// <summary>A thousand whole battles against all enemies in all modes, on all cores. Tells each that hung or failed.</summary>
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
        Figure.Print("battles that went wrong", faults, $"of {Battles}", "none");
    }
}
