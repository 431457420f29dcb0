namespace Rokkaku.Bench;

/// <summary>Prints one figure a line: name, value, unit, and what it is compared with.</summary>
internal static class Figure
{
    private const int Runs = 31;

    public static void Print(string name, double value, string unit, string beside) =>
        Console.WriteLine(FormattableString.Invariant($"{name,-24} {value,10:0.###} {unit,-14} {beside}"));

    /// <summary>Milliseconds of one run.</summary>
    public static double Time(Action run)
    {
        var watch = Stopwatch.StartNew();
        run();
        return watch.Elapsed.TotalMilliseconds;
    }

    /// <summary>Milliseconds of the middle one of many runs.</summary>
    public static double Median(Action run) => Enumerable.Range(0, Runs).Select(_ => Time(run)).Order().ElementAt(Runs / 2);
}
