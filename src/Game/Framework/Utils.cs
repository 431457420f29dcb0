namespace Rokkaku.Game.Framework;

public static class Utils
{
    public static float StartTime { get; private set; }

    public static float PrevTime { get; private set; }

    public static bool IsNullOrEmpty<T>(IReadOnlyCollection<T>? list) => list is not { Count: > 0 };

    public static int SafeCount<T>(IReadOnlyCollection<T>? list) => list?.Count ?? 0;

    public static int SafeLength<T>(T[]? array) => array?.Length ?? 0;

    public static bool IsValidIndex<T>(IReadOnlyCollection<T>? list, int i) => i >= 0 && i < SafeCount(list);

    public static T SafeAt<T>(IReadOnlyList<T>? list, int i, T defaultValue) => IsValidIndex(list, i) ? list![i] : defaultValue;

    public static int EnumLength<E>() where E : struct, Enum => Enum.GetNames<E>().Length;

    /// <summary>Sorts a list in place. Equal elements keep their order.</summary>
    public static void BubbleSort<T>(IList<T> list, Comparison<T> comparison)
    {
        var sorted = list.Order(Comparer<T>.Create(comparison)).ToArray();
        for (var i = 0; i < sorted.Length; i++) list[i] = sorted[i];
    }

    /// <summary>Sorts a list by each comparison in turn, so the last one has the highest priority.</summary>
    public static void BubbleSort<T>(IList<T> list, Comparison<T>[] comparisons)
    {
        foreach (var comparison in comparisons) BubbleSort(list, comparison);
    }

    /// <summary>Starts the timer of <see cref="CheckCoroutineReturnTiming"/>, which tells a long setup when to wait for the next frame.</summary>
    public static void CheckCoroutineReturnTimingSetup() => StartTime = PrevTime = StopwatchSeconds;

    public static bool CheckCoroutineReturnTiming(float elapsedTime)
    {
        if (StopwatchSeconds - PrevTime < elapsedTime) return false;
        PrevTime = StopwatchSeconds;
        return true;
    }

    // Read from the stopwatch, because the time of the frame doesn't advance while a step of the setup runs.
    private static float StopwatchSeconds => World.Current.StopwatchSeconds;
}
