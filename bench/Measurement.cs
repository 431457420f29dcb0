namespace Rokkaku.Bench;

/// <summary>Measures times, and prints figures: one a line, with its name, its value, its unit and a note.</summary>
internal static class Measurement
{
    private const int Runs = 31;

    public static void Print(string name, double value, string unit, string beside) =>
        Console.WriteLine(FormattableString.Invariant($"{name,-24} {value,10:0.###} {unit,-14} {beside}"));

    /// <summary>Returns the milliseconds that one run takes.</summary>
    public static double Time(Action run)
    {
        var watch = Stopwatch.StartNew();
        run();
        return watch.Elapsed.TotalMilliseconds;
    }

    /// <summary>Returns the median of many runs in milliseconds.</summary>
    public static double Median(Action run) => Enumerable.Range(0, Runs).Select(_ => Time(run)).Order().ElementAt(Runs / 2);
}
